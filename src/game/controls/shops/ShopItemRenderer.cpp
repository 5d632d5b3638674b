/*
 * Draws one article of a shop and reports taps on it. The controls are created once, and
 * commitData fills them again for each article that the cell receives, so whatever one article
 * shows or hides has to be set again for the next. The type of the article decides whether the
 * card or the item picture is visible, and the tap handlers open the matching tip. The buy button
 * only raises an event with the article's data; the purchase itself happens elsewhere.
 */
#include "game/controls/shops/ShopItemRenderer.h"

#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardFace.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/shops/Prices.h"
#include "game/manager/DataManager.h"

namespace game {

namespace {

/// There are pictures for prices from this percentage to 99 percent. A lower price gets the picture for this
/// percentage.
constexpr int MIN_DISCOUNT_PICTURE = 60;
/// The y position of the discount mark on a card. Above it is the number of rounds that the card waits.
constexpr double DISCOUNT_Y_ON_CARD = 34;

}  // namespace

void ShopItemRenderer::initialize() {
    setSize(295, 160);
    cellPanel = add(panel(Panel::PANEL_SEVENTEEN), 0, 0, 295, 160);
    // The order matters: createCanvas makes `pictureArea`, and createItemRenderer puts the
    // pictures into it. A derived class that overrides either method has to keep this.
    createCanvas();
    createItemRenderer();
}

void ShopItemRenderer::createCanvas() {
    pictureArea = add(make<Container>());
    namePanel = add(panel(Panel::PANEL_TWO), 120, 12, 164, 34);
    lblGoodsName = add(make<CustomLabel>(), 124, 17, 156);
    lblGoodsPrice = add(label(20, 0xFFFFFF), 124, 56);
    lblGoodsPrice->setMaxWidth(164);
    lblNeedLv = add(label(18, 0xFFFFFF, text("tower_daojuxianzhi")), 124, 80);
    lblNeedLv->setMarkup(true);
    lblNeedLv->setVisible(false);
    btnGoodsBuy = add(button("red48", text("map_buy")), 180, 100, 100, 50);
    btnGoodsBuy->setName("buy");
    btnGoodsBuy->onTap(this, &ShopItemRenderer::confirmBuyItemHandler);
}

void ShopItemRenderer::createItemRenderer() {
    imgCardBack = pictureArea->add(picture("default", "cardParts"), 8, 9);
    imgBg = pictureArea->add(picture("unlock-bg", "sceneIcons"), 18, 38);
    equipItemRenderer = pictureArea->add(make<TapItemItemRenderer>(), 25, 45);
    cardItemRenderer = pictureArea->add(make<TapCardItemRenderer>(), 8, 9);
    // All the pictures stay hidden until commitData knows the type of the article, so a cell
    // without data shows none of them.
    for (const auto& part : pictureArea->children())
        part->setVisible(false);
    cardItemRenderer->on(ControlsEvent::TAP, this, &ShopItemRenderer::onClickCardHandler);
    equipItemRenderer->on(ControlsEvent::TAP, this, &ShopItemRenderer::onClickItemHandler);
}

void ShopItemRenderer::commitData() {
    const auto article = dataVO();
    // Without an article, the cell keeps what it showed before.
    if (!article)
        return;
    const bool isCard = article->shop_type == TowerShopItemData::CARD;
    // For a card, only `cardItemRenderer` is visible. For anything else the comparison turns
    // around: the card is hidden, and the item with its two backgrounds appears.
    for (const auto& part : pictureArea->children())
        part->setVisible((part == cardItemRenderer) == isCard);
    if (isCard && article->cardItemData) {
        const auto card = DataManager::getCardByID(article->cardItemData->id);
        cardItemRenderer->setData(article->cardItemData);
        // The card's `lv` takes the place of a quality here and chooses the colour of the name.
        showName(card->name, card->lv);
    } else if (article->equipItemData) {
        const auto item = DataManager::getItemByID(article->equipItemData->item_id);
        equipItemRenderer->setData(article->equipItemData);
        showName(item->item_name, item->quality);
    }
    lblGoodsPrice->setText(text("tower_cost") + "：" + priceAmountText(article->need_money));
}

void ShopItemRenderer::showName(std::string_view name, int quality) {
    const int maxQuality = static_cast<int>(std::size(DataManager::CARD_COLOR)) - 1;
    // A quality outside the colour table takes the nearest end: a negative one gets the first
    // colour, and one that is too high gets the last.
    const auto colour = static_cast<Colour>(DataManager::CARD_COLOR[std::clamp(quality, 0, maxQuality)]);
    lblGoodsName->setFormat(textFormat(20, readableOnLeather(colour), true, Align::Centre));
    lblGoodsName->setText(name);
}

void ShopItemRenderer::showDiscount(double share) {
    // The mark is created at the first call, after the other controls, so it lies above the
    // picture. Later calls use the same image again.
    if (!imgDiscount) {
        imgDiscount = add(make<Image>());
        imgDiscount->setName("discount");
        imgDiscount->setTouchable(false);
    }
    imgDiscount->setVisible(share < 1);
    if (!imgDiscount->isVisible())
        return;
    // A share of 0.85 gives 85, and 0.5 gives 50, which is raised to 60. Fractions are cut off, so
    // 0.995 gives 99. decimalProduct rounds first, because a product slightly below a whole number
    // would otherwise lose one percent.
    const int percent =
        std::max(MIN_DISCOUNT_PICTURE, clampToInt(truncateToInt64(decimalProduct(share, 100))));
    setPicture(*imgDiscount, "shop/discount" + std::to_string(percent), "modulesUI3");
    // This reads the visibility that commitData has set, so call showDiscount after it. Otherwise
    // the position would fit the previous article.
    imgDiscount->setY(cardItemRenderer->isVisible() ? DISCOUNT_Y_ON_CARD : 0);
}

Value ShopItemRenderer::purchaseData() const {
    // Callers must make sure that there is an article, as confirmBuyItemHandler does.
    const auto article = dataVO();
    return {{"item_id", article->item_id},
            {"shop_type", article->shop_type},
            {"need_money", article->need_money}};
}

void ShopItemRenderer::confirmBuyItemHandler(Event&) {
    if (dataVO())
        bubble("confirmBuyItem", purchaseData());
}

// If the list has scrolled, touchPointID() is -1, and the touch was not a tap.
void ShopItemRenderer::onClickCardHandler(Event&) {
    if (touchPointID() >= 0)
        CardTip::show(dataVO()->cardItemData);
}

void ShopItemRenderer::onClickItemHandler(Event&) {
    if (touchPointID() >= 0)
        ItemTip::show(dataVO()->equipItemData, {}, ItemTip::NO_BUTTONS);
}

}  // namespace game
