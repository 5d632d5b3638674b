// Connects the invitation window with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::invite {

class InviteController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::invite
