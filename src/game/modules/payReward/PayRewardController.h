// Claims the reward for the first top-up. If the player has never topped up, asks him whether he wants to do
// so now. Removes the light around the city's button when the window opens.
#pragma once

#include "game/base/Controller.h"

namespace game::payReward {

class PayRewardController : public Controller {
protected:
    void initialize() override;

private:
    void onClaim();
};

}  // namespace game::payReward
