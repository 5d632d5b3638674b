// The content of the page: how many points the caravans earn, the reward with its price in points, and a
// button that opens the window of the caravans.
#pragma once

#include "game/controls/Create.h"
#include "game/records/trade/TradeStateData.h"

namespace game::tradeConversion {

/// Raises "getPointAwardRequest" when the player exchanges his points. The event bubbles.
class TradeConversionCanvas : public Control {
public:
    void setData(const TradePointData& state);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> pointsLabel, rewardLabel, priceLabel;
    Ref<CustomButton> btnCaravans;
};

}  // namespace game::tradeConversion
