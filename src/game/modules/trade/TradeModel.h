// Requests and changes the state of the caravans, and stores the rewards of those that have arrived.
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Model.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

/// Raises these events:
/// - "openTradeResult": the state of the caravans, as a TradeStateData.
/// - "refreshQualityResult": the same, after the player has paid for another grade.
/// - "getAwardResult": the player has received these rewards, a list of TradeAwardData.
/// - "pushAwardResult": the same, but the server has sent the rewards without a request.
/// - "tradeRefused": the server has refused to change something, or has not answered.
class TradeModel : public Model {
public:
    void initialize() override;

private:
    using Cars = std::vector<Ref<TradeCarData>>;

    void onState(const Reply& reply);
    void onChanged(const Reply& reply, std::string_view event);
    void onTradeAdded(const Reply& reply);
    void onAward(const Reply& reply);
    void onRewardRequestFailed();
    void applyState(const Reply& reply, std::string_view event);
    void showMissedRewards(Cars carsBefore, const Cars& carsNow);

    /// The rewards of the caravans that have arrived, from the last state. Empty if the player already has
    /// them.
    std::vector<Ref<TradeAwardData>> awardObj;
    /// The status and the grade of each caravan.
    using CarStates = std::vector<std::pair<int, int>>;
    /// The caravans in the last state.
    CarStates carStates;
    /// The caravans when the player last received rewards. Cleared as soon as the caravans change.
    CarStates rewardedCarStates;
    /// The caravans that were travelling in the last state.
    Cars travellingCars;
    /// The caravans that were travelling when the player last received rewards. Cleared when the next state
    /// arrives.
    Cars carsBeforeReward;
    /// Whether the server has pushed rewards since the last state. Then the player already knows what his
    /// caravans have brought.
    bool hasPushedRewards = false;
    /// Whether a request for the rewards has failed since the caravans last changed.
    bool hasRequestFailed = false;
    /// Requests the state some seconds after repeated failures: see onRewardRequestFailed().
    const Ref<Timer> retryTimer = adopt(make<Timer>(
        10000, this, [this] { request("WATCH_TRADE"); }, 1));
};

}  // namespace game::trade
