/*
 * Builds the page from its model, view and controller, which take their general behaviour from the
 * base classes for activity pages.
 */
#include "game/modules/levyActivity/LevyActivityModule.h"

#include "game/modules/levyActivity/LevyActivityController.h"
#include "game/modules/levyActivity/LevyActivityModel.h"
#include "game/modules/levyActivity/LevyActivityView.h"

namespace game::levyActivity {

void LevyActivityModule::initialize() {
    build<LevyActivityModel, LevyActivityView, LevyActivityController>();
}

}  // namespace game::levyActivity
