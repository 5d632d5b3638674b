// The reward for the first top-up, and whether the player can claim it.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::payReward {

/// Raises "hideFirstPayRewardView" when the player has received the reward.
class PayRewardModel : public Model {
public:
    void initialize() override;

    const Ref<kit::ListCollection> allPayRewardItemData = make<kit::ListCollection>();
    /// The state of the reward, with the same values as `flag` of UserFirstPayRewardData.
    int rewardFlag = 0;

private:
    void onOpen(const Reply& reply);
    void onClaimed();
    void setFlag(int flag);

    /// The gold that is a part of the reward.
    int gold = 0;
};

}  // namespace game::payReward
