// The goals of the army pay.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::provisions {

/// Raises "openProvisionsResult" when the list is new.
class ProvisionsModel : public Model {
public:
    void initialize() override;

    /// Of ArmyPayRow.
    const Ref<kit::ListCollection> rows = make<kit::ListCollection>();
    bool hasReward = false;
    /// Where the list stood at the last claim.
    double curPos = 0;

private:
    void onList(const Reply& reply);
    void onReward(const Reply& reply);
};

}  // namespace game::provisions
