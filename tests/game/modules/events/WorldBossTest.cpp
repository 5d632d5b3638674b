// Tests of the world boss, with the local server.
#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/bossBattle/BossBattleModel.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/records/card/CardItemData.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using localserver::Player;

namespace {

// Puts a player of level 40 in front of the open boss window at a chosen time of day. The tests
// act through this window and then compare the screen with the server's record from todaysData().
// As the constructor has already opened the window, a test that wants to change the very first
// reply must close it, change the replies and call openWindow() again.
class WorldBoss : public battle::BattleGame {
public:
    // The time is given in minutes since midnight. The default is 20:35, within the boss's time
    // from 20:30 to 21:00. A test that starts at 20:58 can wait for the end, and at 12:00 the
    // window doesn't open.
    explicit WorldBoss(int minute = 20 * 60 + 35) {
        // The assignment inside the argument gives both sides the same level: 40 goes into the
        // client's user data and, as the result of the assignment, into the server's.
        player().userData().set("level", DataManager::userData->level = 40);
        player().set("gold", 100);
        server().switches.setTimeOfDay(minute);
        passSeconds(6);
        openWindow();
    }

    // The returned value refers to the server's own record and is no separate copy. Tests depend
    // on this when they write with todaysData().set(...).
    Value todaysData() { return player().own("worldBoss")["today"]; }
    void waitForServer() override { passSeconds(0.6); }
    void openWindow() { FeatureGame::openFeature("bossBattle"); }
    // Taps near the upper edge until one pop-up is left, so the lowest one stays open. With three
    // pop-ups, two taps are enough. The limit of three taps ends the loop even if a pop-up ignores
    // them.
    void closeMessages() {
        for (int taps = 0; taps < 3 && PopUps::all().size() > 1; ++taps)
            tapAndWait({480, 4});
    }
};

}  // namespace

TEST(WorldBoss, AllPlayersDamageTheBossAndAreRankedByTheirDamage) {
    WorldBoss game;
    game.save("boss");
    EXPECT_TRUE(game.isReadable("司马长风"));
    game.tapAndWait("damage");
    game.save("boss-inspire");
    game.tapAndWait("购买");
    // One purchase raises the bonus from 0 to 5 and costs 10 of the 100 pieces of gold that the
    // constructor has given.
    EXPECT_EQ(game.todaysData()["damage"].toInt(), 5);
    EXPECT_EQ(game.player().number("gold"), 90);

    // Another player has already attacked the boss.
    const auto otherPlayer = game.server().players.findOrCreate("mate");
    otherPlayer->userData().set("playerName", "关二爷");
    // The record needs the same day as the player's own. The server keeps the day with the damage,
    // and an entry of another day would not belong to this fight.
    otherPlayer->own("worldBoss").set("today", {{"day", game.todaysData()["day"]}, {"hurt", 9000}});

    DataManager::settingData->isShowBlood = false;
    game.tapAndWait("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    EXPECT_TRUE(game.awaitTurn());
    // On other servers, the boss may have more life than on ours. The number must still fit on the screen.
    auto* boss = game.view()->formation->getUserAnimationByID(game.model()->dfUsers.front()->id);
    boss->setHp(4873215);
    game.save("boss-life");
    const DisplayObject* digits = boss->find("hp");
    // The right edge is measured in the coordinates of the stage, so it can be compared with the
    // width of the stage directly.
    EXPECT_LE(digits->boundsIn(game.stage()).right(), game.stage().width());
    // From here on the battle plays by itself. Without this, awaitEnd() would wait for a player
    // who never taps.
    game.model()->request("setAuto");
    ASSERT_TRUE(game.awaitEnd()) << "the battle must end after twelve turns of the player";
    game.save("boss-battle");
    // The player's general is the first of akUsers, as the boss is the first of dfUsers.
    const auto* general = game.view()->formation->getUserAnimationByID(game.model()->akUsers.front()->id);
    EXPECT_EQ(general->data()->hp, 0) << "the boss must strike the fatal blow that his rules announce";
    const int damage = game.todaysData()["hurt"].toInt();
    EXPECT_GT(damage, 0);
    game.closeResultScreen();
    game.waitForServer();
    game.save("boss-hurt");
    EXPECT_TRUE(game.isReadable("本次造成伤害"));
    game.passSeconds(7);
    EXPECT_FALSE(game.isReadable("本次造成伤害")) << "the message about the damage must disappear by itself";
    EXPECT_TRUE(game.isReadable("关二爷"));
    EXPECT_TRUE(game.isReadable("复活："));
    game.save("boss-dead");
    // The general is dead, so this tap leads to the offer of a revival and not to a battle. The
    // purchase must then do both: revive him and begin the fight.
    game.tapAndWait("fight");
    game.tapAndWait("购买");
    EXPECT_TRUE(localserver::Battle::of(game.player()))
        << "after the player has bought a revival, the next battle must begin at once";
}

TEST(WorldBoss, ABonusCanBeBoughtIfTheServersListsBeginWithItem1) {
    WorldBoss game;
    game.changeReplies(BossBattleCmd::GET_BOSS_INFO, [](Value& reply) {
        // Turns each list into an object with the keys "1" and "2". Entry 0 is dropped, so a
        // client that looks for it finds nothing.
        for (const char* name : {"cr_max", "last_add_st"})
            reply.set(name, {{"1", reply[name][1]}, {"2", reply[name][2]}});
    });
    // The second round shows that the bonuses add up: 5 after one purchase, 10 after two.
    for (const int bonus : {5, 10}) {
        game.tapAndWait("damage");
        game.tapAndWait("购买");
        EXPECT_EQ(game.todaysData()["damage"].toInt(), bonus);
    }
}

TEST(WorldBoss, APlayerWhoHasLeftAFightMustReviveBeforeTheNext) {
    WorldBoss game;
    game.tapAndWait("fight");
    // The server now treats the player as gone, although the battle had begun. Leaving must count
    // like a death, or a player could escape the wait for his revival.
    localserver::Battle::of(game.player())->forgetClient(game.player());
    // Calls the server's handler directly. So this checks the refusal by the server itself,
    // whatever the client's window would allow.
    const Value reply = (*game.server().on.find(BossBattleCmd::BEGIN_FIGHT))(game.player(), Value::object());
    EXPECT_EQ(reply["msg"].toText(), "复活后才能再次攻击");
}

TEST(WorldBoss, TheEndOfTheFightIsShownWithTheReward) {
    WorldBoss game(20 * 60 + 58);
    game.todaysData().set("hurt", 700);
    const int silverBefore = game.player().number("silver");
    // The clock starts at 20:58:00. The 6 seconds of the constructor and these 130 bring it to
    // 21:00:16, just after the end of the boss's time.
    game.passSeconds(130);
    game.save("boss-end");
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
    EXPECT_TRUE(game.isReadable("累计造成了700点伤害"));
    // Each point of damage brings 20 silver: 700 * 20 = 14000.
    EXPECT_EQ(game.player().number("silver"), silverBefore + 14000);
    game.tapAndWait("关闭");
    EXPECT_TRUE(game.isReadable("20:30--21:00")) << "the rules must appear in place of the window";
    game.save("boss-rules");
    game.tapAndWait("特殊卡牌");
    game.save("boss-special-cards");
    EXPECT_TRUE(game.isReadable("4倍伤害"));
}

TEST(WorldBoss, ALetterTellsWhoIsElsewhereAtTheEndOfHisReward) {
    WorldBoss game(20 * 60 + 58);
    game.todaysData().set("hurt", 700);
    // With the window closed, nothing on the screen can announce the reward, so the letter has to
    // do it.
    game.closeWindow();
    game.passSeconds(130);
    const Value letter = localserver::Mailbox(game.player()).letters()[0];
    EXPECT_NE(letter["text"].toText().find("700点伤害"), std::string::npos);
}

TEST(WorldBoss, TheOpenWindowShowsThatOthersHaveDefeatedTheBoss) {
    WorldBoss game;
    game.tapAndWait("damage");
    const auto otherPlayer = game.server().players.findOrCreate("mate");
    otherPlayer->userData().set("playerName", "关二爷");
    // Unlike the 9000 points in the first test, 60000 are enough to defeat the boss. They are
    // recorded while the purchase is still open, so the client learns of the defeat only from the
    // server's next answer.
    otherPlayer->own("worldBoss").set("today", {{"day", game.todaysData()["day"]}, {"hurt", 60000}});
    game.tap("购买");
    EXPECT_TRUE(game.waitForText("BOSS战已经结束"));
    game.passSeconds(8);
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
    // After the end, neither the countdown to the revival nor the remaining time may stay on the
    // screen.
    EXPECT_FALSE(game.isReadable("复活：") || game.isReadable("活动剩余时间"));
    game.save("boss-fallen");
}

TEST(WorldBoss, ARevivedPlayerIsNotAskedToPayForHisRevival) {
    WorldBoss game;
    // The window from the constructor must go first, so that openWindow() requests the state again
    // and gets the changed reply.
    ModuleManager::closeAllModule();
    game.changeReplies(BossBattleCmd::GET_BOSS_INFO, [](Value& state) { state.set("cold_time", 5); });
    game.openWindow();
    game.tapAndWait("fight");
    ASSERT_TRUE(findShown("buy"));
    // The changed reply puts the revival 5 seconds ahead. Once they have passed, the offer has to
    // close by itself, as there is nothing left to buy.
    game.passSeconds(5);
    EXPECT_FALSE(findShown("buy"));
}

TEST(WorldBoss, TheFightEndsEvenIfTheServerReportsZeroSecondsTooEarly) {
    WorldBoss game;
    ModuleManager::closeAllModule();
    int stateRequests = 0;
    game.changeReplies(BossBattleCmd::GET_BOSS_INFO, [&](Value& state) {
        // The first two replies claim that no time is left but don't report the end. Only the
        // third reports it, with an open_flag of 2.
        if (++stateRequests < 3)
            state.set("lift_time", 0);
        else
            state.set("open_flag", 2);
    });
    game.openWindow();
    EXPECT_EQ(stateRequests, 1);
    game.passSeconds(4);
    EXPECT_EQ(stateRequests, 2);
    game.passSeconds(6);
    // The second request came within 4 seconds of the first. The third must keep a longer
    // distance: it is not sent in the first 10 seconds, but has to come within 16.
    EXPECT_EQ(stateRequests, 2)
        << "each request covers the screen, so the client must not send one every other second";
    game.passSeconds(6);
    EXPECT_EQ(stateRequests, 3);
    EXPECT_TRUE(game.isReadable("BOSS战结束"));
}

TEST(WorldBoss, AnUnknownStateOfTheBossDoesNotCoverTheCity) {
    WorldBoss game;
    game.closeWindow();
    game.changeReplies(BossBattleCmd::GET_BOSS_INFO, [](Value& reply) { reply.set("open_flag", 7); });
    game.openWindow();
    game.passSeconds(1);
    EXPECT_TRUE(game.isUncovered()) << "no invisible window may cover the city";
    EXPECT_EQ(game.openFeatureName(), "");
}

// The boss's time ends while the player is in a battle.
TEST(WorldBoss, DamageCountsEvenIfTheTimeEndsDuringTheBattle) {
    WorldBoss game(20 * 60 + 58);
    game.tapAndWait("fight");
    ASSERT_TRUE(game.awaitTurn());
    game.model()->request("setAuto");
    // Sets the damage back to 0, so that the amount read at the end can come only from this
    // battle.
    game.todaysData().set("hurt", 0);
    // Stops shortly before the end, since the battle lasts twelve turns of the player. Then the
    // clock jumps to 21:00 while the battle is still running.
    ASSERT_TRUE(game.runFastUntil([&] { return localserver::Battle::of(game.player())->turnNumber() > 12; }));
    game.server().switches.setTimeOfDay(21 * 60);
    ASSERT_TRUE(game.awaitEnd());
    const int damage = game.todaysData()["hurt"].toInt();
    EXPECT_GT(damage, 0);
    EXPECT_TRUE(game.todaysData()["isPaid"].toBool());
    game.closeResultScreen();
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("累计造成了" + std::to_string(damage) + "点伤害"));
}

TEST(WorldBoss, TheRewardArrivesEvenIfTheServerWasOff) {
    WorldBoss game;
    game.todaysData().set("hurt", 2000);
    const int silver = game.player().number("silver"), books = game.player().cardCount(Card::BASIC_WAR_BOOK);
    // Change the day of the attack to yesterday, as if the server had been off since then.
    game.player().own("worldBoss")["today"].set("day", game.todaysData()["day"].toInt() - 1);
    // The second visit must not pay again. The expected sums are those of one payment: 2000 * 20 =
    // 40000 silver and three books.
    for (int visit = 0; visit < 2; ++visit)
        game.returnAfter(0);
    EXPECT_EQ(game.player().number("silver"), silver + 40000);
    EXPECT_EQ(game.player().cardCount(Card::BASIC_WAR_BOOK), books + 3);
    EXPECT_EQ(localserver::Mailbox(game.player()).letters()[0]["mtitle"].toText(), "世界首领");
}

TEST(WorldBoss, ThePlayerNeedsOnlyTheDeckForTheBoss) {
    WorldBoss game;
    // Empties the usual deck. The next line makes sure that no battle cards are left in it, so the
    // fight can begin only with the separate deck for the boss.
    localserver::deckInUse(game.player()).set("kit_card", Value::array());
    ASSERT_TRUE(localserver::battleCardsInUse(game.player()).empty());
    game.tapAndWait("fight");
    EXPECT_TRUE(localserver::Battle::of(game.player()));
}

TEST(WorldBoss, OpeningTheDeckForTheBossDoesNotChangeTheDeckInUse) {
    WorldBoss game(12 * 60);
    EXPECT_EQ(game.openFeatureName(), "");
    // The server refuses only the next request, with this text. So the first tap on the button
    // shows the message, and the same button works later in the test.
    game.server().switches.nextRefusal = "服务器正忙";
    game.tapAndWait("活动卡套");
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.closeMessages();
    game.openWindow();
    const auto inUse = localserver::battleCardsInUse(game.player());
    game.tapAndWait("活动卡套");
    game.waitForServer();
    game.save("boss-deck");
    game.tapAndWait(findShown("close"));
    EXPECT_EQ(localserver::battleCardsInUse(game.player()), inUse);
}

TEST(WorldBoss, TheSpecialCardsAgainstTheBossAreNeverAwakened) {
    WorldBoss game;
    const auto handler = *game.server().on.find(BossBattleCmd::GET_SPECIAL_CARD);
    // Moves the server's clock on by a week in each round, so the choice of cards is checked for
    // 420 days in a row.
    for (int week = 0; week < 60; ++week) {
        const Value cards = handler(game.player(), Value());
        for (const char* list : {"first_list", "second_list", "third_list"}) {
            // The card is copied into a CardItemData because isWakeUp() is asked there.
            CardItemData card;
            card.copy(DataManager::getCardByID(cards[list][0].toInt()).get());
            EXPECT_NE(card.isWakeUp(), CardItemData::IS_WAKE_UP) << card.name;
        }
        game.server().switches.clockShiftSeconds += 7 * 24 * 60 * 60;
    }
}
