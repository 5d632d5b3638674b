/*
 * Puts the page together from its model, view and controller, with no other work at the start.
 */
#include "game/modules/explore/ExploreModule.h"

#include "game/modules/explore/ExploreController.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/ExploreView.h"

namespace game::explore {

void ExploreModule::initialize() {
    build<ExploreModel, ExploreView, ExploreController>();
}

}  // namespace game::explore
