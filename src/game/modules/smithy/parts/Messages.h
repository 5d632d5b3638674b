// The messages between the grid of a page and its panel, for example when the player moves a piece from one
// to the other. A message is an object {event, data}. It is handled immediately, and a possible answer comes
// before the call returns.
#pragma once

#include "engine/core/Value.h"

namespace game::smithy {

/// Messages to the grid, in the events "throughToEquip" and "inheritToEquip".
enum class ToGrid {
    /// The panel has taken a piece into its slot. `data` is the slot of the grid from which the piece came.
    /// The grid empties this slot.
    TakenByPanel = 1,
    /// The same for a piece that the panel has taken as the target of an inheritance.
    TakenAsTarget = 4,
    /// The panel returns the piece in `data` to the grid.
    PieceReturned = 2,
    /// The panel returns the target of an inheritance to the grid.
    TargetReturned = 3,
    /// The piece whose `tid` is in `data` no longer exists, because the breakthrough has used it. `data` is 0
    /// if the breakthrough has used no piece.
    Delete = 6,
    /// Asks whether there is another piece of the same kind for the breakthrough. The answer is
    /// SpareCopyFound or NoSpareCopy.
    FindSpareCopy = 7
};

/// Messages to the panel for strengthening, in the event "equipToThrough".
enum class ToStrengthenPanel {
    /// The player wants to put the piece in `data` into the panel's slot.
    Equip = 1,
    /// The grid has loaded its list again. The list also contains the piece from the slot, so the slot must
    /// be emptied.
    Clear = 2,
    /// The grid has taken the piece back.
    TakenBack = 3,
    /// There is another piece of the same kind for the breakthrough.
    SpareCopyFound = 5,
    /// There is no other piece of the same kind, or the player has cancelled.
    NoSpareCopy = 6
};

/// Messages to the panel for inheritance, in the event "equipToInherit". This panel has two slots: one for
/// the source of the inheritance and one for its target. SourceTakenBack and TargetTakenBack say from which
/// slot the grid has taken a piece. Equip and Clear mean the same as in ToStrengthenPanel.
enum class ToInheritPanel { Equip = 1, SourceTakenBack = 2, Clear = 4, TargetTakenBack = 5 };

template <class Code>
engine::Value message(Code code, const engine::Value& data = {}) {
    return {{"event", code}, {"data", data}};
}

template <class Code>
Code codeOf(const engine::Value& message) {
    return static_cast<Code>(message["event"].toInt());
}

}  // namespace game::smithy
