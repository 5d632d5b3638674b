// The soldiers that stand on the board before a defence begins: card ids, 0 for nobody.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct DesignInfoVO : engine::Record {
    static constexpr int SLOTS = 2;

    int p1 = 0;
    int p2 = 0;
    RECORD(DesignInfoVO, (engine::Record), (p1, p2))

    /// Slots count from 1.
    int& at(int slot) { return slot == 1 ? p1 : p2; }
    int at(int slot) const { return slot == 1 ? p1 : p2; }
    int placed() const { return (p1 != 0) + (p2 != 0); }
};

}  // namespace game
