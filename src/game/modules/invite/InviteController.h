// Joins the invitation window to its model.
#pragma once

#include "game/base/Controller.h"

namespace game::invite {

class InviteController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::invite
