// Returns whether a window or another pop-up hides this object from the player.
#pragma once

#include "engine/display/FindShown.h"
#include "engine/display/Stage.h"
#include "game/controls/windows/BaseAlert.h"
#include "kit/PopUps.h"

inline bool isHiddenByPopUp(const engine::DisplayObject& object) {
    const engine::Rect bounds = object.boundsIn(*object.stage());
    return std::ranges::any_of(kit::PopUps::all(), [&](const auto& popUp) {
        // Short messages and the waiting sign are small and disappear soon, so they don't count.
        if (popUp->alpha() == 0 || dynamic_cast<const game::BaseAlert*>(popUp.get()))
            return false;
        const engine::Rect popUpBounds = popUp->boundsIn(*popUp->stage());
        return popUp->parent()->isVisible() && engine::isDrawnOver(*popUp, object) &&
               popUpBounds.x <= bounds.x && popUpBounds.y <= bounds.y &&
               popUpBounds.right() >= bounds.right() && popUpBounds.bottom() >= bounds.bottom();
    });
}
