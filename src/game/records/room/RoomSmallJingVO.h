// The room that the player is in.
#pragma once

#include "game/records/room/RoomSmallUnitVO.h"

namespace game {

struct RoomSmallJingVO : engine::Record {
    enum State { IDLE, WAITS_FOR_BATTLE };

    /// Its dungeon or treasure map
    int copyId = 0;
    int roomId = 0;
    int curJingNum = 0;
    int maxJingNum = 0;
    int curActiveNum = 0;
    int maxActiveNum = 0;
    /// As the server last sent them; there may be more or fewer than seats
    std::vector<engine::Ref<RoomSmallUnitVO>> userList;
    int hasPassward = 0;
    /// 1 when it is the player's
    int isOwner = 0;
    int state = IDLE;
    /// When the arena opens and closes
    std::string starttime;
    std::string enttime;
    RECORD(RoomSmallJingVO, (engine::Record),
           (copyId, roomId, curJingNum, maxJingNum, curActiveNum, maxActiveNum, userList, hasPassward,
            isOwner, state, starttime, enttime))

    /// Null for somebody who is not in it.
    RoomSmallUnitVO* entryOf(int userId) const {
        for (const auto& entry : userList)
            if (entry->userId == userId)
                return entry.get();
        return nullptr;
    }
};

}  // namespace game
