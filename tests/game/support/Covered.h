// Returns whether a window or another pop-up hides this object from the player.
#pragma once

#include "engine/display/FindShown.h"
#include "engine/display/Stage.h"
#include "game/controls/windows/BaseAlert.h"
#include "kit/PopUps.h"

inline bool liesUnderPopUp(const engine::DisplayObject& object) {
    const engine::Rect place = object.boundsIn(*object.stage());
    return std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) {
        // Short messages and the waiting sign are small and disappear soon, so they don't count.
        if (popUp->alpha() == 0 || dynamic_cast<const game::BaseAlert*>(popUp.get()))
            return false;
        const engine::Rect over = popUp->boundsIn(*popUp->stage());
        return popUp->parent()->isVisible() && engine::isDrawnOver(*popUp, object) && over.x <= place.x &&
               over.y <= place.y && over.right() >= place.right() && over.bottom() >= place.bottom();
    });
}
