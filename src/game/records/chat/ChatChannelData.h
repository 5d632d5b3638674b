// Whom the player reaches on the channels that need a target.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ChatChannelData : engine::Record {
    /// The partner of private talk; empty for none.
    std::string priChatName;
    /// "GUserByRoom" and the room's id while the player sits in a dungeon room.
    std::string roomID;
    /// The battle in which he can talk to the others.
    std::string battleID;
    std::string familyID;
    /// The partner's id at the voice service.
    int zundaUserId = 0;
    RECORD(ChatChannelData, (engine::Record), (priChatName, roomID, battleID, familyID, zundaUserId))
};

}  // namespace game
