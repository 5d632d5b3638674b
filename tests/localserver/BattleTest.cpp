#include "localserver/battle/Battle.h"

#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/CardData.h"

using namespace game;
using localserver::Battle;

namespace {

struct Fighting : ConnectedTest {
    struct Push {
        int cmd;
        Value fields;
    };
    std::vector<Push> pushes;
    std::string key, rewardedResults;

    Fighting() {
        for (const int cmd : {21, 22, 23, 24, 25, 27, 30})
            SocketManager::registerCallback(992, cmd, {owner.get(), [this, cmd](const Value& fields) {
                                                           pushes.push_back({cmd, fields});
                                                       }});
    }
    void startBattle(int level = 1) {
        enter();
        sendRequest(CardSetCmd::DEST, CardSetCmd::OPEN_CARD);
        key = Battle::start(*server,
                            {.key = "BTMAP",
                             .attackers = {localserver::fighterOf(player())},
                             .defenders = {localserver::simulatedFighter("黄巾", level)},
                             .giveReward = [this](localserver::Player&,
                                                  bool won) { rewardedResults += won ? "won" : "lost"; }})
                  ->key();
        EXPECT_TRUE(waitUntil([&] { return !pushes.empty(); }));
        sendRequest(BattleCmd::DEST, BattleCmd::LOAD_END);
        passSeconds(0.5);
    }
    long pushCount(int cmd) {
        return std::count_if(pushes.begin(), pushes.end(), [&](const Push& push) { return push.cmd == cmd; });
    }
    const Value& lastPush(int cmd) {
        return std::find_if(pushes.rbegin(), pushes.rend(), [&](const Push& push) { return push.cmd == cmd; })
            ->fields;
    }
    Value hand() {
        for (const Value& status : lastPush(25)["list"])
            if (status["id"].toInt() == player().id)
                return status["ready_list"];
        return {};
    }
    Value playCard(const Value& card, int column, int row) {
        return sendRequest(BattleCmd::DEST, BattleCmd::SEND_CARD,
                           Value::object({{"a1", player().id},
                                          {"a2", card["tid"]},
                                          {"a3", std::to_string(column)},
                                          {"a4", std::to_string(row)}}));
    }
};

}  // namespace

TEST_F(Fighting, ABattleIsPlayedToItsEndInNumberedPushes) {
    startBattle();
    EXPECT_EQ(lastPush(21)["newer_line"].toInt(), 3);
    ASSERT_EQ(lastPush(21)["battle_vo"]["list"].size(), 1u)
        << "both generals must enter the board in the same step";
    EXPECT_EQ(lastPush(21)["battle_vo"]["list"][0]["ak_list"].size(), 2u);
    EXPECT_EQ(lastPush(21)["count_down"].toInt(), 0)
        << "a battle with only one real player must have no countdown";
    EXPECT_EQ(lastPush(25)["list"][0]["side"].toInt(), 1);

    EXPECT_EQ(playCard(hand()[0], 8, 0)["result"].toInt(), 0)
        << "a player must not be able to place a card in the other side's columns";
    bool hasPlacedCard = false;
    for (int turn = 0; turn < 45 && pushCount(24) == 0; ++turn) {
        int row = 0;
        for (const Value& card : hand())
            if (card["round"].toInt() == 0 && playCard(card, 3, row++ % 3)["result"].toInt() == 1)
                hasPlacedCard = true;
        sendRequest(BattleCmd::DEST, BattleCmd::END_ROUND);
        const long listCount = pushCount(25);
        for (int i = 0; i < 600 && pushCount(24) == 0 && pushCount(25) < listCount + 2; ++i)
            passSeconds(0.1);
    }
    EXPECT_TRUE(hasPlacedCard);
    ASSERT_EQ(pushCount(24), 1);
    EXPECT_EQ(rewardedResults, lastPush(24)["win_side"].toInt() == 1 ? "won" : "lost");
    EXPECT_EQ(player().number("fight_flag"), 0);

    int number = 0;
    for (const Push& push : pushes)
        number += push.cmd != 27 && push.fields["sn_battle"].toInt() == number + 1;
    EXPECT_EQ(number, lastPush(24)["sn_battle"].toInt()) << "the pushes must be numbered without gaps";
    EXPECT_EQ(playCard(Value(), 3, 0)["result"].toInt(), 0)
        << "no card may be played after the end of the battle";
    EXPECT_EQ(
        sendRequest(BattleCmd::DEST, BattleCmd::COUNT_DOWN, Value::object({{"a2", 1}}))["result"].toInt(), 0)
        << "a countdown that ends after the battle must be refused";

    pushes.clear();
    sendRequest(BattleCmd::DEST, BattleCmd::REPORT, Value::object({{"a2", key}}));
    EXPECT_TRUE(waitUntil([&] { return pushCount(24) == 1; }));
    EXPECT_EQ(pushes.size(), static_cast<std::size_t>(number))
        << "the report must contain each numbered push of the battle";
}

TEST_F(Fighting, ABattleContinuesAfterALostConnection) {
    startBattle();
    playCard(hand()[0], 3, 1);
    sendRequest(BattleCmd::DEST, BattleCmd::AUTO_FIGHT, Value::object({{"a2", 1}}));
    server->dropConnections();
    EXPECT_TRUE(waitUntil([&] { return !connection.isConnected(); }));
    enter();
    EXPECT_GT(player().number("fight_flag"), 0);
    const Value battleInfo = sendRequest(BattleCmd::DEST, BattleCmd::RELOAD_INFO);
    EXPECT_GE(battleInfo["fightinfo"]["battle_vo"]["list"].size(), 2u);
    EXPECT_EQ(battleInfo["fightinfo"]["ak_user"][0]["auto_flag"].toInt(), 1)
        << "automatic play must still be on after the player comes back";
    const int number = battleInfo["cardinfo"]["sn_battle"].toInt();
    EXPECT_GE(number, 2);
    pushes.clear();
    sendRequest(BattleCmd::DEST, BattleCmd::END_ROUND);
    passSeconds(2);
    EXPECT_EQ(pushes[1].fields["sn_battle"].toInt(), number + 1);

    sendRequest(BattleCmd::DEST, BattleCmd::SURRENDER);
    EXPECT_TRUE(waitUntil([&] { return pushCount(30) == 1; }));
    EXPECT_EQ(lastPush(30)["win_side"].toInt(), 2);
    EXPECT_EQ(rewardedResults, "lost");
    EXPECT_TRUE(sendRequest(BattleCmd::DEST, BattleCmd::RELOAD_INFO)["fightinfo"].isNone());
}

// The battle begins with special settings: for example, the boss has already lost life, and soldiers stand on
// the board.
TEST_F(Fighting, ABattleUsesTheSettingsOfItsPlan) {
    constexpr int SPEARMAN = 1, ARCHER = 2;
    enter();
    sendRequest(CardSetCmd::DEST, CardSetCmd::OPEN_CARD);
    const auto card = DataManager::getCardByID(SPEARMAN);
    localserver::Fighter general = localserver::fighterOf(player()),
                         boss = localserver::simulatedFighter("年兽", 1);
    general.deck = {SPEARMAN, ARCHER, SPEARMAN, ARCHER, SPEARMAN, ARCHER};
    general.isDeckOrdered = true;
    general.startingSoldiers = {{SPEARMAN, 2, 1}};
    general.bonus = {.attack = 3, .life = 7, .attackPercent = 50};
    boss.hp = 1000;
    boss.startingLife = 400;
    boss.deck.clear();
    boss.startingSoldiers = {{ARCHER, 3, 0}};
    bool hasPlayedCard = false;
    localserver::BattleOutcome outcome;
    Battle::start(*server, {.key = "BTBOSS",
                            .attackers = {general},
                            .defenders = {boss},
                            .firstSide = 2,
                            .maxTurns = 6,
                            .winnerAfterLastTurn = 1,
                            .onCardPlayed =
                                [&](Battle& battle, localserver::Player& player) {
                                    hasPlayedCard = true;
                                    battle.endTurnOf(player);
                                },
                            .onDecided = [&](const localserver::BattleOutcome& end) { outcome = end; }});
    EXPECT_TRUE(waitUntil([&] { return !pushes.empty(); }));
    const Value opening = lastPush(21);
    EXPECT_EQ(opening["df_user"][0]["hp"].toInt(), 400);
    EXPECT_EQ(opening["df_user"][0]["max_hp"].toInt(), 1000);
    std::map<int, Value> soldiersByColumn;
    for (const Value& unit : opening["battle_vo"]["list"][0]["ak_list"])
        if (unit["card_type"].toInt() == CardType::SOLDIER)
            soldiersByColumn[unit["pos_x"].toInt()] = unit;
    ASSERT_EQ(soldiersByColumn.size(), 2u);
    EXPECT_EQ(soldiersByColumn[2]["hp"].toInt(), card->hp + 7);
    EXPECT_EQ(soldiersByColumn[2]["ak_demage"].toInt(), card->damage * 3 / 2 + 3);
    EXPECT_EQ(soldiersByColumn[6]["id"].toInt(), ARCHER);

    const auto waitForTurn = [&](long listCount) {
        for (int i = 0; i < 600 && pushCount(24) == 0 && pushCount(25) <= listCount; ++i)
            passSeconds(0.1);
    };
    sendRequest(BattleCmd::DEST, BattleCmd::LOAD_END);
    waitForTurn(0);
    ASSERT_EQ(pushCount(25), 1);
    EXPECT_EQ(lastPush(25)["list"][0]["side"].toInt(), 2) << "the boss must begin, because the plan says so";
    waitForTurn(1);
    int index = 0;
    for (const Value& held : hand())
        EXPECT_EQ(held["id"].toInt(), index++ % 2 ? ARCHER : SPEARMAN)
            << "the cards must come into the hand in the order of the deck";
    while (pushCount(24) == 0) {
        const long listCount = pushCount(25);
        for (const Value& handCard : hand())
            if (handCard["round"].toInt() == 0 && playCard(handCard, 1, 2)["result"].toInt() == 1) {
                EXPECT_EQ(playCard(handCard, 1, 0)["msg"].toText(), "现在不是您的回合")
                    << "the first card must have ended the player's turn";
                break;
            }
        sendRequest(BattleCmd::DEST, BattleCmd::END_ROUND);
        waitForTurn(listCount + 1);
    }
    EXPECT_TRUE(hasPlayedCard);
    EXPECT_EQ(outcome.winner, 1) << "the player must win if he survives the last turn";
    EXPECT_EQ(outcome.damageToDefenders, 400 - outcome.generalLife[boss.id]);
}

// The player is in one battle, while the server defends him in another. His client must not notice the second
// battle.
TEST_F(Fighting, TheServerDefendsAPlayerWithoutDisturbingHisOwnBattle) {
    startBattle();
    const Battle* ownBattle = Battle::of(player());
    const localserver::Fighter defender = localserver::asAbsent(localserver::fighterOf(player()));
    int winner = 0;
    const Ref<Battle> otherBattle = Battle::start(
        *server, {.key = "BTMAP",
                  .attackers = {localserver::simulatedFighter("黄巾", 1)},
                  .defenders = {defender},
                  .onDecided = [&](const localserver::BattleOutcome& end) { winner = end.winner; }});
    EXPECT_EQ(Battle::of(player()), ownBattle);
    EXPECT_TRUE(otherBattle->players().empty());
    otherBattle->endNow(2);
    EXPECT_EQ(winner, 2);
    EXPECT_EQ(pushCount(24), 0);
    EXPECT_EQ(localserver::latestReportKey(player()), otherBattle->key());
}

TEST_F(Fighting, TheSampleReportContainsEveryKindOfAction) {
    enter();
    sendRequest(BattleCmd::DEST, BattleCmd::REPORT, Value::object({{"a2", "gallery"}}));
    EXPECT_TRUE(waitUntil([&] { return pushCount(24) == 1; }));
    std::set<int> actions;
    for (const Push& push : pushes)
        for (const Value& element : push.fields["list"])
            for (const char* list : {"ak_list", "df_list"})
                for (const Value& entry : element[list])
                    actions.insert(entry["action"].toInt());
    EXPECT_EQ(actions, (std::set<int>{0,  1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 12, 13, 14, 19, 20,
                                      21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 99}));
}

TEST_F(Fighting, ASpellWithAnAreaOfThreeByThreeHitsAllRowsInItsFrame) {
    constexpr int FLOOD = 11051, SPEARMAN = 1;
    localserver::Fight fight({{.id = 1, .name = "甲", .deck = {FLOOD}}},
                             {{.id = 2, .name = "乙", .deck = {SPEARMAN, SPEARMAN, SPEARMAN}}}, 3, 1);
    std::string refusal;
    const Value hand = fight.cardStatus(2, 1, 1)["ready_list"];
    for (int row = 0; row < 3; ++row)
        fight.playCard(2, hand[row]["tid"].toInt(), 6, row, refusal);
    for (int turn = 0; turn < 5; ++turn)
        fight.beginTurn(1);
    const Value elements =
        fight.playCard(1, fight.cardStatus(1, 1, 1)["ready_list"][0]["tid"].toInt(), 7, 0, refusal);
    std::set<int> rows;
    for (const Value& target : elements[0]["df_list"])
        rows.insert(target["pos_y"].toInt());
    EXPECT_EQ(rows, (std::set<int>{0, 1}));
}
