/*
 * Adds the wish request and its two outcomes to what the controller for activity pages already
 * does.
 */
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/wishingWell/WishingWellModel.h"
#include "game/modules/wishingWell/WishingWellView.h"

namespace game::wishingWell {

class WishingWellController : public ControllerOf<WishingWellModel, WishingWellView, ActivityPageController> {
protected:
    void initialize() override;
};

}  // namespace game::wishingWell
