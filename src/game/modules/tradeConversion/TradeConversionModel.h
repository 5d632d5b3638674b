// Asks what points are worth, and exchanges them.
#pragma once

#include "game/controls/EventPage.h"

namespace game::tradeConversion {

class TradeConversionModel : public EventPageModel {
public:
    TradeConversionModel() : EventPageModel("openTradeConversionResult") {}
    void initialize() override;
};

}  // namespace game::tradeConversion
