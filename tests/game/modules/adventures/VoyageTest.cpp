#include "engine/display/FindShown.h"
#include "game/modules/adventures/Adventuring.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/parts/ExploreStrike.h"
#include "game/net/cmd/ExploreCmd.h"

using namespace game;
using namespace game::explore;

namespace {

class Exploring : public Adventuring {
public:
    Exploring() { openPage(); }

    void openPage() {
        ModuleManager::closeAllModule();
        ModuleManager::tell("activities", "showActivity", PAGE);
        open("activities");
        pass(1);
    }
    static bool isVeiled() {
        return std::ranges::any_of(PopUps::all(),
                                   [](auto& one) { return dynamic_cast<ExploreStrike*>(one.get()); });
    }
    bool canExplore() { return isEnabled("exploreOnce"); }
    /// Sets the number of explorations, and uses up the explorations for silver of this day.
    void sail(int explorations) {
        player().own("voyage")["season"].set("explorations", explorations);
        localserver::ownToday(server(), player(), "voyageDay").set("silver", 3);
        openPage();
    }
    int explorations() { return player().own("voyage")["season"]["explorations"].toInt(); }
    /// Sets the server's reply to the next explorations: this number of equal rewards.
    void letWin(int number) {
        Value won = Value::array();
        for (int i = 0; i < number; ++i)
            won.append(Value::object({{"item_type", 1}, {"sourc_type", "S"}, {"item_num", 500}}));
        server().on.instead(ExploreCmd::DEST, ExploreCmd::DISCOVERY_PROC, [won] {
            return Value::object({{"actionresult", localserver::result(1)}, {"rs_list", won}});
        });
    }

private:
    static constexpr int PAGE = 6;
};

}  // namespace

TEST(Voyage, OnceForSilverAndTenTimesForGold) {
    Exploring game;
    game.save("voyage");
    EXPECT_TRUE(game.isReadable("90000") && game.isReadable("5000") && game.isReadable("3次"));
    EXPECT_FALSE(game.isEnabled("exploreTen"));
    game.tap("探一次");
    ASSERT_TRUE(game.hurry([&] { return game.isVeiled(); }, 5));
    game.pass(0.7);
    game.save("voyage-salvo");
    game.pass(0.6);
    game.save("voyage-strike");
    ASSERT_TRUE(game.hurry([&] { return !game.isVeiled(); }, 5));
    game.pass(0.5);
    game.save("voyage-won");
    EXPECT_TRUE(game.isReadable("你获得了"));
    game.press({480, 30});
    EXPECT_TRUE(game.canExplore());
    EXPECT_TRUE(game.isReadable("2次"));

    game.sail(45);
    const int gold = game.player().number("gold");
    EXPECT_TRUE(game.isReadable(std::to_string(gold)));
    game.tap("十连探");
    ASSERT_TRUE(game.hurry([&] { return game.isVeiled(); }, 5));
    game.pass(1.3);
    game.save("voyage-ten-strike");
    ASSERT_TRUE(game.hurry([&] { return !game.isVeiled(); }, 5));
    game.pass(0.8);
    game.save("voyage-ten-won");
    EXPECT_EQ(game.find<List>("won")->dataProvider()->size(), 10);
    EXPECT_EQ(game.explorations(), 55);
    game.press("确定");
    game.expectAgreement();
    EXPECT_TRUE(game.canExplore() && game.isEnabled("exploreTen"));
}

TEST(Voyage, ChestsOpenOnTheIslandsThatAreReached) {
    Exploring game;
    game.sail(99);
    game.save("voyage-islands");
    game.press("?");
    game.save("voyage-rules");
    EXPECT_TRUE(game.isReadable("说明"));
    game.press(engine::findShown("close"));
    game.press("chest1");
    EXPECT_TRUE(game.isReadable("探索达100次，可获得:"));
    game.save("voyage-chest-ahead");
    game.press("确定");
    EXPECT_EQ(game.requests(ExploreCmd::DEST, ExploreCmd::GET_DIS_AWARD), 0);
    const int boxes = game.player().items(1111107);
    game.press("chest0");
    EXPECT_TRUE(game.isReadable("恭喜！探索达到50次"));
    game.save("voyage-chest");
    EXPECT_EQ(game.player().items(1111107), boxes + 2);
    game.press("领取");
    game.press("chest0");
    EXPECT_TRUE(game.isTold("奖励已经领取过了"));
    EXPECT_EQ(game.player().items(1111107), boxes + 2);
}

TEST(Voyage, AnyNumberStandsOnAChestAndNobodyLosesWhatHeHasReached) {
    Exploring game;
    game.bend(ExploreCmd::DEST, ExploreCmd::OPEN_DISCOVERY,
              [](Value& trip) { trip["payscore"].setItem(0, 35); });
    game.sail(120);
    game.save("voyage-odd-threshold");
    EXPECT_TRUE(game.isReadable("35"));

    const int boxes = game.player().items(1111107), gold = game.player().number("gold");
    game.beAway(7 * 24);
    EXPECT_EQ(game.player().items(1111107), boxes + 2);
    EXPECT_EQ(game.player().number("gold"), gold + 300);
    EXPECT_EQ(game.explorations(), 0);
}

TEST(Voyage, TheVeilAlwaysLifts) {
    Exploring game;
    const auto explore = [&] {
        game.press("探一次");
        EXPECT_TRUE(game.hurry([&] { return !game.isVeiled(); }, 10));
        game.pass(0.5);
    };
    for (const int number : {0, 3, 12}) {
        game.letWin(number);
        explore();
        EXPECT_EQ(game.isReadable("你获得了"), number > 0) << number;
        if (number > 0)
            game.press("确定");
        EXPECT_TRUE(game.canExplore()) << number;
    }
    // The connection is lost during the animation.
    game.letWin(1);
    game.tap("探一次");
    ASSERT_TRUE(game.hurry([&] { return game.isVeiled(); }, 5));
    game.loseTheLineAndComeBack();
    EXPECT_FALSE(game.isVeiled());
    game.openPage();
    EXPECT_TRUE(game.canExplore());
    // The player closes the window before the reply arrives.
    game.letWin(1);
    game.tap("探一次");
    ModuleManager::closeAllModule();
    EXPECT_FALSE(game.hurry([&] { return game.isVeiled(); }, 2));
    EXPECT_TRUE(game.isReadable("你获得了"));
    game.press({480, 30});
    game.openPage();
    EXPECT_TRUE(game.canExplore());
    // The reply is lost.
    game.server().switches.next = localserver::Mishap::Lost;
    game.press("探一次");
    game.pass(21);
    game.pass(2);
    EXPECT_TRUE(game.canExplore());
}
