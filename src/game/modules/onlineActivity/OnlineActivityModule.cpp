/*
 * Puts the model, the view and the controller of the blue-diamond race together with a single
 * build() call when the module is initialized.
 */
#include "game/modules/onlineActivity/OnlineActivityModule.h"

#include "game/modules/onlineActivity/OnlineActivityController.h"
#include "game/modules/onlineActivity/OnlineActivityModel.h"
#include "game/modules/onlineActivity/OnlineActivityView.h"

namespace game::onlineActivity {

void OnlineActivityModule::initialize() {
    build<OnlineActivityModel, OnlineActivityView, OnlineActivityController>();
}

}  // namespace game::onlineActivity
