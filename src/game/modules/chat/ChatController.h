// Sends the player's messages, and handles his taps on messages and names.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/chat/ChatModel.h"
#include "game/modules/chat/ChatView.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

class ChatController : public ControllerOf<ChatModel, ChatView> {
public:
    void talking(const std::string& msg, int channelID);

    /// Returns the language key of the reason why the player can't write on this chat channel, or "" if he
    /// can.
    static std::string_view refusalKey(int channelID);
    /// Opens the card, item or report that a message refers to. Examples are "card|31", "item|1111001", and
    /// "rpt|" with the key of a battle report.
    static void openLink(const std::string& link);
    /// Does what the player has chosen in the menu for the sender of a message.
    static void runMenuChoice(std::string_view choice, const ChatContentData& line);

protected:
    void initialize() override;
};

}  // namespace game::chat
