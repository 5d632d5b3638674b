// What caravans earn in points, what those buy, and the way to the caravans.
#pragma once

#include "game/controls/Create.h"
#include "game/records/trade/TradeStateData.h"

namespace game::tradeConversion {

/// Bubbles "getPointAwardRequest".
class TradeConversionCanvas : public Control {
public:
    void setData(const TradePointData& state);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> points, reward, price;
    Ref<CustomButton> toCaravans;
};

}  // namespace game::tradeConversion
