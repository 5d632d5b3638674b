// Tests of the world boss, with the local server.
#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/bossBattle/BossBattleModel.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/records/card/CardItemData.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using Cmd = BossBattleCmd;
using localserver::Player;

namespace {

constexpr int SPEARMAN = 1;

class WorldBoss : public battle::Fought {
public:
    explicit WorldBoss(int minute = 20 * 60 + 35) {
        player().user().set("level", DataManager::userData->level = 40);
        player().set("gold", 100);
        server().switches.setTimeOfDay(minute);
        pass(6);
        open();
    }

    Value own() { return player().own("worldBoss")["today"]; }
    int sent(int cmd) { return requests(Cmd::DEST, cmd); }
    void settle() override { pass(0.6); }
    void open() { Playing::open("bossBattle"); }
    void dismiss() {
        for (int taps = 0; taps < 3 && PopUps::all().size() > 1; ++taps)
            press({480, 4});
    }
};

}  // namespace

TEST(WorldBoss, IsWornDownByAllAndRanksThem) {
    WorldBoss game;
    game.save("boss");
    EXPECT_TRUE(game.isReadable("司马长风"));
    game.press("damage");
    game.save("boss-inspire");
    game.press("购买");
    EXPECT_EQ(game.own()["damage"].toInt(), 5);
    EXPECT_EQ(game.player().number("gold"), 90);

    // Another player has already attacked the boss.
    const auto friendly = game.server().players.of("mate");
    friendly->user().set("playerName", "关二爷");
    friendly->own("worldBoss").set("today", Value::object({{"day", game.own()["day"]}, {"hurt", 9000}}));

    DataManager::settingData->isShowBlood = false;
    game.press("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    EXPECT_TRUE(game.awaitTurn());
    // On other servers, the boss may have more life than on ours. The number must still fit on the screen.
    auto* boss = game.view()->formation->getUserAnimationByID(game.model()->dfUsers.front()->id);
    boss->setHp(4873215);
    game.save("boss-life");
    const DisplayObject* digits = boss->find("hp");
    EXPECT_LE(digits->boundsIn(game.stage()).right(), game.stage().width());
    game.model()->request("setAuto");
    ASSERT_TRUE(game.awaitEnd()) << "he strikes down everybody in the twelfth round";
    game.save("boss-battle");
    const int hurt = game.own()["hurt"].toInt();
    EXPECT_GT(hurt, 0);
    game.leave();
    game.settle();
    game.save("boss-hurt");
    EXPECT_TRUE(game.isReadable("本次造成伤害"));
    game.pass(7);
    EXPECT_FALSE(game.isReadable("本次造成伤害")) << "it goes by itself";
    EXPECT_TRUE(game.isReadable("关二爷"));
    EXPECT_TRUE(game.isReadable("复活："));
    game.save("boss-dead");
    game.press("fight");
    game.press("购买");
    EXPECT_TRUE(localserver::Battle::of(game.player())) << "a revival leads straight into the next attack";
}

TEST(WorldBoss, TheEndOfTheHourIsToldWithItsReward) {
    WorldBoss game(20 * 60 + 58);
    game.own().set("hurt", 700);
    const int before = game.player().number("silver");
    game.pass(130);
    game.save("boss-end");
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
    EXPECT_TRUE(game.isReadable("累计造成了700点伤害"));
    EXPECT_EQ(game.player().number("silver"), before + 14000);
    game.press("关闭");
    EXPECT_TRUE(game.isReadable("20:30--21:00")) << "the rules have taken the window's place";
    game.save("boss-rules");
    game.press("特殊卡牌");
    game.save("boss-special-cards");
    EXPECT_TRUE(game.isReadable("4倍伤害"));
}

TEST(WorldBoss, WhoLooksOnLearnsThatHeHasFallen) {
    WorldBoss game;
    const auto friendly = game.server().players.of("mate");
    friendly->user().set("playerName", "关二爷");
    friendly->own("worldBoss").set("today", Value::object({{"day", game.own()["day"]}, {"hurt", 60000}}));
    game.pass(8);
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
    EXPECT_FALSE(game.isReadable("复活：") || game.isReadable("活动剩余时间"));
    game.save("boss-fallen");
}

TEST(WorldBoss, HisHourEndsAlsoWithAServerThatRoundsItsSecondsDown) {
    WorldBoss game;
    ModuleManager::closeAllModule();
    int asked = 0;
    game.server().on.instead(
        Cmd::DEST, Cmd::GET_BOSS_INFO,
        [&asked, ask = *game.server().on.find(Cmd::DEST, Cmd::GET_BOSS_INFO)](Player& player) {
            Value state = ask(player, {});
            if (++asked < 3)
                state.set("lift_time", 0);
            else
                state.set("open_flag", 2);
            return state;
        });
    game.open();
    EXPECT_EQ(asked, 1);
    game.pass(4);
    EXPECT_EQ(asked, 2);
    game.pass(6);
    EXPECT_EQ(asked, 2) << "the screen is covered every other second";
    game.pass(6);
    EXPECT_EQ(asked, 3);
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
}

TEST(WorldBoss, AStateThatTellsNothingLeavesTheCityFree) {
    WorldBoss game;
    game.closeWindow();
    game.bend(Cmd::DEST, Cmd::GET_BOSS_INFO, [](Value& reply) { reply.set("open_flag", 7); });
    game.open();
    game.pass(1);
    EXPECT_TRUE(game.isFree()) << "an unseen window lies over it";
    EXPECT_EQ(game.shown(), "");
}

// The boss's time ends while the player is in a battle.
TEST(WorldBoss, WhatIsDoneByTheEndCounts) {
    WorldBoss game(20 * 60 + 58);
    game.press("fight");
    ASSERT_TRUE(game.awaitTurn());
    game.model()->request("setAuto");
    game.own().set("hurt", 0);
    ASSERT_TRUE(game.hurry([&] { return localserver::Battle::of(game.player())->round() > 12; }));
    game.server().switches.setTimeOfDay(21 * 60);
    ASSERT_TRUE(game.awaitEnd());
    const int hurt = game.own()["hurt"].toInt();
    EXPECT_GT(hurt, 0);
    EXPECT_TRUE(game.own()["isPaid"].toBool());
    game.leave();
    game.settle();
    EXPECT_TRUE(game.isReadable("累计造成了" + std::to_string(hurt) + "点伤害"));
}

TEST(WorldBoss, PaysAlsoWhenTheServerWasOff) {
    WorldBoss game;
    game.own().set("hurt", 2000);
    const int silver = game.player().number("silver"), books = game.player().cards(20001);
    // Change the day of the attack to yesterday, as if the server had been off since then.
    game.player().own("worldBoss")["today"].set("day", game.own()["day"].toInt() - 1);
    for (int visit = 0; visit < 2; ++visit)
        game.beAway(0);
    EXPECT_EQ(game.player().number("silver"), silver + 40000);
    EXPECT_EQ(game.player().cards(20001), books + 3);
    EXPECT_EQ(localserver::Mailbox(game.player()).letters()[0]["mtitle"].toText(), "世界首领");
}

TEST(WorldBoss, IsFoughtWithHisOwnDeckWhateverTheOrdinaryOneHolds) {
    WorldBoss game;
    localserver::deckInUse(game.player()).set("kit_card", Value::array());
    ASSERT_TRUE(localserver::cardsInUse(game.player()).empty());
    game.press("fight");
    EXPECT_TRUE(localserver::Battle::of(game.player()));
}

TEST(WorldBoss, HisDeckHoldsSoldiersAndTouchesNoOther) {
    WorldBoss game(12 * 60);
    EXPECT_EQ(game.shown(), "");
    game.server().switches.refuseNext = "服务器正忙";
    game.press("活动卡套");
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.dismiss();
    game.open();
    const auto inUse = localserver::cardsInUse(game.player());
    game.press("活动卡套");
    game.settle();
    game.save("boss-deck");
    game.press(findShown("close"));
    EXPECT_EQ(localserver::cardsInUse(game.player()), inUse);
}

TEST(WorldBoss, FearsCardsThatEverybodyCanLead) {
    WorldBoss game;
    const auto answer = *game.server().on.find(Cmd::DEST, Cmd::GET_SPECIAL_CARD);
    for (int week = 0; week < 60; ++week) {
        const Value cards = answer(game.player(), Value());
        for (const char* list : {"first_list", "second_list", "third_list"}) {
            CardItemData card;
            card.copy(DataManager::getCardByID(cards[list][0].toInt()).get());
            EXPECT_NE(card.isWakeUp(), CardItemData::IS_WAKE_UP) << card.name;
        }
        game.server().switches.clockShift += 7 * 24 * 60 * 60;
    }
}
