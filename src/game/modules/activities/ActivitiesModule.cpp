/*
 * Puts the activities window together, and finds the modules of its pages by name.
 */
#include "game/modules/activities/ActivitiesModule.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesController.h"
#include "game/modules/activities/ActivitiesModel.h"
#include "game/modules/activities/ActivitiesView.h"

namespace game::activities {

void ActivitiesModule::initialize() {
    build<ActivitiesModel, ActivitiesView, ActivitiesController>();
}

Module* ActivitiesModule::getSubModule(std::string_view name) {
    return ModuleManager::getModuleByName(name);
}

void ActivitiesModule::onDispose() {
    // The index is static and outlives the module, so without this the next window would open with
    // the old entry.
    index = 0;
    Module::onDispose();
}

}  // namespace game::activities
