// Something that has happened in a room.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoomAction : engine::Record {
    enum Code {
        /// `posTarget` is the seat of the new owner, or 0.
        LEFT = 302,
        OPENED,
        /// Whoever sat there is put out, and then the seat stays open.
        CLOSED,
        /// From `posTarget` to `pos`.
        MOVED,
        READY,
        STARTED,
        NOT_READY,
        IDLE,
        /// `pos` is the new dungeon.
        OTHER_DUNGEON,
        /// `pos` is the id of the reward, `posTarget` the slot of its card.
        FLIPPED
    };

    int action = 0;
    int userId = 0;
    /// A seat, from 1
    int pos = 0;
    int posTarget = 0;
    /// Who flipped
    std::string userName;
    /// The amount on the flipped card, where it is not that of the roll
    int silverFamilyNum = 0;
    RECORD(RoomAction, (engine::Record), (action, userId, pos, posTarget, userName, silverFamilyNum))
};

}  // namespace game
