// The room in which the player is.
#pragma once

#include "game/records/room/RoomSmallUnitVO.h"

namespace game {

struct RoomSmallJingVO : engine::Record {
    /// The values of `state`.
    enum State { IDLE, WAITS_FOR_BATTLE };

    /// The id of the dungeon or treasure cave; 0 in the arena.
    int copyId = 0;
    int roomId = 0;
    /// These four numbers are not used. RoomSmallUnitVO has the numbers of each player.
    int curJingNum = 0;
    int maxJingNum = 0;
    int curActiveNum = 0;
    int maxActiveNum = 0;
    /// The players and seats, as the server last sent them. The list can be shorter or longer than the number
    /// of seats.
    std::vector<engine::Ref<RoomSmallUnitVO>> userList;
    /// 1 if the room has a password.
    int hasPassward = 0;
    /// 1 if the player at this device owns the room.
    int isOwner = 0;
    int state = IDLE;
    /// The times when the arena opens and closes, as texts.
    std::string starttime;
    std::string enttime;
    RECORD(RoomSmallJingVO, (engine::Record),
           (copyId, roomId, curJingNum, maxJingNum, curActiveNum, maxActiveNum, userList, hasPassward,
            isOwner, state, starttime, enttime))

    /// Returns the player's entry in the list; null if the player is not in the room.
    RoomSmallUnitVO* findUser(int userId) const {
        for (const auto& entry : userList)
            if (entry->userId == userId)
                return entry.get();
        return nullptr;
    }
};

}  // namespace game
