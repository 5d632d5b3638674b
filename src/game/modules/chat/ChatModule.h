// The chat. The module is created when the city opens, and exists until the program ends, so that it receives
// every message.
//
// Other features raise these events on it:
// - "talking" with {msg, channelID} sends a message
// - "SetPrivateChatName" with {nick_name, msg_id} sets the partner for the private chat
// - "SetRoomID" with the id of the player's room, or "" when he has left it
// - "BattleTalk" with {battleID, msg} sends a message to the players of a battle
//
// The module itself raises these events:
// - "updateChatText" with each new message, except those from battles
// - "updateCenterBroadCastText" with the text of a message from the system
// - "BattleChat" with each message from a battle, which only the screen of this battle shows
#pragma once

#include "game/base/Module.h"
#include "game/records/chat/ChatContentData.h"

namespace kit {
class List;
}

namespace game::chat {

class ChatModule : public Module {
public:
    static constexpr const char* NAME = "chat";

    ChatModule();
    void initialize() override;

    /// The first tab of a chat board: either all messages, or only those from the player's room.
    enum class Board { City, Room };
    /// Creates a chat board of this height, which can slide in from the left edge of the screen.
    static Ref<Control> createBoard(Board kind, double height);
    /// Creates an empty list for ChatContentData. `gap` is the distance between two messages in pixels.
    static Ref<List> createLineList(double gap);
    /// Returns markup with the channel, the speaker and the first `length` characters of a message. A voice
    /// message is replaced by a short text.
    static std::string shortLine(const ChatContentData& line, std::size_t length);
};

}  // namespace game::chat
