// Requests the prices of the money tree, and shakes the tree.
#pragma once

#include "game/base/Model.h"

namespace game::amining {

/// Raises "mineSilverResult" with the prices, and "shakenResult" with the number of shakes that the server
/// has accepted. The levy is silver that the player could collect once a day, but no screen offers it. For
/// the levy, the model raises "getlevyResult" with the amount, and "levyResult" when it was collected.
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
