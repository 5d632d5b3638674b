// The long adventures. The tests send the requests of a player who wins every fight, from the first to the
// last.
#include "game/ConnectedTest.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/net/cmd/TowerCmd.h"
#include "localserver/battle/Battle.h"

using namespace game;

namespace {

struct Adventurer : ConnectedTest {
    Adventurer() {
        enter();
        player().set("level", 60);
        player().set("gold", 5000);
    }
    void winFight(int dest, int cmd, const char* field, int value) {
        ASSERT_EQ(sendRequest(dest, cmd, Value::object({{field, value}}))["result"].toInt(), 1) << value;
        localserver::Battle::of(player())->endNow(1);
    }
};

}  // namespace

TEST_F(Adventurer, ClimbsTheTowerToItsTop) {
    using Cmd = TowerCmd;
    for (int floor = 1; floor <= 50; ++floor)
        winFight(Cmd::DEST, Cmd::FIGHT_TOWER_NPC, "floor_id", floor);
    const Value towerInfo = sendRequest(Cmd::DEST, Cmd::OPEN_BABELTOWER)["babelTowerInfoVO"];
    EXPECT_EQ(towerInfo["is_top"].toInt(), 1);
    EXPECT_EQ(towerInfo["challenge_ticket"].toInt(), 2) << "a victory must not cost a ticket";
    EXPECT_EQ(
        sendRequest(Cmd::DEST, Cmd::FIGHT_TOWER_NPC, Value::object({{"floor_id", 50}}))["result"].toInt(), 0);
}

TEST_F(Adventurer, WinsAllAreasOfTheSkyCityInOneDay) {
    using Cmd = SkyCityCmd;
    for (int area = 1001; area <= 1021; ++area) {
        const Value areaInfo =
            sendRequest(Cmd::DEST, Cmd::OPEN_FORCEINFO, Value::object({{"force_id", area}}));
        ASSERT_EQ(areaInfo["force_list"].size(), 3) << area;
        for (const Value& floor : areaInfo["force_list"])
            winFight(Cmd::DEST, Cmd::OPEN_FIGHT, "id", floor["id"].toInt());
    }
    const auto sweep = [&](int area) {
        sendRequest(Cmd::DEST, Cmd::OPEN_FORCEINFO, Value::object({{"force_id", area}}));
        return sendRequest(Cmd::DEST, Cmd::RAIDS_PROC, Value::object({{"force_id", area}}))["result"].toInt();
    };
    EXPECT_EQ(sweep(1021), 0) << "the player must have used all entries of this day";
    server->switches.clockShiftSeconds += 24 * 60 * 60;
    EXPECT_EQ(sweep(1021), 1);
}

TEST_F(Adventurer, WinsAllFightsOfTheDeathGame) {
    using Cmd = DeathGameCmd;
    for (int step = 1; step <= 15; ++step)
        winFight(Cmd::DEST, Cmd::START_FIGHT, "step_id", step);
    const Value round = sendRequest(Cmd::DEST, Cmd::MAIN_INFO);
    EXPECT_EQ(round["user_status"].toInt(), 2);
    EXPECT_EQ(round["cur_step"].toInt(), 15);
}
