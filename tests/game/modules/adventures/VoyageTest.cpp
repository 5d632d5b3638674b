/*
 * Drives the voyage page against a local server, with taps and simulated time, and compares what
 * the player can read and tap with what the server has stored. VoyageGame opens the page in its
 * constructor, and the tests then alter the server's records or replies. A changed record reaches
 * the client when the page is opened again, so setExplorations ends with openPage. An exploration
 * runs from the tap through the reply and the animation to the window with the rewards, and the
 * tests interrupt this path at several points.
 */
#include "engine/display/FindShown.h"
#include "game/modules/adventures/AdventureGame.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/parts/ExploreShotAnimation.h"
#include "game/net/cmd/ExploreCmd.h"

using namespace game;
using namespace game::explore;

namespace {

class VoyageGame : public AdventureGame {
public:
    VoyageGame() { openPage(); }

    void openPage() {
        // Closing every window first makes the page load the server's current state instead of
        // keeping what it showed before.
        ModuleManager::closeAllModule();
        ModuleManager::tell("activities", "showActivity", PAGE_ID);
        openFeature("activities");
        passSeconds(1);
    }
    // Searches all pop-ups by type, so it also works after the voyage page itself has been closed.
    static bool isAnimationShown() {
        return std::ranges::any_of(PopUps::all(),
                                   [](auto& one) { return dynamic_cast<ExploreShotAnimation*>(one.get()); });
    }
    bool canExplore() { return isEnabled("exploreOnce"); }
    /// Sets the number of explorations, and uses up the explorations for silver of this day.
    void setExplorations(int explorations) {
        player().own("voyage")["season"].set("explorations", explorations);
        // A new day starts with "3次" on the page, so a count of 3 leaves no exploration for
        // silver.
        localserver::ownToday(server(), player(), "voyageDay").set("silver", 3);
        openPage();
    }
    int explorations() { return player().own("voyage")["season"]["explorations"].toInt(); }
    /// Sets the server's reply to the next explorations: this number of equal rewards.
    void setNextRewards(int number) {
        Value rewards = Value::array();
        for (int i = 0; i < number; ++i)
            rewards.append({{"item_type", 1}, {"sourc_type", "S"}, {"item_num", 500}});
        // The handler runs after this function has returned, so it needs its own copy of the
        // rewards.
        server().on.replace(ExploreCmd::DISCOVERY_PROC, [rewards] {
            return Value::object({{"actionresult", localserver::result(1)}, {"rs_list", rewards}});
        });
    }

private:
    static constexpr int PAGE_ID = 6;
};

}  // namespace

TEST(Voyage, ThePlayerExploresOnceForSilverOrTenTimesForGold) {
    VoyageGame game;
    game.save("voyage");
    EXPECT_TRUE(game.isReadable("90000") && game.isReadable("5000") && game.isReadable("3次"));
    EXPECT_FALSE(game.isEnabled("exploreTen"));
    // The page must follow the change without being reopened: 90000 - 1000 = 89000.
    game.player().add("silver", -1000);
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("89000"));
    game.tap("探一次");
    ASSERT_TRUE(game.runFastUntil([&] { return game.isAnimationShown(); }, 5));
    game.passSeconds(0.7);
    game.save("voyage-salvo");
    game.passSeconds(0.6);
    game.save("voyage-strike");
    ASSERT_TRUE(game.runFastUntil([&] { return !game.isAnimationShown(); }, 5));
    game.passSeconds(0.5);
    game.save("voyage-won");
    EXPECT_TRUE(game.isReadable("你获得了"));
    game.tapAndWait({480, 30});
    EXPECT_TRUE(game.canExplore());
    EXPECT_TRUE(game.isReadable("2次"));

    game.setExplorations(45);
    const int gold = game.player().number("gold");
    EXPECT_TRUE(game.isReadable(std::to_string(gold)));
    game.tap("十连探");
    ASSERT_TRUE(game.runFastUntil([&] { return game.isAnimationShown(); }, 5));
    game.passSeconds(1.3);
    game.save("voyage-ten-strike");
    ASSERT_TRUE(game.runFastUntil([&] { return !game.isAnimationShown(); }, 5));
    game.passSeconds(0.8);
    game.save("voyage-ten-won");
    EXPECT_EQ(game.find<List>("won")->dataProvider()->size(), 10);
    // Ten explorations on top of the 45 set above.
    EXPECT_EQ(game.explorations(), 55);
    game.tapAndWait("确定");
    game.expectSameMoney();
    EXPECT_TRUE(game.canExplore() && game.isEnabled("exploreTen"));
}

TEST(Voyage, ChestsOpenOnlyOnIslandsThatThePlayerHasReached) {
    VoyageGame game;
    // The first two chests need 50 and 100 explorations, so 99 reaches chest0 and is one short for
    // chest1.
    game.setExplorations(99);
    game.save("voyage-islands");
    game.tapAndWait("?");
    game.save("voyage-rules");
    EXPECT_TRUE(game.isReadable("说明"));
    game.tapAndWait(engine::findShown("close"));
    game.tapAndWait("chest1");
    EXPECT_TRUE(game.isReadable("探索达100次，可获得:"));
    game.save("voyage-chest-ahead");
    game.tapAndWait("确定");
    // The client must answer from its own numbers, without asking the server for the reward.
    EXPECT_EQ(game.requestCount(ExploreCmd::GET_DIS_AWARD), 0);
    const int boxesBefore = game.player().itemCount(Item::MEDIUM_BOX);
    game.tapAndWait("chest0");
    EXPECT_TRUE(game.isReadable("恭喜！探索达到50次"));
    game.save("voyage-chest");
    // The boxes arrive before "领取" is tapped: the tap on the chest claims them, and neither the
    // button nor a second tap may add more.
    EXPECT_EQ(game.player().itemCount(Item::MEDIUM_BOX), boxesBefore + 2);
    game.tapAndWait("领取");
    game.tapAndWait("chest0");
    EXPECT_TRUE(game.readsMessage("奖励已经领取过了"));
    EXPECT_EQ(game.player().itemCount(Item::MEDIUM_BOX), boxesBefore + 2);

    // Exactly the threshold of chest1, which must already count as reached.
    game.setExplorations(100);
    const int gold = game.player().number("gold");
    game.tapAndWait("chest1");
    game.tapAndWait("领取");
    EXPECT_TRUE(game.isReadable(std::to_string(gold + 300)));
}

TEST(Voyage, ChestsShowTheServersNumbersAndUnclaimedRewardsAreNotLost) {
    VoyageGame game;
    // Must come before setExplorations, because the page reads the threshold when it opens again.
    game.changeReplies(ExploreCmd::OPEN_DISCOVERY, [](Value& trip) { trip["payscore"].setItem(0, 35); });
    game.setExplorations(120);
    game.save("voyage-odd-threshold");
    EXPECT_TRUE(game.isReadable("35"));

    const int boxesBefore = game.player().itemCount(Item::MEDIUM_BOX), gold = game.player().number("gold");
    // After a week the count starts again at 0. The 120 explorations had reached both chests, so
    // their two boxes and 300 gold must arrive unasked.
    game.returnAfter(7 * 24);
    EXPECT_EQ(game.player().itemCount(Item::MEDIUM_BOX), boxesBefore + 2);
    EXPECT_EQ(game.player().number("gold"), gold + 300);
    EXPECT_EQ(game.explorations(), 0);
}

TEST(Voyage, TheAnimationAlwaysEnds) {
    VoyageGame game;
    const auto explore = [&] {
        game.tapAndWait("探一次");
        EXPECT_TRUE(game.runFastUntil([&] { return !game.isAnimationShown(); }, 10));
        game.passSeconds(0.5);
    };
    // No reward at all, a number between one and ten, and more than ten.
    for (const int number : {0, 3, 12}) {
        game.setNextRewards(number);
        explore();
        EXPECT_EQ(game.isReadable("你获得了"), number > 0) << number;
        if (number > 0)
            game.tapAndWait("确定");
        EXPECT_TRUE(game.canExplore()) << number;
    }
    // The connection is lost during the animation.
    game.setNextRewards(1);
    game.tap("探一次");
    // The animation must be running before the connection breaks, or the test would cover a lost
    // request instead.
    ASSERT_TRUE(game.runFastUntil([&] { return game.isAnimationShown(); }, 5));
    game.loseConnectionAndComeBack();
    EXPECT_FALSE(game.isAnimationShown());
    game.openPage();
    EXPECT_TRUE(game.canExplore());
    // The player closes the window before the reply arrives.
    game.setNextRewards(1);
    game.tap("探一次");
    ModuleManager::closeAllModule();
    // The animation must stay away for the whole 2 seconds, but the rewards must still be
    // announced.
    EXPECT_FALSE(game.runFastUntil([&] { return game.isAnimationShown(); }, 2));
    EXPECT_TRUE(game.isReadable("你获得了"));
    game.tapAndWait({480, 30});
    game.openPage();
    EXPECT_TRUE(game.canExplore());
    // The reply is lost.
    game.server().switches.nextFault = localserver::RequestFault::Lost;
    game.tapAndWait("探一次");
    // No reply will come to free the button, so time alone must do it.
    game.passSeconds(21);
    game.passSeconds(2);
    EXPECT_TRUE(game.canExplore());
}
