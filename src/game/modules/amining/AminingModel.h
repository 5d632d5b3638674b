// Requests the prices of the money tree, and shakes the tree.
#pragma once

#include "game/base/Model.h"

namespace game::amining {

/// Raises these events:
/// - "mineSilverResult" with the prices.
/// - "shakenResult" with the number of shakes that the server has accepted.
/// - "getlevyResult" with the amount of the levy, and "levyResult" when it was collected. The levy is silver
///   that the player could claim once a day, but no screen offers it.
class AminingModel : public Model {
public:
    void initialize() override;

private:
    void onPrices(const Reply& reply);
    void onShaken(const Reply& reply, int shakeCount);
    void onLevyType(const Reply& reply);
    void onLevy(const Reply& reply);
};

}  // namespace game::amining
