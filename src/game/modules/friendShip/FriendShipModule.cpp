/*
 * Assembles the friends window from its model, view and controller, which build() joins when the
 * module is initialized.
 */
#include "game/modules/friendShip/FriendShipModule.h"

#include "game/modules/friendShip/FriendShipController.h"
#include "game/modules/friendShip/FriendShipModel.h"
#include "game/modules/friendShip/FriendShipView.h"

namespace game::friendShip {

void FriendShipModule::initialize() {
    build<FriendShipModel, FriendShipView, FriendShipController>();
}

}  // namespace game::friendShip
