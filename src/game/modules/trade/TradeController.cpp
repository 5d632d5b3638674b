#include "game/modules/trade/TradeController.h"

#include "engine/core/Event.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/AfterLesson.h"
#include "game/controls/items/Rewards.h"
#include "game/modules/trade/patrs/TradeWin.h"

namespace game::trade {

namespace {

/// The server sends each reward of a caravan in a push of its own. So the client waits for this time, and then
/// shows them together.
constexpr double PUSH_SECONDS = 0.2;

}  // namespace

void TradeController::initialize() {
    view()->on("addedToStage", this, &TradeController::requestState);
    // During a battle, wait with the request. Otherwise the reward of an arrived caravan would cover the
    // board while the time of the player's turn runs out.
    const auto requestAfterBattle = [this] { afterBattle(this, &TradeController::requestState); };
    view()->on("openTradeRequest", this, requestAfterBattle);
    gameEvents().on("BackInGame", this, requestAfterBattle);
    gameEvents().on("DayBegan", this, &TradeController::requestState);
    view()->on("getAwardRequest", this, [this] { afterBattle(this, &TradeController::requestRewards); });
    requestOn("refreshQualityRequest", "REFRESH_QUALITY");
    requestOn("beginTradeRequest", "BEGIN_TRADE");
    requestOn("speedUpRequest", "SPEED_UP");
    requestOn("addTradeRequest", "ADD_TRADE");
    requestOn("callCarRequest", "CALL_CAR");

    model()->on("openTradeResult", this,
                [this](Event& event) { view()->setMotorcadeWinData(event.data.as<TradeStateData>()); });
    model()->on("pushAwardResult", this, [this](Event& event) {
        if (pushedRewards.isEmpty())
            after(PUSH_SECONDS, this, [this] { afterBattle(this, &TradeController::showPushedRewards); });
        for (const Value& award : event.data)
            pushedRewards.append(award);
    });
    // These events only follow requests of TradeWin, so it exists when they are raised.
    const auto tradeWin = [this] { return view()->tradeWin(); };
    model()->on("refreshQualityResult", this,
                [=](Event& event) { tradeWin()->setRefreshData(event.data.as<TradeStateData>()); });
    model()->on("getAwardResult", this, [=](Event& event) { tradeWin()->getAwardMsg(event.data); });
    model()->on("tradeRefused", this, [=] { tradeWin()->enableButtons(); });
    requestState();
}

void TradeController::requestRewards() {
    afterLesson(this, [this] { model()->request("GET_AWARD"); });
}

void TradeController::showPushedRewards() {
    afterLesson(this, [awards = std::exchange(pushedRewards, Value::array())] {
        showRewards(rewardsOf(awards, TRADE_REWARD_FORMAT));
    });
}

void TradeController::requestState() {
    model()->request(view()->isOnStage() ? "OPEN_TRADE" : "WATCH_TRADE");
}

}  // namespace game::trade
