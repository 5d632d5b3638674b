// The caravans' window. Until it is first shown, it only waits for the next arrival.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/windows/Window.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

class TradeWin;

/// Raises "openTradeRequest"; the events of its content bubble up to it.
class TradeView : public Window {
public:
    TradeView();
    ~TradeView() override;

    void setMotorcadeWinData(const Ref<TradeStateData>& state);
    /// Null before the first showing.
    TradeWin* tradeWin() const { return content.get(); }

protected:
    void initialize() override;
    void onDispose() override;

private:
    Ref<TradeWin> content;
    const Ref<Countdown> nextArrival = make<Countdown>();
};

}  // namespace game::trade
