#include "game/modules/trade/TradeController.h"

#include "engine/core/Event.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/items/Rewards.h"
#include "game/modules/trade/TradeView.h"
#include "game/modules/trade/patrs/TradeWin.h"

namespace game::trade {

void TradeController::initialize() {
    view()->on("addedToStage", this, &TradeController::askForState);
    // During a battle, wait with the request. Otherwise the reward of an arrived caravan would cover the
    // board while the time of the player's turn runs out.
    const auto askInPeace = [this] { afterBattle(this, &TradeController::askForState); };
    view()->on("openTradeRequest", this, askInPeace);
    gameEvents().on("BackInGame", this, askInPeace);
    gameEvents().on("DayBegan", this, &TradeController::askForState);
    view()->on("getAwardRequest", this, [this] { afterBattle(this, &TradeController::collect); });
    requestOn("refreshQualityRequest", "REFRESH_QUALITY");
    requestOn("beginTradeRequest", "BEGIN_TRADE");
    requestOn("speedUpRequest", "SPEED_UP");
    requestOn("addTradeRequest", "ADD_TRADE");
    requestOn("callCarRequest", "CALL_CAR");

    model()->on("openTradeResult", this, [this](Event& event) {
        view<TradeView>()->setMotorcadeWinData(event.data.as<TradeStateData>());
    });
    model()->on("pushAwardResult", this, [this](Event& event) {
        for (const Value& award : event.data)
            awards.append(award);
        afterBattle(this, &TradeController::showAwards);
    });
    // These events only follow requests of TradeWin, so it exists when they are raised.
    const auto content = [this] { return view<TradeView>()->tradeWin(); };
    model()->on("refreshQualityResult", this,
                [=](Event& event) { content()->setRefreshData(event.data.as<TradeStateData>()); });
    model()->on("getAwardResult", this, [=](Event& event) { content()->getAwardMsg(event.data); });
    model()->on("tradeRefused", this, [=] { content()->enableButtons(); });
    askForState();
}

void TradeController::collect() {
    afterLesson(this, [this] { model()->request("GET_AWARD"); });
}

void TradeController::showAwards() {
    afterLesson(this, [awards = std::exchange(awards, Value::array())] {
        showRewards(rewardsOf(awards, TRADE_REWARDS));
    });
}

void TradeController::askForState() {
    model()->request(view()->isOnStage() ? "OPEN_TRADE" : "WATCH_TRADE");
}

}  // namespace game::trade
