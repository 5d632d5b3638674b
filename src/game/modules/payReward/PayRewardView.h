// The window with the reward for the first top-up. It shows the items of the reward in a row, which two
// arrows scroll.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/payReward/PayRewardModel.h"
#include "kit/List.h"

namespace game::payReward {

/// Raises "GetPayReward" when the player taps the button that claims the reward.
class PayRewardView : public ViewOf<PayRewardModel, Window> {
protected:
    void initialize() override;

private:
    void scrollBy(int cells);

    Ref<List> rewards;
};

}  // namespace game::payReward
