/*
 * Passes each state on to TradeWin or, while that does not exist, times the next arrival from it.
 * When the countdown completes, openTradeRequest leads to a new state, which comes back through
 * setMotorcadeWinData() and sets the countdown afresh.
 */
#include "game/modules/trade/TradeView.h"

#include <algorithm>

#include "game/manager/Atlases.h"
#include "game/modules/trade/patrs/TradeWin.h"

namespace game::trade {

namespace {

/// The seconds until the next request, if a caravan is still on its way although its time is over.
constexpr int REQUEST_PAUSE_SECONDS = 10;

bool isOverdue(const Ref<TradeCarData>& car) {
    return car->status == TradeCarData::TRAVELLING && car->left_time <= 0;
}

}  // namespace

TradeView::TradeView() {
    arrivalCountdown->on("complete", this, [this] { dispatch("openTradeRequest"); });
}

TradeView::~TradeView() = default;

void TradeView::initialize() {
    Atlases::loadForWindow(this, "caravan");
    arrivalCountdown->stop();
    tradeWin_ = add(make<TradeWin>());
    Window::initialize();
    border()->setTouchable(false);
}

void TradeView::setMotorcadeWinData(const Ref<TradeStateData>& state) {
    arrivalCountdown->stop();
    if (tradeWin_) {
        tradeWin_->setData(state);
        // The rewards are already collected, yet a caravan still counts as travelling, so the
        // state is requested again after 10 seconds.
        if (state->isCollected && std::ranges::any_of(state->car_list, isOverdue))
            arrivalCountdown->start(REQUEST_PAUSE_SECONDS);
    } else if (state->status == TradeCarData::TRAVELLING) {
        // With 30 seconds left it runs for 31, so the request follows the arrival.
        arrivalCountdown->start(state->left_time > 0 ? state->left_time + 1.0 : REQUEST_PAUSE_SECONDS);
    }
}

}  // namespace game::trade
