#include "game/modules/pay/PayView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/pay/parts/PayItemRenderer.h"

namespace game::pay {

void PayView::initialize() {
    Atlases::loadForWindow(this, "pay");
    add(tiles("window-background2", "sceneIcons"), 15, 15, 930, 105);
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 12, 118, 936, 5);
    Window::initialize();
    vipPanel = add(make<PayVipPanel>(), 30, 22);
    list = add(make<List>(cells<PayItemRenderer>(), Column{.gap = 8}), 30, 134, 906, 486);
    list->setName("packs");
    list->setSelectable(false);
    list->setDataProvider(model()->payCollection);

    list->on("BuyRedDiamond", this, &PayView::onBuy);
    biggerPackPopup->on("Pay", this, [this](Event& event) { dispatch("Pay", event.data); });
    rewardPopup->on("getPayReward", this, [this] { dispatch("getPayReward"); });
    on("addedToStage", this, &PayView::onShown);
}

void PayView::onShown() {
    vipPanel->setVisible(PlatformManager::channelData().isVip != 0);
    list->scrollToStart(0.2);
    // Wait until the window itself has been added to the pop-ups, because the question must lie above it.
    after(0, this, [this] {
        // Ask the server again, because the player may have claimed the reward in another window.
        if (std::exchange(isRewardPending, false))
            dispatch("askForAward");
    });
}

// The player's first payment brings twice the gold. So before it, a pop-up suggests a pack with more gold, if
// there is one. Note that isFirstPay() is true if the player has already paid.
void PayView::onBuy(Event& event) {
    const auto pack = event.data.as<PayData>();
    const auto biggerPack = DataManager::payMap.find(pack->pay_maxId);
    if (PayModel::isFirstPay() || pack->pay_maxId <= 0 || biggerPack == DataManager::payMap.end())
        return dispatch("Pay", pack);
    biggerPackPopup->showWith(Value::array({pack, biggerPack->second}));
}

void PayView::showVip() {
    if (vipPanel)
        vipPanel->setVipData(model()->vipData);
}

void PayView::addGoOnPayWinPopup() {
    if (!isOnStage())
        return;
    nextLevelPopup->showWith(model()->vipData);
    // The question whether the player wants to claim a reward must stay above the new pop-up.
    if (rewardPopup->isOnStage())
        CustomPopUpManager::show(rewardPopup.get());
}

void PayView::removePayMaxConfirmWin() {
    biggerPackPopup->removeFromParent();
}

void PayView::addView(Value reward) {
    if (isOnStage())
        rewardPopup->showWith(std::move(reward));
    else
        isRewardPending = true;
}

void PayView::closeRewardPopup() {
    rewardPopup->removeFromParent();
}

}  // namespace game::pay
