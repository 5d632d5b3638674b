// The window for invitation codes. Players can read their own code here, and enter the code of the player who
// has invited them to the game.
#pragma once

#include "game/base/Module.h"

namespace game::invite {

class InviteModule : public Module {
public:
    static constexpr const char* NAME = "invite";

    InviteModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::invite
