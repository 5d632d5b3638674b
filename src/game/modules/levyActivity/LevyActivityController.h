// Connects the ranking page of the money tree with its model.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::levyActivity {

class LevyActivityController : public ActivityPageController {
protected:
    void initialize() override {
        ActivityPageController::initialize();
        requestOn("openPacks", "openCollPackage");
    }
};

}  // namespace game::levyActivity
