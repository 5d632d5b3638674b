// Some news has to wait until the player is back from the battle.
//
//     afterBattle(this, &SceneUserInfoPanel::showLevelUp);
#pragma once

#include "game/base/Hooks.h"
#include "game/manager/ModuleManager.h"

namespace game {

/// Calls a method at once, or once when the running battle is over, however often it was asked for.
template <class Owner>
void afterBattle(Owner* owner, void (Owner::*method)()) {
    Module* battle = hooks().isInBattle() ? ModuleManager::getModuleByName("battle") : nullptr;
    if (battle)
        battle->once("BattleFinish", owner, method);
    else
        (owner->*method)();
}

}  // namespace game
