// Delays a message to the player until the battle is over, for example the message about a new level.
//
//     afterBattle(this, &SceneUserInfoPanel::showLevelUp);
#pragma once

#include "game/manager/DataManager.h"
#include "game/utils/Hooks.h"

namespace game {

/// Calls `method` at once, or when the current battle is over. If this function is called several times
/// during the battle, `method` is still called only once. A battle that was interrupted by a lost connection
/// also counts as running.
template <class Owner>
void afterBattle(Owner* owner, void (Owner::*method)()) {
    if (hooks().isInBattle() || DataManager::reConectFight_flag)
        gameEvents().once("BackFromBattle", owner, method);
    else
        (owner->*method)();
}

}  // namespace game
