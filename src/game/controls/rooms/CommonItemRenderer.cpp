/*
 * Fills a card-sized cell from a record that may be a card, an item or neither. The base class
 * draws a card; the parts made here draw the back, the item and the names.
 */
#include "game/controls/rooms/CommonItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/records/common/ItemData.h"

namespace game {

void CommonItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    imgBack = add(picture("default", "cardParts"));
    imgItemBorder = add(picture("unlock-bg", "sceneIcons"), 10, 20);
    imgIcon = add(picture("default", "items"), 17, 27, 70, 70);
    lblItemName = add(label({.size = 16, .bold = true}));
    lblUserName = add(label({.size = 18, .colour = Ink::GOOD, .bold = true}));
}

void CommonItemRenderer::commitData() {
    const auto card = data<CardData>();
    const auto item = data<ItemData>();
    // A record of the wrong type gives null, and an id of 0 counts as empty, so both end up as a
    // bare back.
    const bool isCard = card && card->id > 0, isItem = item && item->item_id != 0;
    if (isCard)
        BaseCardItemRenderer::commitData();
    setCardVisible(isCard);
    imgBack->setVisible(!isCard);
    setAllVisible(isItem, imgItemBorder, imgIcon);
    if (isItem)
        imgIcon->setTexture(texture(item->item_img, "items"));
    writeCentred(lblItemName, isItem ? item->item_name : "", WIDTH - 14, {WIDTH / 2, 118});
    // The name is read by its key, which works for either type of record.
    writeCentred(lblUserName, isCard || isItem ? data()["userName"].toText() : "", WIDTH + 12,
                 {WIDTH / 2, HEIGHT + 15});
}

}  // namespace game
