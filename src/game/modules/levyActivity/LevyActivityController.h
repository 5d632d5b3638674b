// Joins the ranking page and its model.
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
