// How the grid and the panel of a page hand pieces to each other. A message is {event, data}, and is dealt
// with, answer included, before it returns.
#pragma once

#include "engine/core/Value.h"

namespace game::smithy {

/// In "throughToEquip" and "inheritToEquip".
enum class ToGrid {
    /// This record of the grid lies in a slot now; the second is for the inheritance's target.
    SetItem = 1,
    SetInherit = 4,
    /// This piece comes back from its slot; the second from the target's.
    SetGridItem = 2,
    ChargeInherit = 3,
    /// The piece with this tid was used up.
    Delete = 6,
    /// Is there a spare copy of this piece?
    Exist = 7
};

/// In "equipToThrough".
enum class ToThrough {
    /// The player wants this record of the grid in the slot.
    Equip = 1,
    /// The grid was filled anew, and holds the slot's piece too.
    Clear = 2,
    /// The grid has taken the piece back.
    AddItem = 3,
    /// There is a spare copy, or nothing will come of the breakthrough.
    Through = 5,
    ThroughError = 6
};

/// In "equipToInherit"; AddItem is for the source, AddInherit for the target.
enum class ToInherit { Equip = 1, AddItem = 2, Clear = 4, AddInherit = 5 };

template <class Code>
engine::Value message(Code code, const engine::Value& data = {}) {
    return engine::Value::object({{"event", code}, {"data", data}});
}

template <class Code>
Code codeOf(const engine::Value& message) {
    return static_cast<Code>(message["event"].toInt());
}

}  // namespace game::smithy
