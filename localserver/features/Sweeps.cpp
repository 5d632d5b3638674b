// Sweeps: a player who has won a mission can get its rewards again without a battle. A sweep costs stamina
// and takes some time. For gold it ends at once.
#include "game/net/cmd/MapCmd.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Missions.h"
#include "localserver/player/Privileges.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::MapCmd;
using game::SweepRules;

namespace {

/// Returns the mission that the player is sweeping, or 0 if there is none.
int sweptMission(Player& player) {
    return player.own("sweep")["stage"].toInt();
}

void refuseUnlessSweepable(Player& player, int mission) {
    refuseIf(player.number("level") < SweepRules::MIN_PLAYER_LEVEL,
             std::to_string(SweepRules::MIN_PLAYER_LEVEL) + "级后开放");
    refuseIf(!missionById(mission) || !hasWonMission(player, mission), "通关后才能扫荡");
    Battle::refuseUnlessReady(player);
}

/// Returns the silver that the player's VIP level adds to each sweep.
int extraSilver(Player& player, int mission) {
    return repeatedReward(player, mission)["silver"].toInt() *
           privilege(player, &game::VipData::fight_perflop) / 100;
}

// Returns the state of the player's sweep and the reward of one sweep. If the player is already sweeping a
// mission, the reply is about that mission instead of the requested one.
Value sweepReply(const Server& server, Player& player, int mission) {
    if (sweptMission(player))
        mission = sweptMission(player);
    else
        refuseUnlessSweepable(player, mission);
    const Value reward = repeatedReward(player, mission);
    addToField(reward, "silver", extraSilver(player, mission));
    return successReply({{"coldmop", sweepState(server, player)}, {"quickRewardListVO", reward}});
}

void startSweep(const Server& server, Player& player, int mission, int sweepCount) {
    refuseIf(sweptMission(player), "上一次扫荡还没有结束");
    refuseIf(sweepCount < 1 || sweepCount > SweepRules::MAX_SWEEPS, "扫荡次数不对");
    refuseUnlessSweepable(player, mission);
    payStamina(player, sweepCount * game::StaminaRules::PER_FIGHT);
    Value sweep = player.own("sweep");
    sweep.set("stage", mission);
    sweep.set("num", sweepCount);
    sweep.set("end", secondsNow(server) + sweepCount * SweepRules::SECONDS_PER_SWEEP);
}

// Ends the sweep and gives its rewards. If `endsEarly` is true, the player pays gold for the remaining time.
void finishSweep(const Server& server, Player& player, bool endsEarly) {
    refuseIf(!sweptMission(player), "没有进行中的扫荡");
    // The client's countdown begins when the player taps the button, so it ends a moment before the server's.
    constexpr int LEEWAY_SECONDS = 2;
    const Value state = sweepState(server, player);
    refuseIf(!endsEarly && state["coldtime"].toInt() > LEEWAY_SECONDS, "扫荡还没有完成");
    if (endsEarly)
        player.pay("gold", state["need_gold"].toInt());
    Value sweep = player.own("sweep");
    giveRepeatedReward(player, sweptMission(player), sweep["num"].toInt());
    player.add("silver", extraSilver(player, sweptMission(player)) * sweep["num"].toInt());
    for (const char* field : {"stage", "num", "end"})
        sweep.remove(field);
}

}  // namespace

void sweeps(Server& server) {
    server.on(MapCmd::PRE_FAST_BATTLE, sweepReply, "hero_order_id");
    server.on(MapCmd::FAST_BATTLE, startSweep, "hero_order_id", "num");
    server.on(MapCmd::GET_FAST_BATTLE_REWARD,
              [&](Player& player) { return finishSweep(server, player, false); });
    server.on(MapCmd::FINISH_GET_REWARD, [&](Player& player) { return finishSweep(server, player, true); });
}

}  // namespace localserver
