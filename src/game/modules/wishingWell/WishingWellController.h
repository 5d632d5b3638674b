#pragma once

#include "game/controls/EventPage.h"

namespace game::wishingWell {

class WishingWellController : public EventPageController {
protected:
    void initialize() override;
};

}  // namespace game::wishingWell
