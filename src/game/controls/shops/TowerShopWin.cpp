#include "game/controls/shops/TowerShopWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/shops/ShopItemRenderer.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

namespace {

// The height of three rows of articles and the gaps between them.
constexpr double GRID_HEIGHT = 486;
constexpr double BOTTOM_LINE = 46;

}  // namespace

void TowerShopWin::initialize() {
    Window::initialize();
    creatShopItemList();
    pnlPage = add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 120, 30);
    lblPage = add(label({.size = 20, .align = Align::Centre}), 0, 0, 120);
    clbDesc = add(label(20, 0xFFFFFF, text("tower_desc")));
    clTowerGoldDesc = add(label(20, 0xFFFFFF, text("tower_coins") + ":"));
    amount = add(make<StyleLabel>());
    amount->setFormat(textFormat(20, 0xFFFFFF));
    if (!buyWin)
        buyWin = make<TowerShopBuyWin>();
    buyWin->on("ConfirmOperate", this, &TowerShopWin::onBuyBtnClickHandle);
    on("addedToStage", this, &TowerShopWin::onShown);
    dispatch("finashCreateList");
}

void TowerShopWin::creatShopItemList() {
    articles = add(make<List>(itemRendererFactory(), TiledRows{.gap = 2, .pages = Pages::Across}));
    articles->setName("shopList");
    articles->setScrollBarsVisible(false);
    articles->on("scroll", this, &TowerShopWin::onScroll);
    articles->on("confirmBuyItem", this, &TowerShopWin::onConfirmBuyItem);
}

CellFactory TowerShopWin::itemRendererFactory() {
    return cells<ShopItemRenderer>();
}

// The size can change, because a shop can also be a page in a smaller window.
void TowerShopWin::layout() {
    Window::layout();
    const double bottom = height() - BOTTOM_LINE;
    articles->place(0, std::max(0.0, (bottom - GRID_HEIGHT) / 2), width(), GRID_HEIGHT);
    pnlPage->place((width() - 120) / 2, bottom);
    lblPage->place(pnlPage->x(), bottom + 2);
    clbDesc->place(35, bottom + 2);
    clTowerGoldDesc->validate();
    clTowerGoldDesc->place(width() - 240, bottom + 2);
    amount->place(clTowerGoldDesc->x() + clTowerGoldDesc->width() + 5, bottom + 2);
}

void TowerShopWin::onShown() {
    nudged = false;
    onScrollToPosition();
}

void TowerShopWin::onScroll() {
    lblPage->setText(std::to_string(articles->pageIndex() + 1) + " / " +
                     std::to_string(articles->pageCount()));
    CardTip::close();
    if (!nudged)
        onScrollToPosition();
}

void TowerShopWin::onScrollToPosition() {
    if (!isOnStage() || articles->pageCount() < 2)
        return;
    nudged = true;
    articles->scrollTo(-300, 0, 0.2);
}

void TowerShopWin::onTriggeredClose() {
    const Ref<TowerShopWin> held(this);
    removeFromParent();
    articles->scrollToPage(0);
    dispatch("closeShopWin");
}

void TowerShopWin::onConfirmBuyItem(Event& event) {
    if (CustomPopUpManager::isPopUp(buyWin.get()))
        return;
    buyWin->setData(event.data);
    CustomPopUpManager::show(buyWin.get(), this);
}

void TowerShopWin::onBuyBtnClickHandle(Event& event) {
    const Value& bought = event.data;
    bubble("getShopItemPrice", totalOf(bought));
    bubble("buyShopItem", Value::object({{"item_id", bought["item_id"]},
                                         {"num", bought["num"]},
                                         {"shop_type", bought["shop_type"]},
                                         {"sid", buyWin->data()["sid"]}}));
}

void TowerShopWin::comfirmRemove() {
    if (CustomPopUpManager::isPopUp(buyWin.get()))
        CustomPopUpManager::removePopUp(buyWin.get());
}

}  // namespace game
