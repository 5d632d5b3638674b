// One article of a points shop: its picture, name, price and a button to buy it.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/records/tower/TowerShopItemData.h"

namespace game {

/// Raises "confirmBuyItem" with item_id, shop_type and need_money; derived rows add the currency.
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

    /// What "confirmBuyItem" tells about the article.
    Value purchase() const;
    /// A badge on the picture, where less than the whole price is asked.
    void showDiscount(double share);

    Ref<Panel> casMain;
    /// The place of the picture, 110 by 160.
    Ref<Container> ftcCardItem;
    Ref<Panel> plGoodsNameBg;
    Ref<CustomLabel> clGoodsName;
    Ref<CustomLabel> clGoodsCost;
    Ref<CustomLabel> lblNeedLv;
    Ref<CustomButton> btnGoodsBuy;
    Ref<TapCardItemRenderer> cardItemRenderer;
    Ref<TapItemItemRenderer> equipItemRenderer;
    Ref<Image> imgGrayBg;
    Ref<Image> imgBg;

private:
    void showName(std::string_view name, int quality);

    Ref<Image> discount;
};

}  // namespace game
