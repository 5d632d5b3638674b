/*
 * Builds the module from its model, view and controller, which the controller connects through
 * events.
 */
#include "game/modules/invite/InviteModule.h"

#include "game/modules/invite/InviteController.h"
#include "game/modules/invite/InviteModel.h"
#include "game/modules/invite/InviteView.h"

namespace game::invite {

void InviteModule::initialize() {
    build<InviteModel, InviteView, InviteController>();
}

}  // namespace game::invite
