// The spells that players cast: which units a spell reaches, and what it does to them.
#pragma once

#include "localserver/battle/Fight.h"

namespace localserver {

void castSpell(Fight& fight, FighterState& caster, const HandCard& spell, Square square);
/// Returns the squares of the units that the spell would help or harm.
std::vector<Square> squaresForSpell(BattleBoard& board, const FighterState& caster, int spell);

}  // namespace localserver
