// Requests the data of the page, and opens the player's packs.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::levyActivity {

class LevyActivityModel : public ActivityPageModel {
public:
    LevyActivityModel() : ActivityPageModel("openLevyActivityResult") {}
    void initialize() override;
};

}  // namespace game::levyActivity
