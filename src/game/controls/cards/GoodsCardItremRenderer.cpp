/*
 * Shows a reward as a card or as an item, with one set of parts for both. commitData() finds out
 * which kind of record it has; for a reward that only names an id, it first gets the card or item
 * from DataManager. showCard() and showItem() each set the visibility of the item's parts, so a
 * cell can change from one kind to the other.
 */
#include "game/controls/cards/GoodsCardItremRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/BaseAwardData.h"

namespace game {

void GoodsCardItremRenderer::initialize() {
    setSize(BaseCardItemRenderer::WIDTH, BaseCardItemRenderer::HEIGHT);
    baseCardItemRenderer = add(make<BaseCardItemRenderer>());
    // Touches must reach this cell, which reports the tap with its own data.
    baseCardItemRenderer->setTouchable(false);
    imgBg = add(picture("unlock-bg", "sceneIcons"));
    imgGoodsIcon = add(make<Image>());
    lblCount = add(make<CustomLabel>());
    lblName = add(label({.size = 18, .colour = Ink::PLAIN, .bold = true}));
}

void GoodsCardItremRenderer::setTextFormat(int size, Colour color, bool bold, Align align, bool italic,
                                           bool underline, double leading) {
    const auto format =
        ResourceManager::instance().createTextFormat(size, color, bold, align, italic, underline, leading);
    // The format is only stored here. commitData() puts it on the label.
    update(this, textFormat, format, Flag::Data);
}

void GoodsCardItremRenderer::commitData() {
    // Without a chosen format, the number is white at size 24. The prefix is needed because the
    // field textFormat hides the function of that name.
    lblCount->setFormat(textFormat ? textFormat : game::textFormat(24, 0xFFFFFF));
    if (const auto item = data<ItemData>())
        return showItem(*item, item->item_num);
    if (data<CardData>())
        return showCard(data());
    // The number comes from the reward here, but from item_num for an ItemData. A reward of
    // another type leaves the card and item parts as they were.
    const auto award = data().to<BaseAwardData>();
    if (award && award->type == "card")
        showCard(DataManager::getCardByID(award->id));
    else if (award && award->type == "item")
        showItem(*DataManager::getItemByID(award->id), award->num);
}

void GoodsCardItremRenderer::showCard(const Value& card) {
    baseCardItemRenderer->setData(card);
    setAllVisible(false, imgBg, imgGoodsIcon, lblCount, lblName);
}

void GoodsCardItremRenderer::showItem(const ItemTraits& item, int count) {
    baseCardItemRenderer->setData({});
    setAllVisible(true, imgBg, imgGoodsIcon, lblCount, lblName);

    imgGoodsIcon->setTexture(texture(item.item_img, "items"));
    // The image must take the size of its new texture before it can be centred.
    imgGoodsIcon->adoptTextureSize();
    const Point middle{width() / 2, height() / 2 - 4};
    centreOn(imgGoodsIcon, middle);
    centreOn(imgBg, middle);
    writeCentred(lblName, item.item_name, width() - 20, {middle.x, 15});
    // A number of 0 leaves the label empty.
    writeCentred(lblCount, count != 0 ? std::to_string(count) : "", width() - 8, {middle.x, height() - 18});
}

}  // namespace game
