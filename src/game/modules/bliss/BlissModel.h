// The groups of shared rewards.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::bliss {

/// Raises "setBlissData" when the groups are new.
class BlissModel : public Model {
public:
    void initialize() override;

    /// Of BlissDataVo; those of the VIP levels come first.
    const Ref<kit::ListCollection> groups = make<kit::ListCollection>();

private:
    void onOpen(const Reply& reply);
    void onAward(const Reply& reply);
};

}  // namespace game::bliss
