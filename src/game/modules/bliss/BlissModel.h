// Loads the groups of shared rewards, and claims rewards.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::bliss {

/// Raises "setBlissData" after new data has been loaded into `groups`.
class BlissModel : public Model {
public:
    void initialize() override;

    /// The groups, as BlissDataVo records. The groups of the VIP levels come first.
    const Ref<kit::ListCollection> groups = make<kit::ListCollection>();

private:
    void onOpen(const Reply& reply);
    void onAward(const Reply& reply);
};

}  // namespace game::bliss
