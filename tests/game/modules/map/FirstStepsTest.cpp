// Defeats, rewards and new levels lead a new player from one feature to the next.
#include "engine/display/FindShown.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/map/Travelled.h"
#include "localserver/campaign/Stages.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using namespace game::map;

TEST(FirstSteps, ADefeatLeadsToWhatMakesStronger) {
    Travelled game;
    game.reach(162002);
    const auto loseAndGo = [&](const char* way) {
        ModuleManager::closeAllModule();
        game.openMap();
        game.beginFight();
        localserver::Battle::of(game.player())->decide(2);
        ASSERT_TRUE(game.awaitEnd());
        game.pass(1);
        game.press(way);
        game.pass(1);
        game.save(std::string("defeat-") + way);
    };
    for (const auto& [way, feature, tab] : {std::tuple("tearreward", "shop", 0),
                                            {"uplevel", "alchemy", 1},
                                            {"restore", "smithy", 0},
                                            {"reward", "copy", -1}}) {
        loseAndGo(way);
        ASSERT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName(feature)) << way;
        const auto* tabs = dynamic_cast<TabWindow*>(ModuleManager::showingWindow());
        EXPECT_EQ(tabs ? tabs->lastSelectedIndex() : -1, tab) << way;
        EXPECT_EQ(PopUps::all().size(), 1u) << way;
    }
    loseAndGo("lookrule");
    EXPECT_TRUE(game.isReadable("查看"));
}

TEST(FirstSteps, ANewLevelGivesTheLifeThatItPromises) {
    Travelled game;
    const auto life = [&] { return localserver::generalOf(game.player())["hp"].toInt(); };
    const int before = life();
    localserver::gainExperience(game.player(), game.player().number("max_exp"));
    game.pass(0.5);
    EXPECT_TRUE(game.isReadable(text("shengmingshangxian") + "：+ " + std::to_string(life() - before)));
}

TEST(FirstSteps, AChaptersOpeningWaitsUntilTheNewLevelIsRead) {
    Travelled game;
    game.reach(162006);
    game.player().set("exp", game.player().number("max_exp") - 1);
    game.openMap();
    game.fightTo(1);
    EXPECT_TRUE(game.isReadable("20 → 21"));
    EXPECT_FALSE(game.isTelling());
    game.pass(4);
    EXPECT_TRUE(game.isTelling());
}

TEST(FirstSteps, ALevelThatOpensAHouseLeavesTheMapOpen) {
    Travelled game;
    game.reach(162002);
    game.openMap();
    game.player().set("level", 25);
    game.pass(1);
    ASSERT_EQ(DataManager::userData->level, 25);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("map"));
}

TEST(FirstSteps, PrizesThatFindTheBagFullWaitInTheMail) {
    Travelled game;
    localserver::Player& player = game.player();
    const localserver::Bag bag(player);
    std::map<int, int> owed;
    for (const Value& entry : bag.entries())
        owed[entry["item_id"].toInt()] += entry["num"].toInt();
    for (const auto& [id, stage] : DataManager::npcInfoMap) {
        const Value gains = localserver::winStage(player, id);
        for (const Value& prize : gains["item_info"])
            owed[prize["equip_id"].toInt()] += prize["num"].toInt();
    }
    EXPECT_EQ(std::ssize(bag.entries()), player.number("bag_num"));

    localserver::Mailbox mailbox(player);
    for (const Value& letter : mailbox.letters())
        if (letter["mtitle"].text() == "背包已满")
            mailbox.take(letter);
    for (const auto& [item, number] : owed)
        EXPECT_EQ(bag.count(item), number) << item;
}

TEST(FirstSteps, RewardsAndANewLevelAreReadOneAfterTheOther) {
    Travelled game;
    const auto rise = [&] {
        localserver::gainExperience(game.player(), game.player().number("max_exp"));
        game.pass(0.5);
    };
    RewardListTip::show({}, {.silver = 500});
    rise();
    EXPECT_TRUE(game.isReadable("500"));
    EXPECT_FALSE(findShown("levelUpPanel"));
    game.tap({480, 4});
    game.pass(0.5);
    EXPECT_TRUE(findShown("levelUpPanel"));

    RewardListTip::show({}, {.silver = 600});
    game.pass(0.5);
    EXPECT_FALSE(game.isReadable("600"));
    game.pass(6);
    EXPECT_FALSE(findShown("levelUpPanel"));
    EXPECT_TRUE(game.isReadable("600"));
}

TEST(FirstSteps, ANewLevelWaitsUntilALostLineIsBack) {
    Travelled game;
    RewardListTip::show({}, {.silver = 500});
    localserver::gainExperience(game.player(), game.player().number("max_exp"));
    game.pass(0.5);
    SocketConnection::instance().disconnect();
    game.pass(1);
    EXPECT_FALSE(findShown("levelUpPanel"));
    game.press("ok");
    EXPECT_TRUE(game.sees("levelUpPanel"));
}

TEST(FirstSteps, AStageTeachesOnceAndNobodyWhoHasWonIt) {
    constexpr int TEACHES_AUTOMATIC_PLAY = 162005;
    const auto isTaught = [] { return ModuleManager::ask("NewGuide", "isGuiding").toBool(); };
    for (const bool isWon : {false, true}) {
        Travelled game;
        ModuleManager::registerModule("NewGuide");
        game.reach(TEACHES_AUTOMATIC_PLAY - !isWon);
        for (const bool isFirst : {true, false}) {
            ModuleManager::closeAllModule();
            game.openMap();
            game.tap(game.road().cellAt(4));
            game.pass(0.5);
            ASSERT_EQ(game.selectedStage(), TEACHES_AUTOMATIC_PLAY);
            game.press("fight");
            game.readOn();
            ASSERT_TRUE(game.sees("hand/0"));
            game.pass(0.5);
            EXPECT_EQ(isTaught(), isFirst && !isWon);
            game.save("hint-automatic");
            localserver::Battle::of(game.player())->decide(2);
            ASSERT_TRUE(game.awaitEnd());
            game.endFight();
        }
    }
}
