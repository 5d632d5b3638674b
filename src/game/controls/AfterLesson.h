// Lessons are parts of the new player's guide. A message waits until the current lesson is over. Otherwise it
// would cover the button at which the guide points.
//
//     afterLesson(this, [this] { button->showOn(*LayerManager::battle(), {158, 472}); });
#pragma once

#include "game/manager/ModuleManager.h"

namespace game {

inline bool isLessonRunning() {
    return ModuleManager::getModuleByName("NewGuide") && ModuleManager::ask("NewGuide", "isGuiding").toBool();
}

/// Calls `function` at once if no lesson is running, otherwise when the lesson is over and no other lesson
/// follows directly.
template <class Owner, class Function>
void afterLesson(Owner* owner, Function function) {
    if (isLessonRunning())
        ModuleManager::getModuleByName("NewGuide")->once("GuideOver", owner, std::move(function));
    else
        function();
}

}  // namespace game
