// The chat. It is there from the first look at the city to the end of the program, and hears every line.
//
// Others raise on it "SetPrivateChatName" with {nick_name, msg_id}, and "SetRoomID" with a dungeon room's id
// or "". "BattleTalk" with {battleID, msg} says a line to those who fight in a battle, and it raises
// "BattleChat" with what is said there, for the screen of that battle alone.
#pragma once

#include "game/base/Module.h"

namespace game::chat {

class ChatModule : public Module {
public:
    static constexpr const char* NAME = "chat";

    ChatModule();
    void initialize() override;
};

}  // namespace game::chat
