// An invitation, or somebody who can be invited.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoomInviteVO : engine::Record {
    /// Values of roomCode; the others are dungeons and treasure maps.
    static constexpr int ENCOUNTER = -1, GUILD = 0, SPAR = 3;
    /// The values of isPartner.
    enum List { ONLINE, ASSISTANT, FRIEND };

    int userId = 0;
    std::string userName;
    int sex = 0;
    int level = 0;
    int roomId = 0;
    std::string roomPass;
    /// What the invitation is for
    int roomCode = 0;
    int isPartner = 0;
    /// 1 once the player has invited him
    int isInvite = 0;
    int career = 0;
    int family_id = 0;
    std::string family_name;
    RECORD(RoomInviteVO, (engine::Record),
           (userId, userName, sex, level, roomId, roomPass, roomCode, isPartner, isInvite, career, family_id,
            family_name))

    void copy(const RoomInviteVO& from) {
        take(from, {"userId", "userName", "sex", "level", "roomId", "roomPass", "roomCode", "isPartner"});
    }
    /// A guild's invitation repeats that guild's, any other one that player's.
    bool repeats(const RoomInviteVO& earlier) const {
        if ((roomCode == GUILD) != (earlier.roomCode == GUILD))
            return false;
        return roomCode == GUILD ? family_id == earlier.family_id : userId == earlier.userId;
    }
};

}  // namespace game
