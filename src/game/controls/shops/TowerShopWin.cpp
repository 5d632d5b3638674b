/*
 * Runs a shop window: a paged grid of articles, a footer with the page number and the balance, and
 * a quantity pop-up. A "confirmBuyItem" event from the grid fills and opens the pop-up. Its
 * "ConfirmOperate" comes back here and leaves as two bubbling events, so a listener has to carry
 * out the purchase and then call comfirmRemove().
 */
#include "game/controls/shops/TowerShopWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

namespace {

// Enough for three rows of articles with the gaps between them.
constexpr double GRID_HEIGHT = 486;
constexpr double FOOTER_HEIGHT = 46;

}  // namespace

void TowerShopWin::initialize() {
    Window::initialize();
    creatShopItemList();
    pageNumberPanel = add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 120, 30);
    lblPage = add(label({.size = 20, .align = Align::Centre}), 0, 0, 120);
    lblPaymentHint = add(label(20, 0xFFFFFF, text("tower_desc")));
    lblBalanceTitle = add(label(20, 0xFFFFFF, text("tower_coins") + ":"));
    clTowerGold_ = add(make<StyleLabel>());
    clTowerGold_->setFormat(textFormat(20, 0xFFFFFF));
    if (!buyWinState_)
        buyWinState_ = make<TowerShopBuyWin>();
    buyWinState_->on("ConfirmOperate", this, &TowerShopWin::onBuyBtnClickHandle);
    on("addedToStage", this, &TowerShopWin::onShown);
    dispatch("finashCreateList");
}

void TowerShopWin::creatShopItemList() {
    shopItemList_ = add(make<List>(itemRendererFactory(), TiledRows{.gap = 2, .pages = Pages::Across}));
    shopItemList_->setName("shopList");
    shopItemList_->setScrollBarsVisible(false);
    shopItemList_->on("scroll", this, &TowerShopWin::onScroll);
    shopItemList_->on("confirmBuyItem", this, &TowerShopWin::onConfirmBuyItem);
}

CellFactory TowerShopWin::itemRendererFactory() {
    return cells<ShopItemRenderer>();
}

// The size can change, because a shop can also be a page in a smaller window.
void TowerShopWin::layout() {
    Window::layout();
    const double bottom = height() - FOOTER_HEIGHT;
    // Centres the grid above the footer. At a height of 640 the bottom is 594 and the grid starts
    // at (594 - 486) / 2 = 54. Below a height of 532 it stays at 0.
    shopItemList_->place(0, std::max(0.0, (bottom - GRID_HEIGHT) / 2), width(), GRID_HEIGHT);
    pageNumberPanel->place((width() - 120) / 2, bottom);
    lblPage->place(pageNumberPanel->x(), bottom + 2);
    lblPaymentHint->place(35, bottom + 2);
    // The balance is placed by the width of this title, so the title must be measured first.
    lblBalanceTitle->validate();
    lblBalanceTitle->place(width() - 240, bottom + 2);
    clTowerGold_->place(lblBalanceTitle->x() + lblBalanceTitle->width() + 5, bottom + 2);
}

void TowerShopWin::onShown() {
    hasMovedGrid = false;
    onScrollToPosition();
}

void TowerShopWin::onScroll() {
    lblPage->setText(std::to_string(shopItemList_->pageIndex() + 1) + " / " +
                     std::to_string(shopItemList_->pageCount()));
    CardTip::close();
    if (!hasMovedGrid)
        onScrollToPosition();
}

void TowerShopWin::onScrollToPosition() {
    // Returning here leaves hasMovedGrid false, so a later "scroll" event tries again once there
    // are two pages.
    if (!isOnStage() || shopItemList_->pageCount() < 2)
        return;
    // Set before scrollTo(), whose own "scroll" events would otherwise start the movement again.
    hasMovedGrid = true;
    shopItemList_->scrollTo(-300, 0, 0.2);
}

void TowerShopWin::onTriggeredClose() {
    // Leaving the parent can drop the last other reference, and members are still used after it.
    const Ref<TowerShopWin> keepAlive(this);
    removeFromParent();
    shopItemList_->scrollToPage(0);
    dispatch("closeShopWin");
}

void TowerShopWin::onConfirmBuyItem(Event& event) {
    if (CustomPopUpManager::isPopUp(buyWinState_.get()))
        return;
    buyWinState_->setData(event.data);
    CustomPopUpManager::show(buyWinState_.get(), this);
}

void TowerShopWin::onBuyBtnClickHandle(Event& event) {
    const Value& purchase = event.data;
    bubble("getShopItemPrice", totalPrice(purchase));
    // The pop-up's purchase data has no sid, so it is taken from the article that was put into the
    // pop-up.
    bubble("buyShopItem", {{"item_id", purchase["item_id"]},
                           {"num", purchase["num"]},
                           {"shop_type", purchase["shop_type"]},
                           {"sid", buyWinState_->data()["sid"]}});
}

void TowerShopWin::comfirmRemove() {
    if (CustomPopUpManager::isPopUp(buyWinState_.get()))
        CustomPopUpManager::removePopUp(buyWinState_.get());
}

}  // namespace game
