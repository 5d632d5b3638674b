// The messages between the grid of a page and its panel, when the player moves a piece from one to the other.
// A message is an object {event, data}. It is handled immediately, and a possible answer comes before the
// call returns.
#pragma once

#include "engine/core/Value.h"

namespace game::smithy {

/// Messages to the grid, in the events "throughToEquip" and "inheritToEquip".
enum class ToGrid {
    /// The panel has taken the piece from this record into its slot. SetInherit is for the slot of the target
    /// of an inheritance.
    SetItem = 1,
    SetInherit = 4,
    /// The panel returns this piece to the grid. ChargeInherit is for the piece from the target's slot.
    SetGridItem = 2,
    ChargeInherit = 3,
    /// The piece with this `tid` no longer exists, because the breakthrough has used it.
    Delete = 6,
    /// Asks whether there is another piece of the same kind for the breakthrough. The answer is Through or
    /// ThroughError.
    Exist = 7
};

/// Messages to the panel for strengthening, in the event "equipToThrough".
enum class ToThrough {
    /// The player wants to put the piece from this record into the slot.
    Equip = 1,
    /// The grid has loaded its list again. The list also contains the piece from the slot, so the slot must
    /// be emptied.
    Clear = 2,
    /// The grid has taken the piece back.
    AddItem = 3,
    /// Through: there is another piece of the same kind. ThroughError: there is none, or the player has
    /// cancelled.
    Through = 5,
    ThroughError = 6
};

/// Messages to the panel for inheritance, in the event "equipToInherit". They mean the same as above; AddItem
/// is for the source and AddInherit for the target.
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
