// One article of a shop: its picture, name, price and a button to buy it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/records/tower/TowerShopItemData.h"

namespace game {

/// The buy button raises the bubbling event "confirmBuyItem" with item_id, shop_type and need_money. Derived
/// cells can send other fields, or raise another event.
class ShopItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    virtual void createCanvas();
    virtual void createItemRenderer();
    virtual Ref<TowerShopItemData> dataVO() const { return data<TowerShopItemData>(); }
    void commitData() override;
    virtual void confirmBuyItemHandler(Event& event);
    virtual void onClickCardHandler(Event& event);
    virtual void onClickItemHandler(Event& event);

    /// Returns the data for the event "confirmBuyItem".
    Value purchaseData() const;
    /// Marks the picture with the discount. `share` is the part of the price that the player still pays, from
    /// 0 to 1. With 1 there is no mark.
    void showDiscount(double share);

    Ref<Panel> cellPanel;
    /// Contains the picture of the article, on the left side of the cell.
    Ref<Container> pictureArea;
    Ref<Panel> namePanel;
    Ref<CustomLabel> lblGoodsName;
    Ref<CustomLabel> lblGoodsPrice;
    Ref<CustomLabel> lblNeedLv;
    Ref<CustomButton> btnGoodsBuy;
    Ref<TapCardItemRenderer> cardItemRenderer;
    Ref<TapItemItemRenderer> equipItemRenderer;
    Ref<Image> imgCardBack;
    Ref<Image> imgBg;

private:
    void showName(std::string_view name, int quality);

    Ref<Image> imgDiscount;
};

}  // namespace game
