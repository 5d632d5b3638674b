// Defeats, rewards and new levels lead a new player from one feature to the next.
#include "engine/display/FindShown.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/map/CampaignGame.h"
#include "localserver/campaign/Missions.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using namespace game::map;

// Drives a whole game against the local server and checks what a player sees after defeats,
// rewards and new levels. Each test builds its own CampaignGame, so no progress carries over from
// one test to another. Most tests change the player or end a battle on the server side, let game
// time pass so that the client can react, and then look at windows and readable text. The bag test
// stays on the server side and compares counts of items. The passing of time between a change and
// its check is therefore part of the test.
TEST(FirstSteps, TheButtonsAfterADefeatOpenFeaturesThatMakeThePlayerStronger) {
    CampaignGame game;
    game.winMissionsUpTo(162002);
    const auto loseAndPress = [&](const char* button) {
        // Closes the window that the previous button opened, so that a check can't succeed because
        // of an earlier round.
        ModuleManager::closeAllModule();
        game.openMap();
        game.beginFight();
        localserver::Battle::of(game.player())->endNow(2);
        ASSERT_TRUE(game.awaitEnd());
        game.passSeconds(1);
        game.tapAndWait(button);
        game.passSeconds(1);
        game.save(std::string("defeat-") + button);
    };
    // Only the first row names std::tuple, because the element type is deduced from it and the
    // other rows convert to it. A tab of -1 stands for a window that is not a TabWindow, as with
    // "copy".
    for (const auto& [button, feature, tab] : {std::tuple("tearreward", "shop", 0),
                                               {"uplevel", "alchemy", 1},
                                               {"restore", "smithy", 0},
                                               {"reward", "copy", -1}}) {
        loseAndPress(button);
        ASSERT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName(feature)) << button;
        const auto* tabs = dynamic_cast<TabWindow*>(ModuleManager::showingWindow());
        EXPECT_EQ(tabs ? tabs->lastSelectedIndex() : -1, tab) << button;
        // The opened feature must be the only popup, so a result window left behind it would fail
        // here.
        EXPECT_EQ(PopUps::all().size(), 1u) << button;
    }
    loseAndPress("lookrule");
    EXPECT_TRUE(game.isReadable("查看"));
}

TEST(FirstSteps, ANewLevelShowsTheLifeThatItBrings) {
    CampaignGame game;
    const auto life = [&] { return localserver::generalInfoOf(game.player())["hp"].toInt(); };
    const int lifeBefore = life();
    // A full max_exp is enough for a new level, however much experience the player already has.
    localserver::addExperience(game.player(), game.player().number("max_exp"));
    game.passSeconds(0.5);
    EXPECT_TRUE(game.isReadable(text("shengmingshangxian") + "：+ " + std::to_string(life() - lifeBefore)));
}

TEST(FirstSteps, TheStoryOfANewChapterWaitsForTheMessageAboutTheNewLevel) {
    CampaignGame game;
    game.winMissionsUpTo(162006);
    // One point short of the next level, so that the victory itself brings the level.
    game.player().set("exp", game.player().number("max_exp") - 1);
    game.openMap();
    game.fightWithWinner(1);
    EXPECT_TRUE(game.isReadable("20 → 21"));
    EXPECT_FALSE(game.isStoryShown());
    game.passSeconds(4);
    EXPECT_TRUE(game.isStoryShown());
}

TEST(FirstSteps, ALevelThatOpensABuildingDoesNotCloseTheMap) {
    CampaignGame game;
    game.winMissionsUpTo(162002);
    game.openMap();
    game.player().set("level", 25);
    game.passSeconds(1);
    // Proves that the client has received the new level. Without this, the map could still be open
    // merely because nothing had arrived yet.
    ASSERT_EQ(DataManager::userData->level, 25);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("map"));
}

TEST(FirstSteps, RewardsThatDoNotFitIntoTheBagAreSentByMail) {
    CampaignGame game;
    localserver::Player& player = game.player();
    const localserver::Bag bag(player);
    // Totals by item id. They are summed because one item may fill several entries of the bag.
    std::map<int, int> expectedItems;
    for (const Value& entry : bag.entries())
        expectedItems[entry["item_id"].toInt()] += entry["num"].toInt();
    const auto win = [&](int mission) {
        const Value gains = localserver::recordVictory(player, mission);
        for (const Value& reward : gains["item_info"])
            expectedItems[reward["equip_id"].toInt()] += reward["num"].toInt();
    };
    for (const auto& [id, mission] : DataManager::npcInfoMap)
        win(id);
    // The bag must be full here, or the victories below would not need the mail.
    EXPECT_EQ(std::ssize(bag.entries()), player.number("bag_num"));

    localserver::Mailbox mailbox(player);
    // Counted only now, because filling the bag may already have sent letters.
    const std::size_t letterCount = mailbox.letters().size();
    constexpr int NECKLACE_MISSION = 162046;
    for (int victory = 0; victory < 5; ++victory)
        win(NECKLACE_MISSION);
    EXPECT_EQ(mailbox.letters().size(), letterCount + 1) << "the same pieces must share letters";

    for (const Value& letter : mailbox.letters())
        if (letter["mtitle"].text() == "背包空间不足")
            mailbox.takeAttachment(letter);
    // After the attachments are taken, nothing may be lost or doubled.
    for (const auto& [item, number] : expectedItems)
        EXPECT_EQ(bag.count(item), number) << item;
}

TEST(FirstSteps, RewardsAndANewLevelAreShownOneAfterTheOther) {
    CampaignGame game;
    const auto gainLevel = [&] {
        localserver::addExperience(game.player(), game.player().number("max_exp"));
        game.passSeconds(0.5);
    };
    RewardListTip::show({}, {.silver = 500});
    gainLevel();
    EXPECT_TRUE(game.isReadable("500"));
    EXPECT_FALSE(findShown("levelUpPanel"));
    game.tap({480, 4});
    game.passSeconds(0.5);
    EXPECT_TRUE(findShown("levelUpPanel"));

    // Now the other way round: the level panel is already open, so the reward has to wait until
    // the panel closes without a tap.
    RewardListTip::show({}, {.silver = 600});
    game.passSeconds(0.5);
    EXPECT_FALSE(game.isReadable("600"));
    game.passSeconds(6);
    EXPECT_FALSE(findShown("levelUpPanel"));
    EXPECT_TRUE(game.isReadable("600"));
}

TEST(FirstSteps, ANewLevelIsShownWhenTheClientHasReconnected) {
    CampaignGame game;
    // The reward tip holds the level message back, so it is still waiting when the connection
    // ends.
    RewardListTip::show({}, {.silver = 500});
    localserver::addExperience(game.player(), game.player().number("max_exp"));
    game.passSeconds(0.5);
    SocketConnection::instance().disconnect();
    game.passSeconds(1);
    EXPECT_FALSE(findShown("levelUpPanel"));
    game.tapAndWait("ok");
    EXPECT_TRUE(game.waitForObject("levelUpPanel"));
}

TEST(FirstSteps, AMissionTeachesOnlyOnceAndOnlyBeforeItIsWon) {
    constexpr int AUTOMATIC_PLAY_MISSION = 162005;
    const auto isTaught = [] { return ModuleManager::ask("NewGuide", "isGuiding").toBool(); };
    for (const bool isWon : {false, true}) {
        CampaignGame game;
        ModuleManager::registerModule("NewGuide");
        // The bool counts as 0 or 1: an unwon mission gives 162005 - 1 = 162004, so 162005 is next
        // to be won, and a won one gives 162005 itself.
        game.winMissionsUpTo(AUTOMATIC_PLAY_MISSION - !isWon);
        for (const bool isFirst : {true, false}) {
            ModuleManager::closeAllModule();
            game.openMap();
            game.tap(game.missionList().cellAt(4));
            game.passSeconds(0.5);
            ASSERT_EQ(game.selectedMission(), AUTOMATIC_PLAY_MISSION);
            game.tapAndWait("fight");
            game.readStory();
            ASSERT_TRUE(game.waitForObject("hand/0"));
            game.passSeconds(0.5);
            // True in just one of the four fights: the first one of the game in which the mission
            // is not yet won.
            EXPECT_EQ(isTaught(), isFirst && !isWon);
            game.save("hint-automatic");
            // A defeat keeps the mission unwon, so in the second fight only the earlier lesson can
            // be the reason for the missing hint.
            localserver::Battle::of(game.player())->endNow(2);
            ASSERT_TRUE(game.awaitEnd());
            game.endFight();
        }
    }
}
