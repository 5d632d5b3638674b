#include "localserver/battle/AutomaticFight.h"

#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int SECONDS_PER_TURN = 6;

Value listOf(Value elements) {
    return Value::object({{"list", std::move(elements)}});
}

}  // namespace

SideNumber runAutomaticFight(const Fighter& attacker, const Fighter& defender, unsigned seed,
                             const std::string& key, Report* report) {
    const BattlePlan defaults{};
    Fight fight({attacker}, {defender}, defaults.rows, seed * 7919 + 1);
    const auto addToReport = [report](int cmd, Value fields) {
        if (!report)
            return;
        fields.set("sn_battle", report->size() + 1);
        report->emplace_back(cmd, std::move(fields));
    };
    Value opening = Value::object({{"key", key},
                                   {"battle_vo", listOf(fight.entranceElements())},
                                   {"dead_round", defaults.maxTurns * 2 / 3}});
    fight.addOpeningFields(opening);
    addToReport(Push::BATTLE_INIT, opening);

    Value lastBlows = Value::array();
    int turn = 0;
    while (!fight.winner() && turn < defaults.maxTurns) {
        const SideNumber side = 1 + turn++ % 2;
        fight.beginTurn(side);
        if (report)
            addToReport(Push::BATTLE_LIST, Value::object({{"battle", listOf(lastBlows)},
                                                          {"list", fight.cardStatuses(side, turn)}}));
        if (const Value played = fight.playAutomatically(side == 1 ? attacker.id : defender.id);
            !played.isEmpty())
            addToReport(Push::BATTLE_ACTION, listOf(played));
        lastBlows = fight.letUnitsAct(side);
    }
    const SideNumber winner = fight.winner() ? fight.winner() : fight.lessHurtSide();
    const int rounds = (turn + 1) / 2;
    addToReport(Push::BATTLE_LIST, Value::object({{"battle", listOf(lastBlows)}, {"list", Value::array()}}));
    addToReport(Push::BATTLE_FINISH, Value::object({{"win_side", winner},
                                                    {"ak_round", rounds},
                                                    {"df_round", rounds},
                                                    {"fight_time", turn * SECONDS_PER_TURN}}));
    return winner;
}

}  // namespace localserver
