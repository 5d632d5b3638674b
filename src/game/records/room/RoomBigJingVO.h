// The hall of the dungeons or of the arena, and the rooms that it lists.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One room in the list.
struct RoomUnitVO : engine::Record {
    int id = 0;
    std::string roomName;
    std::string roomType;
    int curNum = 0;
    int maxNum = 0;
    std::string ownerName;
    int ownerLevel = 0;
    /// "1" while the players of the room fight.
    std::string roomStatus;
    /// 1 if the player needs a password.
    int hasPassward = 0;
    /// The id of the dungeon; 0 for a room of the arena.
    int copyId = 0;
    RECORD(RoomUnitVO, (engine::Record),
           (id, roomName, roomType, curNum, maxNum, ownerName, ownerLevel, roomStatus, hasPassward, copyId))
};

/// The hall.
struct RoomBigJingVO : engine::Record {
    int page = 0;
    /// `curJingNum` and `maxJingNum` are not used.
    int curJingNum = 0;
    int maxJingNum = 0;
    /// The number of dungeons or arena fights that the player has finished today.
    int curActiveNum = 0;
    /// The largest possible number of dungeons in a day. For arena fights: a goal that the player can exceed.
    int maxActiveNum = 0;
    std::vector<engine::Ref<RoomUnitVO>> roomList;
    RECORD(RoomBigJingVO, (engine::Record),
           (page, curJingNum, maxJingNum, curActiveNum, maxActiveNum, roomList))
};

}  // namespace game
