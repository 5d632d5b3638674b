// Asks for the caravans' state, changes it, and remembers what the arrived ones bring.
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Model.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

/// Raises "openTradeResult" and "refreshQualityResult" with the state, "getAwardResult" and "pushAwardResult"
/// with a list of awards, and "tradeRefused" when a change was not made.
class TradeModel : public Model {
public:
    void initialize() override;

protected:
    void onDispose() override;

private:
    using Cars = std::vector<Ref<TradeCarData>>;

    void onState(const Reply& reply);
    void onChange(const Reply& reply, std::string_view event);
    void onAdd(const Reply& reply);
    void onAward(const Reply& reply);
    void watchAgain();
    void take(const Reply& reply, std::string_view event);
    void showUnexpected(Cars before, const Cars& now);

    /// What the arrived caravans of the last state bring.
    std::vector<Ref<TradeAwardData>> awardObj;
    /// Status and grade of each caravan: in the last state, and when awards were last collected.
    using Convoy = std::vector<std::pair<int, int>>;
    Convoy convoy, collected;
    /// Those that were under way in the last state, and when awards were collected after it.
    Cars underWay, leftBehind;
    /// A collect of this convoy has been in vain.
    bool hasWatchedAgain = false;
    const Ref<Timer> pause = make<Timer>(
        10000, this, [this] { request("WATCH_TRADE"); }, 1);
};

}  // namespace game::trade
