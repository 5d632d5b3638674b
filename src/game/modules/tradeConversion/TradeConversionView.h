// The page on which the player exchanges the points of his caravans.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/tradeConversion/parts/TradeConversionCanvas.h"

namespace game::tradeConversion {

class TradeConversionView : public ActivityPage {
public:
    /// Does nothing, because this page has no period. It is always available.
    void setSelectedData(Ref<ActivityListData>) override {}

    const Ref<TradeConversionCanvas> tradeConversionCanvas = make<TradeConversionCanvas>();

protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::tradeConversion
