/*
 * Plays a battle in a single loop, with the sides taking alternate turns until one wins or the
 * default turn limit is reached. With a report, it also records the pushes that a live battle
 * would send, in the same order.
 */
#include "localserver/battle/AutomaticFight.h"

#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int SECONDS_PER_TURN = 6;

}  // namespace

SideNumber runAutomaticFight(const Fighter& attacker, const Fighter& defender, unsigned seed,
                             const std::string& key, Report* report) {
    const BattlePlan defaults{};
    // Seed 0 becomes 1 and seed 1 becomes 7920; large seeds wrap around, as unsigned numbers do.
    Fight fight({attacker}, {defender}, defaults.rows, seed * 7919 + 1);
    if (report) {
        Value opening = {{"key", key},
                         {"battle_vo", {{"list", fight.entranceElements()}}},
                         {"dead_round", defaults.maxTurns * 2 / 3}};
        fight.addOpeningFields(opening);
        addNumbered(*report, Push::BATTLE_INIT, opening);
    }
    Value lastSteps = Value::array();
    int turn = 0;
    while (!fight.winner() && turn < defaults.maxTurns) {
        // Uses the old value of `turn`, so side 1 begins, and the turn number reported below
        // starts at 1.
        const SideNumber side = 1 + turn++ % 2;
        fight.beginTurn(side);
        if (report)
            addNumbered(*report, Push::BATTLE_LIST, fight.turnFields(lastSteps, side, turn));
        // The cards must be played even without a report, or the result would depend on whether
        // one is wanted.
        const Value played = fight.playAutomatically(side == 1 ? attacker.id : defender.id);
        if (report && !played.isEmpty())
            addNumbered(*report, Push::BATTLE_ACTION, {{"list", played}});
        lastSteps = fight.letUnitsAct(side);
    }
    const SideNumber winner = fight.winner() ? fight.winner() : fight.lessHurtSide();
    if (report) {
        // Each list shows the blows of the turn before, so the last turn needs this extra one.
        addNumbered(*report, Push::BATTLE_LIST, fight.turnFields(lastSteps));
        addNumbered(*report, Push::BATTLE_FINISH, Fight::finishFields(winner, turn, turn * SECONDS_PER_TURN));
    }
    return winner;
}

}  // namespace localserver
