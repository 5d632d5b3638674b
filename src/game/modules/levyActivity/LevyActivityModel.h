// Requests the ranking of the money tree, and opens the packs with rewards that the player has earned by
// shaking the tree.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::levyActivity {

class LevyActivityModel : public ActivityPageModel {
public:
    LevyActivityModel() : ActivityPageModel("openLevyActivityResult") {}
    void initialize() override;
};

}  // namespace game::levyActivity
