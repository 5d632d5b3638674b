// What the first top-up's gift holds, and whether it is due.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::payReward {

/// Raises "hideFirstPayRewardView" when the gift is his.
class PayRewardModel : public Model {
public:
    void initialize() override;

    const Ref<kit::ListCollection> allPayRewardItemData = make<kit::ListCollection>();
    /// As UserFirstPayRewardData's flag.
    int rewardFlag = 0;

private:
    void onOpen(const Reply& reply);
    void onTaken(const Reply& reply);
    void setFlag(int flag);

    int gold = 0;
};

}  // namespace game::payReward
