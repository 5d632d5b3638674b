// The top-up window. It shows the player's VIP progress, and below it the packs of gold that he can buy.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/pay/PayModel.h"
#include "game/modules/pay/parts/PayPopups.h"
#include "game/modules/pay/parts/PayVipPanel.h"

namespace game::pay {

/// Raises "Pay" with the PayData of the pack that the player wants to buy, "Refresh" when he wants to know
/// whether his payments have arrived, and "getPayReward" when he claims a reward. Raises "askForAward" when
/// the window opens after a reward was announced while it was closed.
class PayView : public ViewOf<PayModel, Window> {
public:
    /// Shows the VIP data of the model.
    void showVip();
    /// Opens the pop-up that follows a payment. Does nothing if the window is closed.
    void addGoOnPayWinPopup();
    /// Closes the pop-up that suggests a pack with more gold.
    void removePayMaxConfirmWin();
    /// Asks the player whether he wants to claim the reward for a top-up. If the window is closed, he is
    /// asked when he opens it.
    void addView(Value reward);
    void closeRewardPopup();

protected:
    void initialize() override;

private:
    void onShown();
    void onBuy(Event& event);

    Ref<PayVipPanel> vipPanel;
    Ref<List> list;
    const Ref<PayGoOnWin> nextLevelPopup = adopt(make<PayGoOnWin>());
    const Ref<PayMaxConfirmWin> biggerPackPopup = adopt(make<PayMaxConfirmWin>());
    const Ref<PayAwardPopup> rewardPopup = adopt(make<PayAwardPopup>());
    bool isRewardPending = false;
};

}  // namespace game::pay
