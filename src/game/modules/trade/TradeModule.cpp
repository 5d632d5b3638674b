/*
 * Builds the model, view and controller, then raises two of the model's events again on the
 * module, so build() comes first.
 */
#include "game/modules/trade/TradeModule.h"

#include "game/base/ForwardEvents.h"
#include "game/modules/trade/TradeController.h"
#include "game/modules/trade/TradeModel.h"
#include "game/modules/trade/TradeView.h"

namespace game::trade {

void TradeModule::initialize() {
    build<TradeModel, TradeView, TradeController>();
    forwardEvents(model(), {"openTradeResult", "tradeRefused"}, *this);
}

}  // namespace game::trade
