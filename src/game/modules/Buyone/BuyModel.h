// The player's points, and their exchange. Neither covers the screen: each tap is one exchange.
#pragma once

#include "game/controls/EventPage.h"

namespace game::buyone {

class BuyModel : public EventPageModel {
public:
    void initialize() override;
};

}  // namespace game::buyone
