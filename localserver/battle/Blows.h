// The blows of units: who takes them, and what they do. Some skills change these rules.
#pragma once

#include "localserver/battle/Fight.h"

namespace localserver {

/// The unit attacks the target, unless a skill of the target prevents it.
void attack(Fight& fight, Unit& unit, Unit& target);

}  // namespace localserver
