// Connects the ranking page of the money tree with its model.
#pragma once

#include "game/controls/EventPage.h"

namespace game::levyActivity {

class LevyActivityController : public EventPageController {
protected:
    void initialize() override {
        EventPageController::initialize();
        requestOn("openPacks", "openCollPackage");
    }
};

}  // namespace game::levyActivity
