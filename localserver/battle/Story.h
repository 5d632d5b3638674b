// What the clients are told about a battle: a list of steps, which they show one after the other.
//
// A step consists of the unit that acts and of the effects on units. The rules tell each effect when it
// happens, and end the step after its last effect.
#pragma once

#include "engine/core/Record.h"
#include "localserver/battle/Board.h"

namespace localserver {

using namespace engine;

/// Describes a unit for the clients, and what it does or suffers: a value of game::ActionStatus.
Value unitEntry(const Unit& unit, int action, const std::vector<int>& skills = {});
/// Creates a step from the unit that acts and the effects.
Value makeStep(Value acting, Value effects);

class Story {
public:
    /// Adds an effect to the current step: what happens to the unit, as a value of game::ActionStatus. Returns
    /// it, so that the caller can add details.
    Value tell(const Unit& unit, int action, const std::vector<int>& skills = {});
    Value tell(const Unit& unit, int action, const Condition& condition);
    bool hasEffects() const { return !effects.isEmpty(); }
    std::size_t effectCount() const { return effects.size(); }

    /// Ends the step: the unit acts, with the effects told since the last step.
    void endStep(const Unit& unit, int action, const std::vector<int>& skills = {});
    void endStep(Value acting);
    /// Ends the step of a unit that has used these skills. There is no step if they had no effect.
    void endSkills(const Unit& unit, const std::vector<int>& skills);
    /// Ends the step of a blow. `striker` is the unit as it was before the blow.
    void endBlow(const Unit& striker, const Unit& unit, const Unit& target,
                 const std::vector<int>& usedSkills);
    /// Makes each effect a step of its own, because no unit has caused them.
    void endStepsWithoutActor();

    /// Returns the steps as the clients understand them, and begins a new list.
    Value takeSteps() { return std::exchange(steps, Value::array()); }
    /// Returns a single step in which all units enter the board.
    static Value entranceOf(const std::vector<Unit>& units);

private:
    Value steps = Value::array(), effects = Value::array();
};

}  // namespace localserver
