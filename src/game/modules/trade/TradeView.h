// The window of the caravans. Its content is created when it is shown for the first time. Before that, the
// view only waits for the next arrival.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/windows/Window.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

class TradeWin;

/// Raises "openTradeRequest" when a caravan should have arrived. The events of TradeWin bubble up to this
/// window.
class TradeView : public Window {
public:
    TradeView();
    ~TradeView() override;

    void setMotorcadeWinData(const Ref<TradeStateData>& state);
    /// Returns the content of the window, or null if the window was never shown.
    TradeWin* tradeWin() const { return tradeWin_.get(); }

protected:
    void initialize() override;

private:
    Ref<TradeWin> tradeWin_;
    const Ref<Countdown> arrivalCountdown = adopt(make<Countdown>());
};

}  // namespace game::trade
