#include "game/modules/tradeConversion/TradeConversionView.h"

namespace game::tradeConversion {

void TradeConversionView::initialize() {
    addBackdrop();
    addPeriod(330, 28, text("tarde_yongjiukaifang"));
    add(picture("goddess/girl", "modulesUI3"), 50, 45);
    add(tradeConversionCanvas);
}

void TradeConversionView::commitData() {
    if (const auto state = data().to<TradePointData>())
        tradeConversionCanvas->setData(*state);
}

}  // namespace game::tradeConversion
