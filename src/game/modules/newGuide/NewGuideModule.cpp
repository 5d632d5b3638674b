#include "game/modules/newGuide/NewGuideModule.h"

#include "engine/core/Event.h"
#include "game/controls/OpenLevels.h"
#include "game/manager/ModuleManager.h"

namespace game::newGuide {

NewGuideModule::NewGuideModule() : Module(NAME) {
}

void NewGuideModule::initialize() {
    on("Action", this, &NewGuideModule::onAction);
    answer("isGuiding", [] { return false; });
    Module::initialize();
}

void NewGuideModule::onAction(Event& event) {
    Module* city = ModuleManager::getModuleByName("scene");
    for (const OpenLevel& row : OPEN_LEVELS)
        if (city && row.guideStep && row.guideStep == event.data.toInt())
            city->dispatch("GuideActionComplete", row.name);
}

}  // namespace game::newGuide
