// Dissolves all spare copies at a stroke.
#pragma once

#include "game/base/Model.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "kit/ListCollection.h"

namespace game::alchemy {

/// Raises "FastDecomposeResult" with the gain.
class FastDecomposeModel : public Model {
public:
    void initialize() override;

    /// A FastDecomposeData for each quality that can be swept, the lowest first.
    const Ref<kit::ListCollection> allFastDecomposeCollection = make<kit::ListCollection>();
    /// Fills the rows with what the sweep would take, and gives their sum.
    int getExpByType(Sweep sweep);
    void resetAllFastDecomposeData();
    /// Dissolves what the rows show.
    void dissolve(Sweep sweep);

private:
    void onSwept(const Reply& reply);
};

}  // namespace game::alchemy
