// The chat. It is there from the first look at the city to the end of the program, and hears every line.
//
// Hears "talking" with {msg, channelID}; "SetPrivateChatName" with {nick_name, msg_id}; "SetRoomID" with a
// room's id or ""; "BattleTalk" with {battleID, msg}, a line to those who fight in a battle.
// Raises "updateChatText" with each line, "updateCenterBroadCastText" with the text of a broadcast, and
// "BattleChat" with what is said in a battle, for the screen of that battle alone.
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

    /// What comes first on a board: everything, or what is said in the player's room.
    enum class Board { City, Room };
    /// The whole chat on a board of this height, to slide in from the left.
    static Ref<Control> createBoard(Board kind, double height);
    /// A list for ChatContentData, with so much space between its lines.
    static Ref<List> createLineList(double gap);
    /// Markup of a line with its tag and speaker, the message cut to so many characters.
    static std::string shortLine(const ChatContentData& line, std::size_t length);
};

}  // namespace game::chat
