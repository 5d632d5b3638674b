// Requests the data of the page, and exchanges the player's points for a reward.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::tradeConversion {

class TradeConversionModel : public ActivityPageModel {
public:
    TradeConversionModel() : ActivityPageModel("openTradeConversionResult") {}
    void initialize() override;
};

}  // namespace game::tradeConversion
