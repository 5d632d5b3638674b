// Asks for the ranking and the ladder, and opens the packs.
#pragma once

#include "game/controls/EventPage.h"

namespace game::levyActivity {

class LevyActivityModel : public EventPageModel {
public:
    LevyActivityModel() : EventPageModel("openLevyActivityResult") {}
    void initialize() override;
};

}  // namespace game::levyActivity
