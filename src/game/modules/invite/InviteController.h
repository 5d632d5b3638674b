// Connects the invitation window with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/invite/InviteModel.h"
#include "game/modules/invite/InviteView.h"

namespace game::invite {

class InviteController : public ControllerOf<InviteModel, InviteView> {
protected:
    void initialize() override;
};

}  // namespace game::invite
