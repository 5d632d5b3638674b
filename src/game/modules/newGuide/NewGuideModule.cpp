#include "game/modules/newGuide/NewGuideModule.h"

namespace game::newGuide {

NewGuideModule::NewGuideModule() : Module(NAME) {
}

void NewGuideModule::initialize() {
    answer("explains", [] { return false; });
    answer("isGuiding", [] { return false; });
    Module::initialize();
}

}  // namespace game::newGuide
