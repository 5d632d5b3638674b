/*
 * Builds the page's module from its model, view and controller, whose types it passes to build().
 */
#include "game/modules/tradeConversion/TradeConversionModule.h"

#include "game/modules/tradeConversion/TradeConversionController.h"
#include "game/modules/tradeConversion/TradeConversionModel.h"
#include "game/modules/tradeConversion/TradeConversionView.h"

namespace game::tradeConversion {

void TradeConversionModule::initialize() {
    build<TradeConversionModel, TradeConversionView, TradeConversionController>();
}

}  // namespace game::tradeConversion
