// A hall and the rooms that it lists.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoomUnitVO : engine::Record {
    int id = 0;
    std::string roomName;
    std::string roomType;
    int curNum = 0;
    int maxNum = 0;
    std::string ownerName;
    int ownerLevel = 0;
    /// "1" while it fights
    std::string roomStatus;
    int hasPassward = 0;
    /// 0 for a room without a dungeon
    int copyId = 0;
    RECORD(RoomUnitVO, (engine::Record),
           (id, roomName, roomType, curNum, maxNum, ownerName, ownerLevel, roomStatus, hasPassward, copyId))
};

struct RoomBigJingVO : engine::Record {
    int page = 0;
    int curJingNum = 0;
    int maxJingNum = 0;
    /// The player's runs or fights of today, and how many he may have
    int curActiveNum = 0;
    int maxActiveNum = 0;
    std::vector<engine::Ref<RoomUnitVO>> roomList;
    RECORD(RoomBigJingVO, (engine::Record),
           (page, curJingNum, maxJingNum, curActiveNum, maxActiveNum, roomList))
};

}  // namespace game
