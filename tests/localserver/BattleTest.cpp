#include "localserver/battle/Battle.h"

#include "game/Connected.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/CardData.h"

using namespace game;
using localserver::Battle;

namespace {

struct Fighting : Connected {
    struct Push {
        int cmd;
        Value fields;
    };
    std::vector<Push> pushes;
    std::string key, rewards;

    Fighting() {
        for (const int cmd : {21, 22, 23, 24, 25, 27, 30})
            SocketManager::registerCallback(992, cmd, {ear.get(), [this, cmd](const Value& fields) {
                                                           pushes.push_back({cmd, fields});
                                                       }});
    }
    void start(int level = 1) {
        enter();
        ask(CardSetCmd::DEST, CardSetCmd::OPEN_CARD);
        key = Battle::start(*server, {.key = "BTMAP",
                                      .attackers = {localserver::fighterOf(player())},
                                      .defenders = {localserver::computer("黄巾", level)},
                                      .reward = [this](localserver::Player&,
                                                       bool won) { rewards += won ? "won" : "lost"; }})
                  ->key();
        EXPECT_TRUE(until([&] { return !pushes.empty(); }));
        ask(BattleCmd::DEST, BattleCmd::LOAD_END);
        pass(0.5);
    }
    long count(int cmd) {
        return std::count_if(pushes.begin(), pushes.end(), [&](const Push& push) { return push.cmd == cmd; });
    }
    const Value& last(int cmd) {
        return std::find_if(pushes.rbegin(), pushes.rend(), [&](const Push& push) { return push.cmd == cmd; })
            ->fields;
    }
    Value hand() {
        for (const Value& status : last(25)["list"])
            if (status["id"].toInt() == player().id)
                return status["ready_list"];
        return {};
    }
    Value play(const Value& card, int column, int row) {
        return ask(BattleCmd::DEST, BattleCmd::SEND_CARD,
                   Value::object({{"a1", player().id},
                                  {"a2", card["tid"]},
                                  {"a3", std::to_string(column)},
                                  {"a4", std::to_string(row)}}));
    }
};

}  // namespace

TEST_F(Fighting, IsPlayedToItsEndInNumberedPushes) {
    start();
    EXPECT_EQ(last(21)["newer_line"].toInt(), 3);
    ASSERT_EQ(last(21)["battle_vo"]["list"].size(), 1u) << "the generals come in together";
    EXPECT_EQ(last(21)["battle_vo"]["list"][0]["ak_list"].size(), 2u);
    EXPECT_EQ(last(21)["count_down"].toInt(), 0) << "nobody waits for a player on his own";
    EXPECT_EQ(last(25)["list"][0]["side"].toInt(), 1);

    EXPECT_EQ(play(hand()[0], 8, 0)["result"].toInt(), 0) << "the other side's columns";
    bool placed = false;
    for (int turn = 0; turn < 45 && count(24) == 0; ++turn) {
        int row = 0;
        for (const Value& card : hand())
            if (card["round"].toInt() == 0 && play(card, 3, row++ % 3)["result"].toInt() == 1)
                placed = true;
        ask(BattleCmd::DEST, BattleCmd::END_ROUND);
        const long lists = count(25);
        for (int i = 0; i < 600 && count(24) == 0 && count(25) < lists + 2; ++i)
            pass(0.1);
    }
    EXPECT_TRUE(placed);
    ASSERT_EQ(count(24), 1);
    EXPECT_EQ(rewards, last(24)["win_side"].toInt() == 1 ? "won" : "lost");
    EXPECT_EQ(player().number("fight_flag"), 0);

    int number = 0;
    for (const Push& push : pushes)
        number += push.cmd != 27 && push.fields["sn_battle"].toInt() == number + 1;
    EXPECT_EQ(number, last(24)["sn_battle"].toInt()) << "no number is missing";
    EXPECT_EQ(play(Value(), 3, 0)["result"].toInt(), 0) << "over is over";
    EXPECT_EQ(ask(BattleCmd::DEST, BattleCmd::COUNT_DOWN, Value::object({{"a2", 1}}))["result"].toInt(), 0)
        << "a countdown that ends late";

    pushes.clear();
    ask(BattleCmd::DEST, BattleCmd::REPORT, Value::object({{"a2", key}}));
    EXPECT_TRUE(until([&] { return count(24) == 1; }));
    EXPECT_EQ(pushes.size(), static_cast<std::size_t>(number)) << "the report shows it again";
}

TEST_F(Fighting, GoesOnAfterTheConnectionWasLost) {
    start();
    play(hand()[0], 3, 1);
    ask(BattleCmd::DEST, BattleCmd::AUTO_FIGHT, Value::object({{"a2", 1}}));
    server->dropConnections();
    EXPECT_TRUE(until([&] { return !connection.isConnected(); }));
    enter();
    EXPECT_GT(player().number("fight_flag"), 0);
    const Value back = ask(BattleCmd::DEST, BattleCmd::RELOAD_INFO);
    EXPECT_GE(back["fightinfo"]["battle_vo"]["list"].size(), 2u);
    EXPECT_EQ(back["fightinfo"]["ak_user"][0]["auto_flag"].toInt(), 1) << "as he left it";
    const int number = back["cardinfo"]["sn_battle"].toInt();
    EXPECT_GE(number, 2);
    pushes.clear();
    ask(BattleCmd::DEST, BattleCmd::END_ROUND);
    pass(2);
    EXPECT_EQ(pushes[1].fields["sn_battle"].toInt(), number + 1);

    ask(BattleCmd::DEST, BattleCmd::SURRENDER);
    EXPECT_TRUE(until([&] { return count(30) == 1; }));
    EXPECT_EQ(last(30)["win_side"].toInt(), 2);
    EXPECT_EQ(rewards, "lost");
    EXPECT_TRUE(ask(BattleCmd::DEST, BattleCmd::RELOAD_INFO)["fightinfo"].isNone());
}

// The battle begins with special settings: for example, the boss has already lost life, and soldiers stand on
// the board.
TEST_F(Fighting, IsFoughtAsItWasOrdered) {
    constexpr int SPEARMAN = 1, ARCHER = 2;
    enter();
    ask(CardSetCmd::DEST, CardSetCmd::OPEN_CARD);
    const auto card = DataManager::getCardByID(SPEARMAN);
    localserver::Fighter self = localserver::fighterOf(player()), boss = localserver::computer("年兽", 1);
    self.deck = {SPEARMAN, ARCHER, SPEARMAN, ARCHER, SPEARMAN, ARCHER};
    self.isStacked = true;
    self.soldiers = {{SPEARMAN, 2, 1}};
    self.bonus = {.attack = 3, .life = 7, .attackPercent = 50};
    boss.hp = 1000;
    boss.life = 400;
    boss.deck.clear();
    boss.soldiers = {{ARCHER, 3, 0}};
    std::vector<int> played;
    localserver::BattleOutcome outcome;
    Battle::start(*server, {.key = "BTBOSS",
                            .attackers = {self},
                            .defenders = {boss},
                            .first = 2,
                            .lastRound = 6,
                            .lasting = 1,
                            .played =
                                [&](Battle& battle, localserver::Player& player, int id) {
                                    played.push_back(id);
                                    battle.endRound(player);
                                },
                            .decided = [&](const localserver::BattleOutcome& end) { outcome = end; }});
    EXPECT_TRUE(until([&] { return !pushes.empty(); }));
    const Value opening = last(21);
    EXPECT_EQ(opening["df_user"][0]["hp"].toInt(), 400);
    EXPECT_EQ(opening["df_user"][0]["max_hp"].toInt(), 1000);
    std::map<int, Value> standing;
    for (const Value& one : opening["battle_vo"]["list"][0]["ak_list"])
        if (one["card_type"].toInt() == CardType::SOLDIER)
            standing[one["pos_x"].toInt()] = one;
    ASSERT_EQ(standing.size(), 2u);
    EXPECT_EQ(standing[2]["hp"].toInt(), card->hp + 7);
    EXPECT_EQ(standing[2]["ak_demage"].toInt(), card->damage * 3 / 2 + 3);
    EXPECT_EQ(standing[6]["id"].toInt(), ARCHER);

    const auto awaitTurn = [&](long lists) {
        for (int i = 0; i < 600 && count(24) == 0 && count(25) <= lists; ++i)
            pass(0.1);
    };
    ask(BattleCmd::DEST, BattleCmd::LOAD_END);
    awaitTurn(0);
    ASSERT_EQ(count(25), 1);
    EXPECT_EQ(last(25)["list"][0]["side"].toInt(), 2) << "the boss begins";
    awaitTurn(1);
    int place = 0;
    for (const Value& held : hand())
        EXPECT_EQ(held["id"].toInt(), place++ % 2 ? ARCHER : SPEARMAN) << "as the deck names them";
    while (count(24) == 0) {
        const long lists = count(25);
        for (const Value& held : hand())
            if (held["round"].toInt() == 0 && play(held, 1, 2)["result"].toInt() == 1) {
                EXPECT_EQ(play(held, 1, 0)["msg"].toText(), "现在不是您的回合") << "one card ended it";
                break;
            }
        ask(BattleCmd::DEST, BattleCmd::END_ROUND);
        awaitTurn(lists + 1);
    }
    EXPECT_FALSE(played.empty());
    EXPECT_EQ(outcome.winner, 1) << "he has lasted";
    EXPECT_EQ(outcome.damage, 400 - outcome.life[boss.id]);
}

// The player is in one battle, while the server defends him in another. His client must not notice the second
// battle.
TEST_F(Fighting, AnAbsentPlayerFightsUnderHisOwnId) {
    start();
    const Battle* own = Battle::of(player());
    const localserver::Fighter guard = localserver::absent(localserver::fighterOf(player()));
    int winner = 0;
    const Ref<Battle> raid = Battle::start(
        *server, {.key = "BTMAP",
                  .attackers = {localserver::computer("黄巾", 1)},
                  .defenders = {guard},
                  .decided = [&](const localserver::BattleOutcome& end) { winner = end.winner; }});
    EXPECT_EQ(Battle::of(player()), own);
    EXPECT_TRUE(raid->players().empty());
    raid->decide(2);
    EXPECT_EQ(winner, 2);
    EXPECT_EQ(count(24), 0);
    EXPECT_EQ(localserver::latestReportOf(player()), raid->key());
}

TEST_F(Fighting, TheGalleryShowsEveryAction) {
    enter();
    ask(BattleCmd::DEST, BattleCmd::REPORT, Value::object({{"a2", "gallery"}}));
    EXPECT_TRUE(until([&] { return count(24) == 1; }));
    std::set<int> shown;
    for (const Push& push : pushes)
        for (const Value& element : push.fields["list"])
            for (const char* list : {"ak_list", "df_list"})
                for (const Value& entry : element[list])
                    shown.insert(entry["action"].toInt());
    EXPECT_EQ(shown, (std::set<int>{0,  1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 12, 13, 14, 19, 20,
                                    21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 99}));
}

TEST_F(Fighting, ASpellOfThreeByThreeHitsWhatItsFrameShows) {
    constexpr int FLOOD = 11051, SPEARMAN = 1;
    localserver::Fight fight({{.id = 1, .name = "甲", .deck = {FLOOD}}},
                             {{.id = 2, .name = "乙", .deck = {SPEARMAN, SPEARMAN, SPEARMAN}}}, 3, 1);
    std::string refusal;
    const Value hand = fight.status(2, 1, 1)["ready_list"];
    for (int row = 0; row < 3; ++row)
        fight.play(2, hand[row]["tid"].toInt(), 6, row, refusal);
    for (int turn = 0; turn < 5; ++turn)
        fight.beginTurn(1);
    const Value shown = fight.play(1, fight.status(1, 1, 1)["ready_list"][0]["tid"].toInt(), 7, 0, refusal);
    std::set<int> rows;
    for (const Value& target : shown[0]["df_list"])
        rows.insert(target["pos_y"].toInt());
    EXPECT_EQ(rows, (std::set<int>{0, 1}));
}
