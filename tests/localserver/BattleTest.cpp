#include "localserver/battle/Battle.h"

#include "game/Connected.h"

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
        ask(4, 1);
        key = Battle::start(*server, {.key = "BTMAP",
                                      .attackers = {localserver::fighterOf(player())},
                                      .defenders = {localserver::computer("黄巾", level)},
                                      .reward = [this](localserver::Player&,
                                                       bool won) { rewards += won ? "won" : "lost"; }})
                  ->key();
        until([&] { return !pushes.empty(); });
        ask(2, 16);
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
        return ask(2, 3,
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
    EXPECT_EQ(last(21)["battle_vo"]["list"].size(), 2u);
    EXPECT_EQ(last(25)["list"][0]["side"].toInt(), 1);

    EXPECT_EQ(play(hand()[0], 8, 0)["result"].toInt(), 0) << "the other side's columns";
    bool placed = false;
    for (int turn = 0; turn < 45 && count(24) == 0; ++turn) {
        int row = 0;
        for (const Value& card : hand())
            if (card["round"].toInt() == 0 && play(card, 3, row++ % 3)["result"].toInt() == 1)
                placed = true;
        ask(2, 4);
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
    EXPECT_EQ(ask(2, 9, Value::object({{"a2", 1}}))["result"].toInt(), 0) << "a countdown that ends late";

    pushes.clear();
    ask(2, 13, Value::object({{"a2", key}}));
    until([&] { return count(24) == 1; });
    EXPECT_EQ(pushes.size(), static_cast<std::size_t>(number)) << "the report shows it again";
}

TEST_F(Fighting, GoesOnAfterTheConnectionWasLost) {
    start();
    play(hand()[0], 3, 1);
    server->dropConnections();
    until([&] { return !connection.isConnected(); });
    enter();
    EXPECT_GT(player().number("fight_flag"), 0);
    const Value back = ask(2, 17);
    EXPECT_GE(back["fightinfo"]["battle_vo"]["list"].size(), 2u);
    const int number = back["cardinfo"]["sn_battle"].toInt();
    EXPECT_GE(number, 2);
    pushes.clear();
    ask(2, 4);
    pass(2);
    EXPECT_EQ(pushes[1].fields["sn_battle"].toInt(), number + 1);

    ask(2, 8);
    until([&] { return count(30) == 1; });
    EXPECT_EQ(last(30)["win_side"].toInt(), 2);
    EXPECT_EQ(rewards, "lost");
    EXPECT_TRUE(ask(2, 17)["fightinfo"].isNone());
}

TEST_F(Fighting, TheGalleryShowsEveryAction) {
    enter();
    ask(2, 13, Value::object({{"a2", "gallery"}}));
    until([&] { return count(24) == 1; });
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
