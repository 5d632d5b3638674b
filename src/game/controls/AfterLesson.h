// Some news would come over what the guide is pointing at: it waits until the lesson is over.
//
//     afterLesson(this, [this] { button->showOn(*LayerManager::battle(), {158, 472}); });
#pragma once

#include "game/manager/ModuleManager.h"

namespace game {

template <class Owner, class Function>
void afterLesson(Owner* owner, Function function) {
    Module* guide = ModuleManager::getModuleByName("NewGuide");
    if (guide && ModuleManager::ask("NewGuide", "isGuiding").toBool())
        guide->once("GuideOver", owner, std::move(function));
    else
        function();
}

}  // namespace game
