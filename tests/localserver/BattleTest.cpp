/*
 * Plays battles as a client does and compares what the server pushes with the rules of the battle.
 * The fixture collects the battle pushes in the order of their arrival. The tests send a command,
 * let time pass and then read the latest push of a kind. Most of the battles run on the server,
 * and a plan sets their fighters, first side and callbacks. The client has to report that it has
 * loaded before the first turn is awaited. The last test needs no server: it calls the rules of a
 * fight directly.
 */
#include "localserver/battle/Battle.h"

#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/CardData.h"

using namespace game;
using localserver::Battle;

namespace {

using Cmd = BattlePushCmd;

struct Fighting : ConnectedTest {
    struct Push {
        Command command;
        Value fields;
    };
    // All collected pushes, oldest first. A test clears them when only later pushes matter.
    std::vector<Push> pushes;
    // Each call of giveReward appends a word to rewardedResults. A second reward would make
    // "wonwon", so a comparison with "won" also proves that there was only one.
    std::string key, rewardedResults;

    // Registers the callbacks before any battle exists, so that its first push is not missed. Each
    // callback keeps its own command, because the fields alone do not tell which kind of push they
    // came with.
    Fighting() {
        for (const Command command :
             {Cmd::BATTLE_INIT, Cmd::BATTLE_NEXT_ROUND, Cmd::BATTLE_ACTION, Cmd::BATTLE_FINISH,
              Cmd::BATTLE_LIST, Cmd::BATTLE_READY, Cmd::BATTLE_SURRENDER})
            SocketManager::registerCallback(command, {owner.get(), [this, command](const Value& fields) {
                                                          pushes.push_back({command, fields});
                                                      }});
    }
    // Starts a battle of the player on side 1 against a simulated opponent of the given level on
    // side 2, and brings it to the first turn.
    void startBattle(int level = 1) {
        enter();
        sendRequest(CardSetCmd::OPEN_CARD);
        // The reward callback only notes the result, so the tests can check when and how often it
        // is called.
        key = Battle::start(*server,
                            {.key = "BTMAP",
                             .attackers = {localserver::fighterOf(player())},
                             .defenders = {localserver::simulatedFighter("黄巾", level)},
                             .giveReward = [this](localserver::Player&,
                                                  bool won) { rewardedResults += won ? "won" : "lost"; }})
                  ->key();
        // The opening push has to arrive before the client can answer that it has loaded it.
        EXPECT_TRUE(waitUntil([&] { return !pushes.empty(); }));
        sendRequest(BattleCmd::LOAD_END);
        passSeconds(0.5);
    }
    long pushCount(Command command) { return std::ranges::count(pushes, command, &Push::command); }
    // Searches from the newest push backwards. At least one push of this command must have
    // arrived, because the result of the search is used without a check.
    const Value& lastPush(Command command) {
        return std::ranges::find(pushes.rbegin(), pushes.rend(), command, &Push::command)->fields;
    }
    // The player's cards as the latest BATTLE_LIST push shows them, or an empty Value if none of
    // its entries belongs to the player.
    Value hand() {
        for (const Value& status : lastPush(Cmd::BATTLE_LIST)["list"])
            if (status["id"].toInt() == player().id)
                return status["ready_list"];
        return {};
    }
    // Names the card by its "tid", which tells apart two cards of the same kind, whereas "id" is
    // the kind itself. Column and row are sent as text.
    Value playCard(const Value& card, int column, int row) {
        return sendRequest(BattleCmd::SEND_CARD, {{"a1", player().id},
                                                  {"a2", card["tid"]},
                                                  {"a3", std::to_string(column)},
                                                  {"a4", std::to_string(row)}});
    }
};

}  // namespace

TEST_F(Fighting, ABattleIsPlayedToItsEndInNumberedPushes) {
    startBattle();
    EXPECT_EQ(lastPush(Cmd::BATTLE_INIT)["newer_line"].toInt(), 3);
    ASSERT_EQ(lastPush(Cmd::BATTLE_INIT)["battle_vo"]["list"].size(), 1u)
        << "both generals must enter the board in the same step";
    EXPECT_EQ(lastPush(Cmd::BATTLE_INIT)["battle_vo"]["list"][0]["ak_list"].size(), 2u);
    EXPECT_EQ(lastPush(Cmd::BATTLE_INIT)["count_down"].toInt(), 0)
        << "a battle with only one real player must have no countdown";
    // The plan names no first side, so the attackers begin.
    EXPECT_EQ(lastPush(Cmd::BATTLE_LIST)["list"][0]["side"].toInt(), 1);

    EXPECT_EQ(playCard(hand()[0], 8, 0)["result"].toInt(), 0)
        << "a player must not be able to place a card in the other side's columns";
    bool hasPlacedCard = false;
    // The limit of 45 turns makes a battle that does not end fail at the check below instead of
    // running forever.
    for (int turn = 0; turn < 45 && pushCount(Cmd::BATTLE_FINISH) == 0; ++turn) {
        int row = 0;
        // Only cards whose "round" has come down to 0 are tried. The row moves on with each try,
        // even a refused one, so the cards go to rows 0, 1, 2 and then 0 again.
        for (const Value& card : hand())
            if (card["round"].toInt() == 0 && playCard(card, 3, row++ % 3)["result"].toInt() == 1)
                hasPlacedCard = true;
        sendRequest(BattleCmd::END_ROUND);
        // Each turn opens with a BATTLE_LIST push. Two more of them mean that the opponent's turn
        // is over and the player's next one has begun. The wait ends after 600 steps of 0.1
        // seconds, which is one minute.
        const long listCount = pushCount(Cmd::BATTLE_LIST);
        for (int i = 0;
             i < 600 && pushCount(Cmd::BATTLE_FINISH) == 0 && pushCount(Cmd::BATTLE_LIST) < listCount + 2;
             ++i)
            passSeconds(0.1);
    }
    EXPECT_TRUE(hasPlacedCard);
    ASSERT_EQ(pushCount(Cmd::BATTLE_FINISH), 1);
    EXPECT_EQ(rewardedResults, lastPush(Cmd::BATTLE_FINISH)["win_side"].toInt() == 1 ? "won" : "lost");
    // A finished battle must no longer be assigned to the player.
    EXPECT_FALSE(Battle::of(player()));

    // The number grows only when a push carries exactly the next number. With pushes 1, 2 and 4 it
    // would stay at 2 and differ from the number of the last push. BATTLE_READY pushes are left
    // out of this count.
    int number = 0;
    for (const Push& push : pushes)
        number += push.command != Cmd::BATTLE_READY && push.fields["sn_battle"].toInt() == number + 1;
    EXPECT_EQ(number, lastPush(Cmd::BATTLE_FINISH)["sn_battle"].toInt())
        << "the pushes must be numbered without gaps";
    EXPECT_EQ(playCard(Value(), 3, 0)["result"].toInt(), 0)
        << "no card may be played after the end of the battle";
    EXPECT_EQ(sendRequest(BattleCmd::COUNT_DOWN, Value::object({{"a2", 1}}))["result"].toInt(), 0)
        << "a countdown that ends after the battle must be refused";

    // From here on, only the pushes of the replayed report are counted.
    pushes.clear();
    sendRequest(BattleCmd::REPORT, {{"a2", key}});
    EXPECT_TRUE(waitUntil([&] { return pushCount(Cmd::BATTLE_FINISH) == 1; }));
    // The sizes must be equal, so the report holds no BATTLE_READY pushes, which are not part of
    // the count.
    EXPECT_EQ(pushes.size(), static_cast<std::size_t>(number))
        << "the report must contain each numbered push of the battle";
}

TEST_F(Fighting, ABattleContinuesAfterALostConnection) {
    startBattle();
    playCard(hand()[0], 3, 1);
    sendRequest(BattleCmd::AUTO_FIGHT, {{"a2", 1}});
    // The client has to notice the loss before it signs in again, otherwise enter() would meet a
    // connection that still looks open.
    server->dropConnections();
    EXPECT_TRUE(waitUntil([&] { return !connection.isConnected(); }));
    enter();
    const Value battleInfo = sendRequest(BattleCmd::RELOAD_INFO);
    EXPECT_GE(battleInfo["fightinfo"]["battle_vo"]["list"].size(), 2u);
    EXPECT_EQ(battleInfo["fightinfo"]["ak_user"][0]["auto_flag"].toInt(), 1)
        << "automatic play must still be on after the player comes back";
    // The reply tells the client the number at which the battle stands, so that it can go on from
    // there.
    const int number = battleInfo["cardinfo"]["sn_battle"].toInt();
    EXPECT_GE(number, 2);
    pushes.clear();
    sendRequest(BattleCmd::END_ROUND);
    passSeconds(2);
    // The numbering continues across the lost connection: if the reply said 7, this push must be
    // number 8.
    EXPECT_EQ(pushes[1].fields["sn_battle"].toInt(), number + 1);

    // The player is on side 1, so his surrender makes side 2 the winner and still leads to the
    // call for the reward, with a defeat.
    sendRequest(BattleCmd::SURRENDER);
    EXPECT_TRUE(waitUntil([&] { return pushCount(Cmd::BATTLE_SURRENDER) == 1; }));
    EXPECT_EQ(lastPush(Cmd::BATTLE_SURRENDER)["win_side"].toInt(), 2);
    EXPECT_EQ(rewardedResults, "lost");
    EXPECT_TRUE(sendRequest(BattleCmd::RELOAD_INFO)["fightinfo"].isNone());
}

// The battle begins with special settings: for example, the boss has already lost life, and soldiers stand on
// the board.
TEST_F(Fighting, ABattleUsesTheSettingsOfItsPlan) {
    constexpr int SPEARMAN = Card::SHU_SPEARMAN, VETERAN = atGrade(Card::SHU_SPEARMAN, 2);
    enter();
    sendRequest(CardSetCmd::OPEN_CARD);
    const auto card = DataManager::getCardByID(SPEARMAN);
    localserver::Fighter general = localserver::fighterOf(player()),
                         boss = localserver::simulatedFighter("年兽", 1);
    // The two grades alternate, so the position of a card in the hand shows whether the order of
    // the deck was kept.
    general.deck = {SPEARMAN, VETERAN, SPEARMAN, VETERAN, SPEARMAN, VETERAN};
    general.isDeckOrdered = true;
    general.startingSoldiers = {{SPEARMAN, 2, 1}};
    general.bonus = {.attack = 3, .life = 7, .attackPercent = 50};
    boss.hp = 1000;
    // The boss begins below his full life. The opening push has to show both numbers, 400 and
    // 1000.
    boss.startingLife = 400;
    boss.deck.clear();
    // The column is counted for the defenders' side: their column 3 is column 6 of the whole
    // board, where the soldier is looked for below.
    boss.startingSoldiers = {{VETERAN, 3, 0}};
    bool hasPlayedCard = false;
    localserver::BattleOutcome outcome;
    // Side 2 begins, and side 1 wins if nobody has won after six turns. The callback ends the turn
    // as soon as the player has played a card, so he gets one card per turn.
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
    const Value opening = lastPush(Cmd::BATTLE_INIT);
    EXPECT_EQ(opening["df_user"][0]["hp"].toInt(), 400);
    EXPECT_EQ(opening["df_user"][0]["max_hp"].toInt(), 1000);
    // Sorting the soldiers by column makes the checks independent of their order in the push. The
    // generals are in the same list and are left out by their card type.
    std::map<int, Value> soldiersByColumn;
    for (const Value& unit : opening["battle_vo"]["list"][0]["ak_list"])
        if (unit["card_type"].toInt() == CardType::SOLDIER)
            soldiersByColumn[unit["pos_x"].toInt()] = unit;
    ASSERT_EQ(soldiersByColumn.size(), 2u);
    EXPECT_EQ(soldiersByColumn[2]["hp"].toInt(), card->hp + 7);
    // The percentage comes first and the fixed bonus after it: a damage of 4 becomes 6 and then 9.
    // The other order would give 10. Fractions are cut off, so 5 becomes 7 and then 10.
    EXPECT_EQ(soldiersByColumn[2]["ak_demage"].toInt(), card->damage * 3 / 2 + 3);
    EXPECT_EQ(soldiersByColumn[6]["id"].toInt(), VETERAN);

    // Waits until more than listCount turns have been opened or the battle is over, for one minute
    // at most.
    const auto waitForTurn = [&](long listCount) {
        for (int i = 0;
             i < 600 && pushCount(Cmd::BATTLE_FINISH) == 0 && pushCount(Cmd::BATTLE_LIST) <= listCount; ++i)
            passSeconds(0.1);
    };
    sendRequest(BattleCmd::LOAD_END);
    waitForTurn(0);
    ASSERT_EQ(pushCount(Cmd::BATTLE_LIST), 1);
    EXPECT_EQ(lastPush(Cmd::BATTLE_LIST)["list"][0]["side"].toInt(), 2)
        << "the boss must begin, because the plan says so";
    // The second list opens the player's first turn, so only now is his hand read.
    waitForTurn(1);
    int index = 0;
    for (const Value& held : hand())
        EXPECT_EQ(held["id"].toInt(), index++ % 2 ? VETERAN : SPEARMAN)
            << "the cards must come into the hand in the order of the deck";
    // This loop ends because the plan limits the battle to six turns.
    while (pushCount(Cmd::BATTLE_FINISH) == 0) {
        const long listCount = pushCount(Cmd::BATTLE_LIST);
        for (const Value& handCard : hand())
            if (handCard["round"].toInt() == 0 && playCard(handCard, 1, 2)["result"].toInt() == 1) {
                EXPECT_EQ(playCard(handCard, 1, 0)["msg"].toText(), "现在不是您的回合")
                    << "the first card must have ended the player's turn";
                break;
            }
        sendRequest(BattleCmd::END_ROUND);
        // The count was taken in the player's turn, so two more lists are needed: one for the boss
        // and one for the player's next turn. From 2 lists, the wait goes on to 4.
        waitForTurn(listCount + 1);
    }
    EXPECT_TRUE(hasPlayedCard);
    EXPECT_EQ(outcome.winner, 1) << "the player must win if he survives the last turn";
    // Damage is measured from the life with which the boss began, not from his full life: with 150
    // left, it is 250.
    EXPECT_EQ(outcome.damageToDefenders, 400 - outcome.generalLife[boss.id]);
}

// The player is in one battle, while the server defends him in another. His client must not notice the second
// battle.
TEST_F(Fighting, TheServerDefendsAPlayerWithoutDisturbingHisOwnBattle) {
    startBattle();
    const Battle* ownBattle = Battle::of(player());
    // An absent fighter takes part without his client, so the second battle has no players to send
    // pushes to.
    const localserver::Fighter defender = localserver::asAbsent(localserver::fighterOf(player()));
    int winner = 0;
    // The reference is kept because Battle::of() returns the player's own battle and so cannot
    // lead to this one.
    const Ref<Battle> otherBattle = Battle::start(
        *server, {.key = "BTMAP",
                  .attackers = {localserver::simulatedFighter("黄巾", 1)},
                  .defenders = {defender},
                  .onDecided = [&](const localserver::BattleOutcome& end) { winner = end.winner; }});
    EXPECT_EQ(Battle::of(player()), ownBattle);
    EXPECT_TRUE(otherBattle->players().empty());
    // The defender is on side 2, so this is a victory for the absent player.
    otherBattle->endNow(2);
    EXPECT_EQ(winner, 2);
    EXPECT_EQ(pushCount(Cmd::BATTLE_FINISH), 0);
    // Although his client saw nothing, the player can find the report of the battle that was
    // fought for him.
    EXPECT_EQ(localserver::latestReportKey(player()), otherBattle->key());
}

TEST_F(Fighting, TheSampleReportContainsEveryKindOfAction) {
    enter();
    // The key "gallery" asks for the sample report instead of the report of a battle that was
    // played.
    sendRequest(BattleCmd::REPORT, {{"a2", "gallery"}});
    EXPECT_TRUE(waitUntil([&] { return pushCount(Cmd::BATTLE_FINISH) == 1; }));
    std::set<int> actions;
    for (const Push& push : pushes)
        for (const Value& element : push.fields["list"])
            for (const char* list : {"ak_list", "df_list"})
                for (const Value& entry : element[list])
                    actions.insert(entry["action"].toInt());
    // The sets must be equal, so a missing action fails the test as well as an additional one.
    EXPECT_EQ(actions, (std::set<int>{0,  1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 12, 13, 14, 19, 20,
                                      21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 99}));
}

TEST_F(Fighting, ASpellWithAnAreaOfThreeByThreeHitsAllRowsInItsFrame) {
    constexpr int FLOOD = Card::RAGING_SEA, SPEARMAN = Card::SHU_SPEARMAN;
    localserver::Fight fight({{.id = 1, .name = "甲", .deck = {FLOOD}}},
                             {{.id = 2, .name = "乙", .deck = {SPEARMAN, SPEARMAN, SPEARMAN}}}, 3, 1);
    std::string refusal;
    const Value hand = fight.cardStatus(2, 1, 1)["ready_list"];
    // Puts one soldier into each of the three rows of column 6, so that the rows that are hit can
    // be read from the targets.
    for (int row = 0; row < 3; ++row)
        fight.playCard(2, hand[row]["tid"].toInt(), 6, row, refusal);
    for (int turn = 0; turn < 5; ++turn)
        fight.beginTurn(1);
    // The spell is aimed at column 7, row 0. Its area reaches one field to each side, so it covers
    // column 6 but only rows 0 and 1, because there is no row -1. The soldier in row 2 must not be
    // among the targets.
    const Value elements =
        fight.playCard(1, fight.cardStatus(1, 1, 1)["ready_list"][0]["tid"].toInt(), 7, 0, refusal);
    std::set<int> rows;
    for (const Value& target : elements[0]["df_list"])
        rows.insert(target["pos_y"].toInt());
    EXPECT_EQ(rows, (std::set<int>{0, 1}));
}
