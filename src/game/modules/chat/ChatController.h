// Sends what the player says, from whatever screen, and follows what others' lines lead to.
#pragma once

#include "game/base/Controller.h"
#include "game/records/chat/ChatContentData.h"

namespace game::chat {

class ChatController : public Controller {
public:
    void talking(const std::string& msg, int channelID);

    /// Why nobody would hear the player on a channel, as a language key; empty when somebody does.
    static std::string_view refusal(int channelID);
    /// Opens "card|31", "item|1111001" or "rpt|" with the key of a battle report.
    static void openLink(const std::string& link);
    /// Does what the player chose in the menu of a line's sender.
    static void operateUser(std::string_view choice, const ChatContentData& line);

protected:
    void initialize() override;
};

}  // namespace game::chat
