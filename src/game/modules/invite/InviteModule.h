// Invitation codes: the player reads his own, and enters that of whoever brought him to the game.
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
