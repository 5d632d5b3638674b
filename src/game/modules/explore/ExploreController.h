// Connects the page of the voyage with its model.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::explore {

class ExploreController : public ActivityPageController {
protected:
    void initialize() override;
};

}  // namespace game::explore
