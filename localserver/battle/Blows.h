// The blows of units: who takes them, and what they do. The skills in `RuleSkill` change these rules.
#pragma once

#include "localserver/battle/Fight.h"

namespace localserver {

/// The damage of a strike or a spell, before the skills and buffs of the target change it.
struct Blow {
    int damage;
    bool isCritical = false;
    bool isBlocked = false;
};

/// Carries out the blow, and returns the effect that shows it.
Value landBlow(Fight& fight, const Blow& blow, Unit& target);
/// The unit attacks the target, unless a skill of the target prevents it.
void attack(Fight& fight, Unit& unit, Unit& target);

}  // namespace localserver
