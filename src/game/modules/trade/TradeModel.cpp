#include "game/modules/trade/TradeModel.h"

#include <algorithm>

#include "game/controls/Doors.h"
#include "game/net/cmd/MotorcadeCmd.h"

namespace game::trade {

void TradeModel::initialize() {
    using Cmd = MotorcadeCmd;
    const ServiceOptions one{.success = SuccessIf::NotZero, .once = true, .asksAgain = "WATCH_TRADE"};
    const auto raising = [this](const char* event) {
        return [this, event](const Reply& reply) { onChange(reply, event); };
    };
    addService("OPEN_TRADE", Cmd::DESC, Cmd::OPEN_TRADE, &TradeModel::onState,
               {.success = SuccessIf::NotZero});
    // The same request, but without covering the screen. It is for the time when the window is closed.
    addService("WATCH_TRADE", Cmd::DESC, Cmd::OPEN_TRADE, &TradeModel::onState,
               {.success = SuccessIf::NotZero, .covers = false});
    addService("REFRESH_QUALITY", Cmd::DESC, Cmd::REFRESH_QUALITY, raising("refreshQualityResult"), one);
    addService("BEGIN_TRADE", Cmd::DESC, Cmd::BEGIN_TRADE, raising("openTradeResult"), one);
    addService("SPEED_UP", Cmd::DESC, Cmd::SPEED_UP, raising("openTradeResult"), one);
    addService("CALL_CAR", Cmd::DESC, Cmd::CALL_CAR, raising("openTradeResult"), one);
    addService("ADD_TRADE", Cmd::DESC, Cmd::ADD_TRADE, &TradeModel::onAdd, one);
    addService("GET_AWARD", Cmd::DESC, Cmd::GET_AWARD, &TradeModel::onAward,
               {.success = SuccessIf::NotZero, .once = true});
    addPush(Cmd::PUSH_DESC, Cmd::PUSH_AWARD,
            [this](const Reply& push) { dispatch("pushAwardResult", Value::array({push.value})); });
}

void TradeModel::onState(const Reply& reply) {
    if (reply.accepted())
        take(reply, "openTradeResult");
}

void TradeModel::onChange(const Reply& reply, std::string_view event) {
    if (reply.acceptedOrTold())
        return take(reply, event);
    dispatch("tradeRefused");
}

void TradeModel::onAdd(const Reply& reply) {
    if (reply.accepted() || reply.value.isNone())
        return onChange(reply, "openTradeResult");
    offerTopUp(reply.result().msg);
    dispatch("tradeRefused");
}

void TradeModel::onAward(const Reply& reply) {
    if (!reply.accepted())
        return watchAgain();
    collected = convoy;
    leftBehind = underWay;
    dispatch("getAwardResult", std::exchange(awardObj, {}));
}

// Called when the server has not paid the rewards. Requests the state, which shows whether they were paid
// after all, or how long a caravan still travels. The window may then request the rewards again immediately.
// So after a second failure, the next request waits for some seconds.
void TradeModel::watchAgain() {
    pause->reset();
    if (std::exchange(hasWatchedAgain, true))
        pause->start();
    else
        request("WATCH_TRADE");
}

void TradeModel::take(const Reply& reply, std::string_view event) {
    const auto state = reply.value.to<TradeStateData>();
    if (!state)
        return;
    std::erase(state->car_list, nullptr);
    std::erase(state->award_list, nullptr);
    pause->reset();
    underWay.clear();
    std::ranges::copy_if(state->car_list, std::back_inserter(underWay),
                         [](const auto& car) { return car->status == TradeCarData::TRAVELLING; });
    const Convoy earlier = std::exchange(convoy, {});
    for (const auto& car : state->car_list)
        convoy.emplace_back(car->status, car->car_quality);
    if (convoy != earlier)
        hasWatchedAgain = false;
    state->isCollected = convoy == collected;
    awardObj.clear();
    if (!state->isCollected) {
        collected.clear();
        for (const auto& car : state->car_list)
            if (car->status == TradeCarData::ARRIVED)
                awardObj.insert(awardObj.end(), car->award_list.begin(), car->award_list.end());
    }
    dispatch(event, state);
    showUnexpected(std::exchange(leftBehind, {}), state->car_list);
}

// Some servers let a caravan arrive and pay its reward in one step. Then no state lists the caravan as
// arrived. This function finds such caravans, and shows their rewards. If several caravans had the same
// grade, the missing one is the one with the least time left.
void TradeModel::showUnexpected(Cars before, const Cars& now) {
    std::vector<int> listed;
    std::ranges::transform(now, std::back_inserter(listed), &TradeCarData::car_quality);
    std::ranges::stable_sort(before, std::greater(), &TradeCarData::left_time);
    std::vector<Ref<TradeAwardData>> awards;
    for (const auto& car : before)
        if (const auto still = std::ranges::find(listed, car->car_quality); still != listed.end())
            listed.erase(still);
        else
            awards.insert(awards.end(), car->award_list.begin(), car->award_list.end());
    if (!awards.empty())
        dispatch("getAwardResult", awards);
}

void TradeModel::onDispose() {
    pause->dispose();
    Model::onDispose();
}

}  // namespace game::trade
