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

Value refusalToSweep(Player& player, int mission) {
    if (player.number("level") < SweepRules::MIN_PLAYER_LEVEL)
        return refusalReply(std::to_string(SweepRules::MIN_PLAYER_LEVEL) + "级后开放");
    if (!missionById(mission) || !hasWonMission(player, mission))
        return refusalReply("通关后才能扫荡");
    return Battle::refusalFor(player);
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
    else if (const Value refusal = refusalToSweep(player, mission); !refusal.isNone())
        return refusal;
    const Value reward = repeatedReward(player, mission);
    addToField(reward, "silver", extraSilver(player, mission));
    return successReply({{"coldmop", sweepState(server, player)}, {"quickRewardListVO", reward}});
}

Value startSweep(const Server& server, Player& player, int mission, int sweepCount) {
    if (sweptMission(player))
        return result(0, "上一次扫荡还没有结束");
    if (sweepCount < 1 || sweepCount > SweepRules::MAX_SWEEPS)
        return result(0, "扫荡次数不对");
    if (const Value refusal = refusalToSweep(player, mission); !refusal.isNone())
        return refusal["actionResult"];
    if (const Value refusal = payStamina(player, sweepCount * game::StaminaRules::PER_FIGHT);
        !refusal.isNone())
        return refusal;
    Value sweep = player.own("sweep");
    sweep.set("stage", mission);
    sweep.set("num", sweepCount);
    sweep.set("end", secondsNow(server) + sweepCount * SweepRules::SECONDS_PER_SWEEP);
    return result(1);
}

// Ends the sweep and gives its rewards. If `endsEarly` is true, the player pays gold for the remaining time.
Value finishSweep(const Server& server, Player& player, bool endsEarly) {
    if (!sweptMission(player))
        return result(0, "没有进行中的扫荡");
    // The client's countdown begins when the player taps the button, so it ends a moment before the server's.
    constexpr int LEEWAY_SECONDS = 2;
    const Value state = sweepState(server, player);
    if (!endsEarly && state["coldtime"].toInt() > LEEWAY_SECONDS)
        return result(0, "扫荡还没有完成");
    if (endsEarly && !player.spend("gold", state["need_gold"].toInt()))
        return result(0, notEnough("gold"));
    Value sweep = player.own("sweep");
    giveRepeatedReward(player, sweptMission(player), sweep["num"].toInt());
    player.add("silver", extraSilver(player, sweptMission(player)) * sweep["num"].toInt());
    for (const char* field : {"stage", "num", "end"})
        sweep.remove(field);
    return result(1);
}

}  // namespace

void sweeps(Server& server) {
    server.on(MapCmd::DEST, MapCmd::PRE_FAST_BATTLE, [&](Player& player, const Value& request) {
        return sweepReply(server, player, request["hero_order_id"].toInt());
    });
    server.on(MapCmd::DEST, MapCmd::FAST_BATTLE, [&](Player& player, const Value& request) {
        return startSweep(server, player, request["hero_order_id"].toInt(), request["num"].toInt());
    });
    server.on(MapCmd::DEST, MapCmd::GET_FAST_BATTLE_REWARD,
              [&](Player& player) { return finishSweep(server, player, false); });
    server.on(MapCmd::DEST, MapCmd::FINISH_GET_REWARD,
              [&](Player& player) { return finishSweep(server, player, true); });
}

}  // namespace localserver
