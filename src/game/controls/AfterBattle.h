// Some news has to wait until the player is back from the battle.
//
//     afterBattle(this, &SceneUserInfoPanel::showLevelUp);
#pragma once

#include "game/base/Hooks.h"
#include "game/manager/DataManager.h"

namespace game {

/// Calls a method at once, or once when the running battle is over, however often it was asked for. An
/// interrupted one runs until the player is back in it. If a lost line ended it, he first has to be back in the
/// game: until then the screen is cleared, and nobody would read it.
template <class Owner>
void afterBattle(Owner* owner, void (Owner::*method)()) {
    if (hooks().isInBattle() || DataManager::reConectFight_flag)
        gameEvents().once("BackFromBattle", owner, method);
    else
        (owner->*method)();
}

}  // namespace game
