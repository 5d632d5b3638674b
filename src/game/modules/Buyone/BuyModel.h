// Loads the player's points, and exchanges them for items. The screen is not locked while a request waits for
// its reply, so the player can exchange several times without waiting.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::buyone {

class BuyModel : public ActivityPageModel {
public:
    void initialize() override;
};

}  // namespace game::buyone
