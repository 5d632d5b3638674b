#pragma once

#include "game/controls/ActivityPage.h"

namespace game::wishingWell {

class WishingWellController : public ActivityPageController {
protected:
    void initialize() override;
};

}  // namespace game::wishingWell
