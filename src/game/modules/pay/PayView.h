// The top-up window. It shows the player's VIP progress, and the packs below it.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/pay/parts/PayPopups.h"
#include "game/modules/pay/parts/PayVipPanel.h"

namespace game::pay {

/// Raises "Pay" with the PayData of a pack, "Refresh" when the player wants to update his VIP level,
/// "getPayReward" when he claims a reward, and "askForAward" if a reward was announced while the window was
/// closed.
class PayView : public Window {
public:
    /// Shows the VIP data of the model.
    void showVip();
    /// Opens the pop-up that follows a payment. Does nothing if the window is closed.
    void addGoOnPayWinPopup();
    /// Closes the pop-up that suggests a bigger pack.
    void removePayMaxConfirmWin();
    /// Asks the player whether he wants to claim the reward for a top-up. If the window is closed, he is
    /// asked when he opens it.
    void addView(Value offer);
    void closeRewardPopup();

protected:
    void initialize() override;
    void onDispose() override;

private:
    void onShown();
    void onBuy(Event& event);

    Ref<PayVipPanel> vipPanel;
    Ref<List> list;
    const Ref<PayGoOnWin> nextLevelPopup = make<PayGoOnWin>();
    const Ref<PayMaxConfirmWin> biggerPackPopup = make<PayMaxConfirmWin>();
    const Ref<PayAwardPopup> rewardPopup = make<PayAwardPopup>();
    bool isRewardPending = false;
};

}  // namespace game::pay
