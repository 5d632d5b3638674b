#include "game/modules/trade/TradeModel.h"

#include <algorithm>

#include "game/controls/Doors.h"
#include "game/net/cmd/MotorcadeCmd.h"

namespace game::trade {

void TradeModel::initialize() {
    using Cmd = MotorcadeCmd;
    const ServiceOptions changeOptions{
        .success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "WATCH_TRADE"};
    const auto handlerRaising = [this](const char* event) {
        return [this, event](const Reply& reply) { onChanged(reply, event); };
    };
    addService("OPEN_TRADE", Cmd::OPEN_TRADE, &TradeModel::onState, {.success = SuccessIf::NotZero});
    // The same request, but without covering the screen.
    addService("WATCH_TRADE", Cmd::OPEN_TRADE, &TradeModel::onState,
               {.success = SuccessIf::NotZero, .coversScreen = false});
    addService("REFRESH_QUALITY", Cmd::REFRESH_QUALITY, handlerRaising("refreshQualityResult"),
               changeOptions);
    addService("BEGIN_TRADE", Cmd::BEGIN_TRADE, handlerRaising("openTradeResult"), changeOptions);
    addService("SPEED_UP", Cmd::SPEED_UP, handlerRaising("openTradeResult"), changeOptions);
    addService("CALL_CAR", Cmd::CALL_CAR, handlerRaising("openTradeResult"), changeOptions);
    addService("ADD_TRADE", Cmd::ADD_TRADE, &TradeModel::onTradeAdded, changeOptions);
    addService("GET_AWARD", Cmd::GET_AWARD, &TradeModel::onAward,
               {.success = SuccessIf::NotZero, .dropsRepeats = true});
    addPush(Cmd::PUSH_AWARD, [this](const Reply& push) {
        hasPushedRewards = true;
        dispatch("pushAwardResult", Value::array({push.value}));
    });
}

void TradeModel::onState(const Reply& reply) {
    if (reply.accepted())
        applyState(reply, "openTradeResult");
}

void TradeModel::onChanged(const Reply& reply, std::string_view event) {
    if (reply.acceptedOrShowRefusal())
        return applyState(reply, event);
    dispatch("tradeRefused");
}

void TradeModel::onTradeAdded(const Reply& reply) {
    if (reply.accepted() || reply.value.isNone())
        return onChanged(reply, "openTradeResult");
    confirmTopUp(reply.result().msg);
    dispatch("tradeRefused");
}

void TradeModel::onAward(const Reply& reply) {
    if (!reply.accepted())
        return onRewardRequestFailed();
    rewardedCarStates = carStates;
    carsBeforeReward = travellingCars;
    dispatch("getAwardResult", std::exchange(awardObj, {}));
}

// Called when the request for the rewards was refused or got no reply. Requests the state, which shows
// whether the player has received the rewards after all. After a second failure, waits for some seconds
// before this request.
void TradeModel::onRewardRequestFailed() {
    retryTimer->reset();
    if (std::exchange(hasRequestFailed, true))
        retryTimer->start();
    else
        request("WATCH_TRADE");
}

void TradeModel::applyState(const Reply& reply, std::string_view event) {
    const auto state = reply.value.to<TradeStateData>();
    if (!state)
        return;
    std::erase(state->car_list, nullptr);
    std::erase(state->award_list, nullptr);
    retryTimer->reset();
    travellingCars.clear();
    std::ranges::copy_if(state->car_list, std::back_inserter(travellingCars),
                         [](const auto& car) { return car->status == TradeCarData::TRAVELLING; });
    const CarStates previousStates = std::exchange(carStates, {});
    for (const auto& car : state->car_list)
        carStates.emplace_back(car->status, car->car_quality);
    if (carStates != previousStates)
        hasRequestFailed = false;
    state->isCollected = carStates == rewardedCarStates;
    awardObj.clear();
    if (!state->isCollected) {
        rewardedCarStates.clear();
        for (const auto& car : state->car_list)
            if (car->status == TradeCarData::ARRIVED)
                awardObj.insert(awardObj.end(), car->award_list.begin(), car->award_list.end());
    }
    dispatch(event, state);
    const Cars carsBefore = std::exchange(carsBeforeReward, {});
    if (!std::exchange(hasPushedRewards, false))
        showMissedRewards(carsBefore, state->car_list);
}

// Some servers let a caravan arrive and give its reward in one step. Then no state lists the caravan as
// arrived. This function finds such caravans, and shows their rewards. If several caravans had the same
// grade, the missing one is the one with the least time left.
void TradeModel::showMissedRewards(Cars carsBefore, const Cars& carsNow) {
    std::vector<int> listedGrades;
    for (const auto& car : carsNow)
        if (car->status != TradeCarData::AT_HOME)
            listedGrades.push_back(car->car_quality);
    std::ranges::stable_sort(carsBefore, std::greater(), &TradeCarData::left_time);
    std::vector<Ref<TradeAwardData>> awards;
    for (const auto& car : carsBefore)
        if (const auto match = std::ranges::find(listedGrades, car->car_quality); match != listedGrades.end())
            listedGrades.erase(match);
        else
            awards.insert(awards.end(), car->award_list.begin(), car->award_list.end());
    if (!awards.empty())
        dispatch("getAwardResult", awards);
}

}  // namespace game::trade
