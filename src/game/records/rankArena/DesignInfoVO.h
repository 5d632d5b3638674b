// The reinforcements: soldiers who already stand on the board when an enemy attacks the player's rank on the
// ladder. Each field has a card id; 0 for an empty slot.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DesignInfoVO : engine::Record {
    static constexpr int SLOTS = 2;

    int p1 = 0;
    int p2 = 0;
    RECORD(DesignInfoVO, (engine::Record), (p1, p2))

    /// Returns the card id in a slot. The slots count from 1.
    int& at(int slot) { return slot == 1 ? p1 : p2; }
    int at(int slot) const { return slot == 1 ? p1 : p2; }
    /// Returns the number of soldiers.
    int soldierCount() const { return (p1 != 0) + (p2 != 0); }
};

}  // namespace game
