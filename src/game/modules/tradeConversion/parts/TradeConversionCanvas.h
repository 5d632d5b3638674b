// The content of the page: how many points a caravan brings, the reward that the player can get for his
// points, and buttons for the exchange and for the caravans' window.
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
    Ref<CustomButton> btnExchange, btnCaravans;
};

}  // namespace game::tradeConversion
