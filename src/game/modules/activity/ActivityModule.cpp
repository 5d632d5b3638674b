/*
 * Builds the page from its own model and view and the shared page controller.
 */
#include "game/modules/activity/ActivityModule.h"

#include "game/modules/activity/ActivityModel.h"
#include "game/modules/activity/ActivityView.h"

namespace game::activity {

void ActivityModule::initialize() {
    build<ActivityModel, ActivityView, ActivityPageController>();
}

}  // namespace game::activity
