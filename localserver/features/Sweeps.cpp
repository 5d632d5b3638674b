// Sweeps: a player who has won a mission can get its rewards again without a battle. A sweep costs stamina
// and takes some time. For gold it ends at once.
#include "game/net/cmd/MapCmd.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Stages.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using Cmd = game::MapCmd;
using game::Sweep;

namespace {

/// Returns the mission that the player is sweeping, or 0 if there is none.
int sweptStage(Player& player) {
    return player.own("sweep")["stage"].toInt();
}

Value refusalFor(Player& player, int stage) {
    if (player.number("level") < Sweep::LEVEL)
        return refused(std::to_string(Sweep::LEVEL) + "级后开放");
    if (!stageOf(stage) || !isBeaten(player, stage))
        return refused("通关后才能扫荡");
    return Battle::refusalFor(player);
}

/// Returns the silver that the player's VIP level adds to each sweep.
int extraSilver(Player& player, int stage) {
    return yieldOf(player, stage)["silver"].toInt() * privilege(player, &game::VipData::fight_perflop) / 100;
}

// Returns the state of the player's sweep and the reward of one sweep. If the player is already sweeping a
// mission, the reply is about that mission instead of the requested one.
Value look(const Server& server, Player& player, int stage) {
    if (sweptStage(player))
        stage = sweptStage(player);
    else if (const Value refusal = refusalFor(player, stage); !refusal.isNone())
        return refusal;
    const Value yield = yieldOf(player, stage);
    addTo(yield, "silver", extraSilver(player, stage));
    return done({{"coldmop", sweepState(server, player)}, {"quickRewardListVO", yield}});
}

Value start(const Server& server, Player& player, int stage, int count) {
    if (sweptStage(player))
        return result(0, "上一次扫荡还没有结束");
    if (count < 1 || count > Sweep::MOST)
        return result(0, "扫荡次数不对");
    if (const Value refusal = refusalFor(player, stage); !refusal.isNone())
        return refusal["actionResult"];
    if (const Value refusal = payStamina(player, count * game::Stamina::A_FIGHT); !refusal.isNone())
        return refusal;
    Value sweep = player.own("sweep");
    sweep.set("stage", stage);
    sweep.set("num", count);
    sweep.set("end", secondsNow(server) + count * Sweep::SECONDS);
    return result(1);
}

// Ends the sweep and gives its rewards. If `endsEarly` is true, the player pays gold for the remaining time.
Value collect(const Server& server, Player& player, bool pays) {
    if (!sweptStage(player))
        return result(0, "没有进行中的扫荡");
    // The client's countdown begins when the player taps the button, so it ends a moment before ours.
    constexpr int LEEWAY = 2;
    const Value state = sweepState(server, player);
    if (!pays && state["coldtime"].toInt() > LEEWAY)
        return result(0, "扫荡还没有完成");
    if (pays && !player.spend("gold", state["need_gold"].toInt()))
        return result(0, tooLittle("gold"));
    Value sweep = player.own("sweep");
    giveYield(player, sweptStage(player), sweep["num"].toInt());
    player.add("silver", extraSilver(player, sweptStage(player)) * sweep["num"].toInt());
    for (const char* field : {"stage", "num", "end"})
        sweep.remove(field);
    return result(1);
}

}  // namespace

void sweeps(Server& server) {
    server.on(Cmd::DEST, Cmd::PRE_FAST_BATTLE, [&](Player& player, const Value& request) {
        return look(server, player, request["hero_order_id"].toInt());
    });
    server.on(Cmd::DEST, Cmd::FAST_BATTLE, [&](Player& player, const Value& request) {
        return start(server, player, request["hero_order_id"].toInt(), request["num"].toInt());
    });
    server.on(Cmd::DEST, Cmd::GET_FAST_BATTLE_REWARD,
              [&](Player& player) { return collect(server, player, false); });
    server.on(Cmd::DEST, Cmd::FINISH_GET_REWARD,
              [&](Player& player) { return collect(server, player, true); });
}

}  // namespace localserver
