// Requests the tasks of the army pay, and claims their rewards.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::provisions {

/// Raises "openProvisionsResult" when the tasks were loaded.
class ProvisionsModel : public Model {
public:
    void initialize() override;

    /// The tasks, as ArmyPayRow records.
    const Ref<kit::ListCollection> rows = make<kit::ListCollection>();
    bool hasReward = false;
    /// The scroll position of the list when the player last claimed a reward.
    double curPos = 0;

private:
    void onList(const Reply& reply);
    void onReward();
};

}  // namespace game::provisions
