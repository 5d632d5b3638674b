#include "game/modules/setting/SettingModule.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/setting/SettingController.h"
#include "game/modules/setting/SettingModel.h"
#include "game/modules/setting/SettingView.h"

namespace game::setting {

void SettingModule::initialize() {
    build<SettingModel, SettingView, SettingController>();
    Module::initialize();
}

std::string SettingModule::assistantPage() {
    const auto* settings = ModuleManager::model<SettingModel>();
    return settings ? settings->assistantPage() : "";
}

}  // namespace game::setting
