/*
 * Draws one article of the guild's shop in the layout of the general shop cell and reports a
 * purchase as an event. commitData() converts the guild's record into shopItem, which dataVO()
 * hands to the base class, and then writes the price, level and stock itself.
 * confirmBuyItemHandler() goes back to the guild's record, because the event carries `ctype` as
 * well.
 */
#include "game/modules/corps/items/CorpsShopItemRenderer.h"

#include "game/controls/AmountText.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/shops/ArticleShop.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

void CorpsShopItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    setSize(WIDTH, HEIGHT);
    cellPanel->setSize(WIDTH, HEIGHT);
    namePanel->setWidth(306);
    lblGoodsName->setWidth(298);
    lblGoodsPrice->setText(text("tower_cost") + "：");
    // The label needs its final width here, because the icon is placed directly after the text.
    lblGoodsPrice->validate();
    contributionIcon =
        add(picture("ArmyGroup/badge", "modulesUI5"), lblGoodsPrice->x() + lblGoodsPrice->width(), 52);
    price = add(label(20, 0xFFFFFF), contributionIcon->x() + 38, 56);
    stock = add(label(20, 0xFFFFFF), 124, 104);
    lblNeedLv->setY(104);
    btnGoodsBuy->place(318, 92, 112, 54);
    btnGoodsBuy->setName("buy");
    btnGoodsBuy->setLabel("");
    btnGoodsBuy->setIcon(texture("goumai", "wordart"));
}

void CorpsShopItemRenderer::commitData() {
    const auto article = data<CorpsArticleVO>();
    if (!article)
        return;
    // This comes before the base class's commitData(), because dataVO() returns shopItem.
    shopItem = make<TowerShopItemData>();
    shopItem->shop_type = article->type;
    if (article->type == CorpsArticleVO::CARD)
        setArticleCard(*shopItem, article->id);
    else
        setArticleItem(*shopItem, article->id);
    ShopItemRenderer::commitData();
    lblGoodsPrice->setText(text("tower_cost") + "：");
    price->setText(priceAmountText(article->price));
    // The level and the stock share the row at y = 104, so only one of them is visible at a time.
    lblNeedLv->setVisible(!article->can_buy);
    lblNeedLv->setText(
        text("corps_newShopLvl", coloured(readableOnLeather(0xFF0000), std::to_string(article->need_level))));
    stock->setVisible(article->can_buy);
    stock->setText(text("role_num") + std::to_string(article->limit));
    // With can_buy set and a limit of 0, the stock still shows 0 but the button is disabled.
    btnGoodsBuy->setEnabled(article->can_buy && article->limit > 0);
}

void CorpsShopItemRenderer::confirmBuyItemHandler(Event&) {
    const auto article = data<CorpsArticleVO>();
    dispatch(
        "confirmBuyItem",
        Value::object(
            {{"item_id", article->id}, {"shop_type", article->type}, {"ctype", article->ctype}, {"num", 1}}));
}

}  // namespace game::corps
