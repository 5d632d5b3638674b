/*
 * Builds the window without a model or controller, and adds a button that opens it slightly below
 * the middle of the screen's height.
 */
#include "game/modules/logger/LoggerModule.h"

#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/logger/LoggerView.h"

namespace game::logger {

LoggerModule::LoggerModule() : Module(NAME) {
}

void LoggerModule::initialize() {
    build<LoggerView>();
    const auto button = game::button(CustomButton::RED40, "Log");
    button->setName("openLogger");
    button->onTap(this, [this] { ModuleManager::openByView(view()); });
    btnOpen = LayerManager::ui()->add(button, 0, GameConfig::gameHeight / 2.0 + 40);
}

void LoggerModule::onDispose() {
    // The button lies in the layer of the interface and not in the window, so it must be removed
    // separately.
    btnOpen->dispose();
    Module::onDispose();
}

}  // namespace game::logger
