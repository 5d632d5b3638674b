/*
 * Ties the model, view and controller of the tower together when the module is initialized.
 */
#include "game/modules/tower/TowerModule.h"

#include "game/modules/tower/TowerController.h"
#include "game/modules/tower/TowerModel.h"
#include "game/modules/tower/TowerView.h"

namespace game::tower {

void TowerModule::initialize() {
    build<TowerModel, TowerView, TowerController>();
}

}  // namespace game::tower
