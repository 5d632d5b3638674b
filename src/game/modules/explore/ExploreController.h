// Connects the page of the voyage with its model.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/explore/ExploreModel.h"
#include "game/modules/explore/ExploreView.h"

namespace game::explore {

class ExploreController : public ControllerOf<ExploreModel, ExploreView, ActivityPageController> {
protected:
    void initialize() override;
};

}  // namespace game::explore
