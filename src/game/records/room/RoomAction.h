// A change in a room, which the server sends to all players in the room.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoomAction : engine::Record {
    /// The values of `action`.
    enum Code {
        /// A player has left the room. `posTarget` is the seat of the new owner; 0 if the owner is the same.
        LEFT = 302,
        /// The owner has opened a seat.
        OPENED,
        /// The owner has closed an empty seat. If he sends a player away from a seat, the local server sends
        /// LEFT, and the seat stays open.
        CLOSED,
        /// A player has moved from the seat `posTarget` to the seat `pos`.
        MOVED,
        /// A player is ready.
        READY,
        /// The battle has begun, or in the arena the search for enemies.
        STARTED,
        /// A player is no longer ready.
        NOT_READY,
        /// The battle or the search has ended.
        IDLE,
        /// The owner has chosen another dungeon; `pos` is its id.
        DUNGEON_CHANGED,
        /// A player has turned over a card after the battle. `pos` is the id of the reward, and `posTarget`
        /// is the position of the card.
        FLIPPED
    };

    int action = 0;
    int userId = 0;
    /// Seats, from 1. DUNGEON_CHANGED and FLIPPED use them for other numbers.
    int pos = 0;
    int posTarget = 0;
    /// The player who has turned over the card.
    std::string userName;
    /// If this is not 0, the client shows it in place of the usual amount on the card.
    int silverFamilyNum = 0;
    RECORD(RoomAction, (engine::Record), (action, userId, pos, posTarget, userName, silverFamilyNum))
};

}  // namespace game
