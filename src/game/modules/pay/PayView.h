// The packs, below the player's VIP progress.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/pay/parts/PayPopups.h"
#include "game/modules/pay/parts/PayVipPanel.h"

namespace game::pay {

/// Raises "Pay" with a PayData, "Refresh", "getPayReward", and "askForAward" for one that was offered while the
/// window was closed.
class PayView : public Window {
public:
    void showVip();
    void addGoOnPayWinPopup();
    void removePayMaxConfirmWin();
    /// Offers the award for a top-up: now, or when the window is next shown.
    void addView(Value offer);
    void removeAward();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void onShown();
    void onBuy(Event& event);

    Ref<PayVipPanel> vipPanel;
    Ref<List> list;
    const Ref<PayGoOnWin> goOn = make<PayGoOnWin>();
    const Ref<PayMaxConfirmWin> upsell = make<PayMaxConfirmWin>();
    const Ref<PayAwardPopup> award = make<PayAwardPopup>();
    bool isAwardWaiting = false;
};

}  // namespace game::pay
