// Loads the amount of wine, and claims the rewards for it and the gold of each day.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::midasTouch {

class MidasTouchModel : public ActivityPageModel {
public:
    void initialize() override;
};

}  // namespace game::midasTouch
