/*
 * Plays a whole battle in one loop, with the sides taking turns, and returns the winning side. If
 * there is a report, each event is also stored as a numbered push, in the order in which it
 * happens.
 */
#include "localserver/battle/Unwatched.h"

#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int SECONDS_A_TURN = 6;

Value listOf(Value elements) {
    return Value::object({{"list", std::move(elements)}});
}

}  // namespace

SideNumber fightUnwatched(const Fighter& attacker, const Fighter& defender, unsigned seed,
                          const std::string& key, Report* report) {
    const BattlePlan usual{};
    // Seeds 0 and 1 become 1 and 7920. The arithmetic is unsigned, so large seeds wrap around.
    Fight fight({attacker}, {defender}, usual.rows, seed * 7919 + 1);
    const auto note = [report](int cmd, Value fields) {
        if (!report)
            return;
        // Numbers start at 1 in an empty report.
        fields.set("sn_battle", report->size() + 1);
        report->emplace_back(cmd, std::move(fields));
    };
    Value opening = Value::object(
        {{"key", key}, {"battle_vo", listOf(fight.entrance())}, {"dead_round", usual.lastRound * 2 / 3}});
    fight.describe(opening);
    note(Push::BATTLE_INIT, opening);

    Value blows = Value::array();
    int turn = 0;
    while (!fight.winner() && turn < usual.lastRound) {
        // Turn 0 belongs to side 1, the attacker. Afterwards `turn` counts the current turn from
        // 1.
        const SideNumber side = 1 + turn++ % 2;
        fight.beginTurn(side);
        // Checked here as well as in note(), so that the statuses aren't built for nothing.
        if (report)
            note(Push::BATTLE_LIST,
                 Value::object({{"battle", listOf(blows)}, {"list", fight.statuses(side, turn)}}));
        // playAlone() runs even without a report, because it is part of the fight.
        if (const Value played = fight.playAlone(side == 1 ? attacker.id : defender.id); !played.isEmpty())
            note(Push::BATTLE_ACTION, listOf(played));
        // These blows are reported with the next BATTLE_LIST, so the last ones need the extra list
        // after the loop.
        blows = fight.act(side);
    }
    const SideNumber winner = fight.winner() ? fight.winner() : fight.stronger();
    // A round is one turn of each side, rounded up: 5 turns make 3 rounds.
    const int rounds = (turn + 1) / 2;
    note(Push::BATTLE_LIST, Value::object({{"battle", listOf(blows)}, {"list", Value::array()}}));
    note(Push::BATTLE_FINISH, Value::object({{"win_side", winner},
                                             {"ak_round", rounds},
                                             {"df_round", rounds},
                                             {"fight_time", turn * SECONDS_A_TURN}}));
    return winner;
}

}  // namespace localserver
