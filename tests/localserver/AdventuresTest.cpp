// The long adventures. The tests send the requests of a player who wins every fight, from the first to the
// last.
#include "game/Connected.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/net/cmd/TowerCmd.h"
#include "localserver/battle/Battle.h"

using namespace game;

namespace {

struct Adventurer : Connected {
    Adventurer() {
        enter();
        player().set("level", 60);
        player().set("gold", 5000);
    }
    void win(int dest, int cmd, const char* field, int what) {
        ASSERT_EQ(ask(dest, cmd, Value::object({{field, what}}))["result"].toInt(), 1) << what;
        localserver::Battle::of(player())->decide(1);
    }
};

}  // namespace

TEST_F(Adventurer, ClimbsTheTowerToItsTop) {
    using Cmd = TowerCmd;
    for (int floor = 1; floor <= 50; ++floor)
        win(Cmd::DEST, Cmd::FIGHT_TOWER_NPC, "floor_id", floor);
    const Value climb = ask(Cmd::DEST, Cmd::OPEN_BABELTOWER)["babelTowerInfoVO"];
    EXPECT_EQ(climb["is_top"].toInt(), 1);
    EXPECT_EQ(climb["challenge_ticket"].toInt(), 2) << "who wins goes on for nothing";
    EXPECT_EQ(ask(Cmd::DEST, Cmd::FIGHT_TOWER_NPC, Value::object({{"floor_id", 50}}))["result"].toInt(), 0);
}

TEST_F(Adventurer, SeesAllStagesOfTheSkyCityInOneDay) {
    using Cmd = SkyCityCmd;
    for (int stage = 1001; stage <= 1021; ++stage) {
        const Value inside = ask(Cmd::DEST, Cmd::OPEN_FORCEINFO, Value::object({{"force_id", stage}}));
        ASSERT_EQ(inside["force_list"].size(), 3) << stage;
        for (const Value& level : inside["force_list"])
            win(Cmd::DEST, Cmd::OPEN_FIGHT, "id", level["id"].toInt());
    }
    const auto sweep = [&](int stage) {
        ask(Cmd::DEST, Cmd::OPEN_FORCEINFO, Value::object({{"force_id", stage}}));
        return ask(Cmd::DEST, Cmd::RAIDS_PROC, Value::object({{"force_id", stage}}))["result"].toInt();
    };
    EXPECT_EQ(sweep(1021), 0) << "no entry is left";
    server->switches.clockShift += 24 * 60 * 60;
    EXPECT_EQ(sweep(1021), 1);
}

TEST_F(Adventurer, OutlivesTheDeathGame) {
    using Cmd = DeathGameCmd;
    for (int step = 1; step <= 15; ++step)
        win(Cmd::DEST, Cmd::START_FIGHT, "step_id", step);
    const Value round = ask(Cmd::DEST, Cmd::MAIN_INFO);
    EXPECT_EQ(round["user_status"].toInt(), 2);
    EXPECT_EQ(round["cur_step"].toInt(), 15);
}
