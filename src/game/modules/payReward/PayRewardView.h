// The gift, piece by piece, in a hall of gold.
#pragma once

#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::payReward {

/// Raises "GetPayReward".
class PayRewardView : public Window {
protected:
    void initialize() override;

private:
    void scrollBy(int cells);

    Ref<List> gifts;
};

}  // namespace game::payReward
