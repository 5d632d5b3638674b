// A seat in a room, and the player on it.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// The data that moves with a player when he changes his seat.
struct RoomOccupant : engine::Record {
    /// The values of `userId` for a seat without a player.
    static constexpr int OPEN = 0, CLOSED = -1;
    /// The seconds that a player has for getting ready, and that the owner has for starting the battle.
    static constexpr int MAX_READY_SECONDS = 300;

    int userId = OPEN;
    std::string userName;
    int sex = 0;
    int userLevel = 0;
    /// Not used.
    std::string familyName;
    /// The career.
    int career = 0;
    /// 1 for the owner of the room.
    int isOwner = 0;
    /// In a dungeon: the number of cards that the player can turn over for free after his next victory.
    /// No code reads this field.
    int curJingNum = 0;
    /// Not used.
    int maxJingNum = 0;
    /// Two numbers with another meaning in each kind of room:
    /// - dungeon: how many dungeons the player has finished today, and how many he can finish in a day
    /// - arena: how many fights he still needs for today's reward, and how many fights the reward needs
    int curActiveNum = 0;
    int maxActiveNum = 0;
    /// 1 if the player is ready. For the owner: 1 if all other players are ready.
    int ready = 0;
    /// The seconds that are left for getting ready or for starting.
    int time = MAX_READY_SECONDS;
    /// The item id of his wings.
    int onload_item = 0;
    RECORD_FIELDS(RoomOccupant, (engine::Record),
                  (userId, userName, sex, userLevel, familyName, career, isOwner, curJingNum, maxJingNum,
                   curActiveNum, maxActiveNum, ready, time, onload_item))

    /// Returns whether a player has the seat.
    bool isTaken() const { return userId > 0; }
    /// Returns whether the room waits for this player: he has to get ready, or to start the battle if he is
    /// the owner.
    bool isAwaited() const { return isTaken() && (isOwner == 1) == (ready != 0); }
};

struct RoomSmallUnitVO : RoomOccupant {
    /// The number of the seat, from 1.
    int pos = 0;
    /// 1 if the player at this device can close the seat.
    int close = 0;
    /// Not used.
    int isClose = 0;
    RECORD(RoomSmallUnitVO, (RoomOccupant), (pos, close, isClose))

    explicit RoomSmallUnitVO(int id = OPEN) { userId = id; }

    void copy(const RoomOccupant& from) { RoomOccupant::operator=(from); }
    void clear() { copy(RoomOccupant()); }
};

}  // namespace game
