// The page of the caravans' points.
#pragma once

#include "game/controls/EventPage.h"
#include "game/modules/tradeConversion/parts/TradeConversionCanvas.h"

namespace game::tradeConversion {

class TradeConversionView : public EventPage {
public:
    /// The page is open for good, whatever period the server names.
    void setSelectedData(Ref<ActivityListData>) override {}

    const Ref<TradeConversionCanvas> tradeConversionCanvas = make<TradeConversionCanvas>();

protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::tradeConversion
