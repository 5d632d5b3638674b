// An invitation to a room, or a player who can be invited.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct RoomInviteVO : engine::Record {
    /// Values of `roomCode`. Every other value is the id of a dungeon or of a treasure cave.
    static constexpr int ENCOUNTER = -1, GUILD = 0, SPAR = 3;
    /// The lists of players who can be invited: the values of `isPartner`. Assistants are players who accept
    /// every invitation.
    enum InviteList { ONLINE, ASSISTANT, FRIEND };

    int userId = 0;
    std::string userName;
    int sex = 0;
    int level = 0;
    int roomId = 0;
    /// The password of the room.
    std::string roomPass;
    /// What the player is invited to.
    int roomCode = 0;
    /// The list to which the player belongs.
    int isPartner = 0;
    /// 1 if the player has already been invited.
    int isInvite = 0;
    int career = 0;
    int family_id = 0;
    std::string family_name;
    RECORD(RoomInviteVO, (engine::Record),
           (userId, userName, sex, level, roomId, roomPass, roomCode, isPartner, isInvite, career, family_id,
            family_name))

    /// Copies everything except `isInvite`, the career and the guild.
    void copy(const RoomInviteVO& from) {
        copyFields(from,
                   {"userId", "userName", "sex", "level", "roomId", "roomPass", "roomCode", "isPartner"});
    }
    /// Returns whether the player has received the same invitation before. Invitations to a guild are the
    /// same if the guild is the same, all others if the player who invites is the same.
    bool isSameInvitation(const RoomInviteVO& other) const {
        if ((roomCode == GUILD) != (other.roomCode == GUILD))
            return false;
        return roomCode == GUILD ? family_id == other.family_id : userId == other.userId;
    }
};

}  // namespace game
