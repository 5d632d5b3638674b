#include "game/modules/trade/TradeView.h"

#include <algorithm>

#include "game/manager/Atlases.h"
#include "game/modules/trade/patrs/TradeWin.h"

namespace game::trade {

namespace {

/// The seconds until the next request, if the server has not sent when a caravan will arrive.
constexpr int PAUSE = 10;

bool isOverdue(const Ref<TradeCarData>& car) {
    return car->status == TradeCarData::TRAVELLING && car->left_time <= 0;
}

}  // namespace

TradeView::TradeView() {
    nextArrival->on("complete", this, [this] { dispatch("openTradeRequest"); });
}

TradeView::~TradeView() = default;

void TradeView::initialize() {
    Atlases::keepFor(this, "caravan");
    nextArrival->stop();
    content = add(make<TradeWin>());
    Window::initialize();
    border()->setTouchable(false);
}

void TradeView::setMotorcadeWinData(const Ref<TradeStateData>& state) {
    nextArrival->stop();
    if (content) {
        content->setData(state);
        if (state->isCollected && std::ranges::any_of(state->car_list, isOverdue))
            nextArrival->start(PAUSE);
    } else if (state->status == TradeCarData::TRAVELLING) {
        nextArrival->start(state->left_time > 0 ? state->left_time + 1.0 : PAUSE);
    }
}

void TradeView::onDispose() {
    nextArrival->dispose();
    Window::onDispose();
}

}  // namespace game::trade
