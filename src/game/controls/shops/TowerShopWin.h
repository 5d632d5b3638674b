// A shop for one currency. A derived class provides the articles, and sends the purchase:
//
//     void LanternShopWin::initialize() {
//         TowerShopWin::initialize();
//         shopItemList()->setDataProvider(model()->articles);
//         on("buyShopItem", this, &LanternShopWin::onBuy);       // item_id, num, shop_type, sid
//     }
#pragma once

#include "game/controls/StyleLabel.h"
#include "game/controls/shops/TowerShopBuyWin.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game {

class TowerShopWin : public Window {
public:
    List* shopItemList() const { return shopItemList_.get(); }
    /// The label that shows how much of the currency the player has.
    StyleLabel* clTowerGold() const { return clTowerGold_.get(); }
    TowerShopBuyWin* buyWinState() const { return buyWinState_.get(); }
    /// Closes the quantity pop-up. Call this when the server has answered the purchase.
    void comfirmRemove();

protected:
    void initialize() override;
    /// Moves the grid a little, so that the player sees that there is more than one page.
    virtual void onScrollToPosition();
    /// Closes the shop, and raises "closeShopWin". The next time, the shop begins with its first page.
    void onTriggeredClose() override;
    /// Creates the list `shopItemList_`.
    virtual void creatShopItemList();
    /// Returns the factory for the cells. A derived shop with its own cells returns, for example,
    /// cells<LanternCell>().
    virtual CellFactory itemRendererFactory();
    /// Raises "getShopItemPrice" and "buyShopItem" after the player has confirmed the quantity.
    virtual void onBuyBtnClickHandle(Event& event);
    /// Opens the quantity pop-up after a tap on the buy button of an article.
    virtual void onConfirmBuyItem(Event& event);
    void layout() override;

    Ref<List> shopItemList_;
    Ref<StyleLabel> clTowerGold_;
    Ref<CustomLabel> lblBalanceTitle;
    Ref<CustomLabel> lblPaymentHint;
    Ref<Panel> pageNumberPanel;
    Ref<CustomLabel> lblPage;
    /// The quantity pop-up. A derived shop can create its own here, before it calls initialize() of this
    /// class.
    Ref<TowerShopBuyWin> buyWinState_;

private:
    void onScroll();
    void onShown();

    bool hasMovedGrid = false;
};

}  // namespace game
