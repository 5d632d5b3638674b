// What the clients are told about a battle: a list of steps, which they show one after the other.
//
// A step consists of the unit that acts and of the changes that it causes. The rules tell each change when it
// happens, and end the step after its last change.
#pragma once

#include <optional>

#include "engine/core/Record.h"
#include "localserver/battle/Board.h"

namespace localserver {

using namespace engine;

/// Describes a unit for the clients, and what it does or suffers: a value of game::ActionStatus.
Value unitEntry(const Unit& unit, int action, const std::vector<int>& skills = {});
/// Creates a step from the unit that acts and the changes.
Value makeStep(Value acting, Value changes);

class Story {
public:
    /// Adds a change to the current step: what happens to the unit, as a value of game::ActionStatus.
    void tell(const Unit& unit, int action, const std::vector<int>& skills = {});
    void tellCondition(const Unit& unit, int action, const Condition& condition);
    /// A blow or a spell has hit the unit.
    void tellHit(const Unit& unit, bool isCritical, bool isBlocked);
    /// The unit has lost its life in the last change, but a skill brings it back.
    void tellRebirth(const Unit& unit);
    /// The target, whose hit is the first change of the step, is also pushed back to its new square.
    void tellPush(const Unit& target);

    /// Ends the step: the unit acts, and causes the changes told since the last step.
    void endStep(const Unit& unit, int action, const std::vector<int>& skills = {});
    /// The next changes are caused by this skill, until endSkills().
    void beginSkill(int skill) { currentSkill = skill; }
    /// Ends the step of a unit that has used skills, if they have changed something. During a blow, the skills
    /// belong to the step of the blow.
    void endSkills(const Unit& unit);
    /// Begins the step of a blow. The clients show the striker as he is now: if the blow heals him, they show
    /// that later.
    void beginBlow(const Unit& striker);
    void endBlow(const Unit& unit, const Unit& target);
    /// Ends the step of a spell, whose card then goes to the caster's graveyard. `square` is the first square of
    /// the area that the spell reaches.
    void endSpell(int card, int tid, int caster, Square square);
    /// Makes each change a step of its own, because no unit has caused it.
    void endStepsWithoutActor();

    /// Returns the steps as the clients understand them, and begins a new list.
    Value takeSteps() { return std::exchange(steps, Value::array()); }
    /// Returns a single step in which all units enter the board.
    static Value entranceOf(const std::vector<Unit>& units);

private:
    void addChange(const Value& change);
    void endStep(Value acting);

    Value steps = Value::array(), changes = Value::array();
    /// The skills of the current step that have changed something.
    std::vector<int> usedSkills;
    int currentSkill = 0;
    /// The unit whose blow is the current step, as it was before the blow.
    std::optional<Unit> striker;
};

}  // namespace localserver
