// A shop for one currency. Whoever derives from it brings the articles and sends the purchase:
//
//     void BadgeShopWin::initialize() {
//         TowerShopWin::initialize();
//         shopItemList()->setDataProvider(model<ArenaModel>()->articles);
//         on("buyShopItem", this, &BadgeShopWin::onBuy);       // item_id, num, shop_type, sid
//     }
#pragma once

#include "game/controls/StyleLabel.h"
#include "game/controls/shops/TowerShopBuyWin.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game {

class TowerShopWin : public Window {
public:
    List* shopItemList() const { return articles.get(); }
    /// What the player has of the currency.
    StyleLabel* clTowerGold() const { return amount.get(); }
    TowerShopBuyWin* buyWinState() const { return buyWin.get(); }
    /// The purchase has been answered: the quantity pop-up goes.
    void comfirmRemove();

protected:
    void initialize() override;
    /// Lets the grid swing, so that the player sees that there is more than one page.
    virtual void onScrollToPosition();
    /// Leaves, and begins at the first page the next time.
    void onTriggeredClose() override;
    /// Makes `articles`.
    virtual void creatShopItemList();
    /// The rows: return cells<BadgeShopItemRenderer>();
    virtual CellFactory itemRendererFactory();
    virtual void onBuyBtnClickHandle(Event& event);
    /// A row's buy button: opens the quantity pop-up. Derived shops mark the currency.
    virtual void onConfirmBuyItem(Event& event);
    void layout() override;

    Ref<List> articles;
    Ref<StyleLabel> amount;
    Ref<CustomLabel> clTowerGoldDesc;
    Ref<CustomLabel> clbDesc;
    Ref<Panel> pnlPage;
    Ref<CustomLabel> lblPage;
    /// A derived shop may put one of its own here before it calls initialize().
    Ref<TowerShopBuyWin> buyWin;

private:
    void onScroll();
    void onShown();

    bool nudged = false;
};

}  // namespace game
