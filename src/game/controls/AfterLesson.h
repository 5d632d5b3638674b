// Delays a message until the current lesson of the new player's guide is over. Otherwise it would cover the
// button at which the guide points.
//
//     afterLesson(this, [this] { button->showOn(*LayerManager::battle(), {158, 472}); });
#pragma once

#include "game/manager/ModuleManager.h"

namespace game {

/// Calls `function` at once if no lesson is running, otherwise when the lesson is over and no other lesson
/// follows directly.
template <class Owner, class Function>
void afterLesson(Owner* owner, Function function) {
    Module* guide = ModuleManager::getModuleByName("NewGuide");
    if (guide && ModuleManager::ask("NewGuide", "isGuiding").toBool())
        guide->once("GuideOver", owner, std::move(function));
    else
        function();
}

}  // namespace game
