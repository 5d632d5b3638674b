#include "game/modules/trade/TradeController.h"

#include "engine/core/Event.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/items/Rewards.h"
#include "game/modules/trade/TradeView.h"
#include "game/modules/trade/patrs/TradeWin.h"

namespace game::trade {

void TradeController::initialize() {
    view()->on("addedToStage", this, &TradeController::askForState);
    view()->on("openTradeRequest", this, &TradeController::askForState);
    gameEvents().on("BackInGame", this, &TradeController::askForState);
    requestOn("refreshQualityRequest", "REFRESH_QUALITY");
    requestOn("beginTradeRequest", "BEGIN_TRADE");
    requestOn("getAwardRequest", "GET_AWARD");
    requestOn("speedUpRequest", "SPEED_UP");
    requestOn("addTradeRequest", "ADD_TRADE");
    requestOn("callCarRequest", "CALL_CAR");

    model()->on("openTradeResult", this, [this](Event& event) {
        view<TradeView>()->setMotorcadeWinData(event.data.as<TradeStateData>());
    });
    model()->on("pushAwardResult", this, [this](Event& event) {
        afterLesson(this, [award = event.data] { showRewards(rewardsOf(award, TRADE_REWARDS)); });
    });
    // These answer what only the window's content asks.
    const auto content = [this] { return view<TradeView>()->tradeWin(); };
    model()->on("refreshQualityResult", this,
                [=](Event& event) { content()->setRefreshData(event.data.as<TradeStateData>()); });
    model()->on("getAwardResult", this, [=](Event& event) { content()->getAwardMsg(event.data); });
    model()->on("tradeRefused", this, [=] { content()->enableButtons(); });
    askForState();
}

void TradeController::askForState() {
    model()->request(view()->isOnStage() ? "OPEN_TRADE" : "WATCH_TRADE");
}

}  // namespace game::trade
