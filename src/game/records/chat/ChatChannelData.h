// To whom the player's chat messages go: the partner in a private chat, the room, or the battle.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ChatChannelData : engine::Record {
    /// The name of the partner in a private chat; empty for none.
    std::string priChatName;
    /// "GUserByRoom" and the id of the room while the player is in a room.
    std::string roomID;
    /// The id of the battle whose players receive the message.
    std::string battleID;
    /// Not used.
    std::string familyID;
    /// The partner's id in the voice chat. No code reads this field.
    int zundaUserId = 0;
    RECORD(ChatChannelData, (engine::Record), (priChatName, roomID, battleID, familyID, zundaUserId))
};

}  // namespace game
