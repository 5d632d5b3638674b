// The long adventures. The tests send the requests of a player who wins every fight, from the first to the
// last.
#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/common/ItemData.h"
#include "game/records/tower/TowerRewardData.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Bag.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace game;

namespace {

// Every test here starts with a signed-in player whose level and gold are set directly, so no
// fight or request is spent on earning them.
struct Adventurer : ConnectedTest {
    Adventurer() {
        enter();
        player().set("level", 60);
        player().set("gold", 5000);
    }
    // Asks the server for a fight and then decides it at once for side 1, the player's side. The
    // reply of 1 only says that the fight has begun. ASSERT_EQ leaves only this helper, so after a
    // refusal endNow() is not called on a missing battle, but the calling test goes on.
    void winFight(Command command, const char* field, int value) {
        ASSERT_EQ(sendRequest(command, Value::object({{field, value}}))["result"].toInt(), 1) << value;
        localserver::Battle::of(player())->endNow(1);
    }
};

}  // namespace

TEST_F(Adventurer, ClimbsTheTowerToItsTop) {
    using Cmd = TowerCmd;
    // The floors are asked for in ascending order. Each request must be accepted, so each victory
    // has to open the next floor.
    for (int floor = 1; floor <= 50; ++floor)
        winFight(Cmd::FIGHT_TOWER_NPC, "floor_id", floor);
    const Value towerInfo = sendRequest(Cmd::OPEN_BABELTOWER)["babelTowerInfoVO"];
    EXPECT_EQ(towerInfo["is_top"].toInt(), 1);
    EXPECT_EQ(towerInfo["challenge_ticket"].toInt(), 2) << "a victory must not cost a ticket";
    // The last floor has been won, so a further request for it must be refused.
    EXPECT_EQ(sendRequest(Cmd::FIGHT_TOWER_NPC, Value::object({{"floor_id", 50}}))["result"].toInt(), 0);
}

TEST_F(Adventurer, GetsAllThreeAnnouncedRewardsFromEveryBossOfTheTower) {
    // Each group of rewards belongs to the fifth floor of its block: group 3 is tested on floor
    // 15.
    for (const auto& [group, announced] : DataManager::towerRewardMap) {
        // Writing the tower's record directly puts the player in front of the boss without the
        // fights on the floors below.
        player().own("tower").set("current_floor", group * 5);
        player().own("tower").set("current_enemy_id", 205003);
        // The reward table gives the item only by its name, but the bag counts by id, so the id is
        // looked up by name.
        const auto item = std::ranges::find(DataManager::itemMap, announced->thirdTxt,
                                            [](const auto& entry) { return entry.second->item_name; });
        ASSERT_NE(item, DataManager::itemMap.end()) << announced->thirdTxt;
        // The same player collects the rewards of all groups, so each amount is compared with its
        // state just before the fight.
        const int medals = player().number("medal"), silver = player().number("silver"),
                  items = player().itemCount(item->first);
        winFight(TowerCmd::FIGHT_TOWER_NPC, "floor_id", group * 5);
        EXPECT_EQ(player().number("medal") - medals, Value(announced->firstTxt).toInt()) << group;
        EXPECT_EQ(player().number("silver") - silver, Value(announced->secondTxt).toInt()) << group;
        EXPECT_EQ(player().itemCount(item->first) - items, 1) << group;
    }
}

TEST_F(Adventurer, GetsAPieceOfEquipmentForTheFirstVictoryInEachDungeon) {
    player().set("bag_num", 80);
    const localserver::Bag bag(player());
    for (const auto& [id, dungeon] : DataManager::copyMap) {
        const std::size_t itemCount = bag.entries().size();
        // Two victories may add only one entry: a bag with 12 entries must have 13 afterwards, not
        // 14.
        for (int victory = 0; victory < 2; ++victory)
            localserver::rewardDungeon(*server, player(), id, false);
        EXPECT_EQ(bag.entries().size(), itemCount + 1) << id;
    }
}

TEST_F(Adventurer, WinsAllAreasOfTheSkyCityInOneDay) {
    using Cmd = SkyCityCmd;
    for (int area = 1001; area <= 1021; ++area) {
        // The ids of the fights come from this reply, so the area has to be opened before its
        // fights can be started.
        const Value areaInfo = sendRequest(Cmd::OPEN_FORCEINFO, {{"force_id", area}});
        ASSERT_EQ(areaInfo["force_list"].size(), 3) << area;
        for (const Value& floor : areaInfo["force_list"])
            winFight(Cmd::OPEN_FIGHT, "id", floor["id"].toInt());
    }
    // Opens the area and then asks for the sweep. It returns the result of the second request, 1
    // if the sweep was allowed.
    const auto sweep = [&](int area) {
        sendRequest(Cmd::OPEN_FORCEINFO, {{"force_id", area}});
        return sendRequest(Cmd::RAIDS_PROC, {{"force_id", area}})["result"].toInt();
    };
    EXPECT_EQ(sweep(1021), 0) << "the player must have used all entries of this day";
    // Only the server's clock moves on by a day. The same sweep that was refused above must then
    // succeed.
    server->switches.clockShiftSeconds += 24 * 60 * 60;
    EXPECT_EQ(sweep(1021), 1);
}

TEST_F(Adventurer, GetsAsMuchForASweepOfTheSkyCityAsForItsFights) {
    using Cmd = SkyCityCmd;
    // Expresses silver and items as one sum, so that rewards of different kinds can be compared:
    // 100 silver and two items that sell for 50 each make 200.
    const auto wealth = [this] {
        int silver = player().number("silver");
        for (const auto& [id, item] : DataManager::itemMap)
            silver += player().itemCount(id) * item->sell_price;
        return silver;
    };
    for (const int area : {1001, 1021}) {
        // Makes this area the next one to win, without the fights before it: for area 1021, the
        // last passed area is 1020.
        player().own("skyCity").set("passed", area - 1);
        const auto enterArea = [&] { return sendRequest(Cmd::OPEN_FORCEINFO, {{"force_id", area}}); };
        const int wealthAtFirst = wealth();
        for (const Value& floor : enterArea()["force_list"])
            winFight(Cmd::OPEN_FIGHT, "id", floor["id"].toInt());
        const int wealthAfterFights = wealth();
        enterArea();
        sendRequest(Cmd::RAIDS_PROC, {{"force_id", area}});
        // A sweep may give more than the fights but not less. If the fights raised the wealth from
        // 1000 to 1600, the sweep has to add at least 600.
        EXPECT_GE(wealth() - wealthAfterFights, wealthAfterFights - wealthAtFirst) << area;
    }
}

TEST_F(Adventurer, WinsAllFightsOfTheDeathGame) {
    using Cmd = DeathGameCmd;
    for (int step = 1; step <= 15; ++step)
        winFight(Cmd::START_FIGHT, "step_id", step);
    // After the fifteenth victory the round stays at step 15 and does not move on to a step 16.
    const Value round = sendRequest(Cmd::MAIN_INFO);
    EXPECT_EQ(round["user_status"].toInt(), 2);
    EXPECT_EQ(round["cur_step"].toInt(), 15);
}
