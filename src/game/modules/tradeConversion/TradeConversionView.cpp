/*
 * Places the canvas on a painted backdrop and hands it the page's data, but only if that is a
 * TradePointData.
 */
#include "game/modules/tradeConversion/TradeConversionView.h"

namespace game::tradeConversion {

void TradeConversionView::initialize() {
    addPaintedBackdrop("goddess/girl", "tradeConversion");
    addPeriod(330, 28, text("tarde_yongjiukaifang"));
    add(tradeConversionCanvas);
}

void TradeConversionView::commitData() {
    if (const auto state = data().to<TradePointData>())
        tradeConversionCanvas->setData(*state);
}

}  // namespace game::tradeConversion
