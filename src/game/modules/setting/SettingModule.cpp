/*
 * Builds the module's model, view and controller, and gives the city and other features static
 * access to the assistant's page.
 */
#include "game/modules/setting/SettingModule.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/setting/SettingController.h"
#include "game/modules/setting/SettingModel.h"
#include "game/modules/setting/SettingView.h"

namespace game::setting {

void SettingModule::initialize() {
    build<SettingModel, SettingView, SettingController>();
}

std::string SettingModule::assistantPage() {
    const auto* settingModel = ModuleManager::model<SettingModel>();
    // Without a model, the answer is the same as without a page.
    return settingModel ? settingModel->assistantPage() : "";
}

}  // namespace game::setting
