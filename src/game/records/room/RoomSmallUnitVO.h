// A seat in a room.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// What moves with a player from seat to seat.
struct RoomOccupant : engine::Record {
    /// The userId of a seat without a player.
    static constexpr int OPEN = 0, CLOSED = -1;
    /// The seconds that a player has to get ready, and an owner to start.
    static constexpr int PATIENCE = 300;

    int userId = OPEN;
    std::string userName;
    int sex = 0;
    int userLevel = 0;
    std::string familyName;
    int career = 0;
    int isOwner = 0;
    /// In dungeons the free flips after his next victory
    int curJingNum = 0;
    int maxJingNum = 0;
    /// His runs or fights of today, and how many he may have
    int curActiveNum = 0;
    int maxActiveNum = 0;
    /// For the owner: all the others are
    int ready = 0;
    int time = PATIENCE;
    /// His wings
    int onload_item = 0;
    RECORD_FIELDS(RoomOccupant, (engine::Record),
                  (userId, userName, sex, userLevel, familyName, career, isOwner, curJingNum, maxJingNum,
                   curActiveNum, maxActiveNum, ready, time, onload_item))

    bool isTaken() const { return userId > 0; }
    /// The room waits for him: to get ready, or as its owner to start.
    bool isAwaited() const { return isTaken() && (isOwner == 1) == (ready != 0); }
};

struct RoomSmallUnitVO : RoomOccupant {
    /// From 1
    int pos = 0;
    /// 1 when the player may close it
    int close = 0;
    int isClose = 0;
    RECORD(RoomSmallUnitVO, (RoomOccupant), (pos, close, isClose))

    explicit RoomSmallUnitVO(int id = OPEN) { userId = id; }

    void copy(const RoomOccupant& from) { RoomOccupant::operator=(from); }
    void clear() { copy(RoomOccupant()); }
};

}  // namespace game
