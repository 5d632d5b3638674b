/*
 * Shows an item's icon in a list cell and lays a selection frame over it. The item decides the
 * icon and whether the cell takes touches, and the frame is checked again in each draw.
 */
#include "game/controls/items/BaseItemItemRenderer.h"

#include "game/controls/Create.h"

namespace game {

void BaseItemItemRenderer::initialize() {
    setSize(SIZE, SIZE);
    imgIcon = add(make<Image>());
    imgSelected = add(picture("selected", "items"));
    imgSelected->place((SIZE - imgSelected->width()) / 2, (SIZE - imgSelected->height()) / 2);
    imgSelected->setTouchable(false);
}

void BaseItemItemRenderer::draw() {
    BaseListItemRenderer::draw();
    const Ref<ItemData> item = data<ItemData>();
    imgSelected->setVisible(isSelected() && item && item->item_id != 0);
}

// An item without an id stands for an empty slot.
void BaseItemItemRenderer::commitData() {
    // Data that is not an ItemData leaves the previous icon and touch state as they were.
    const Ref<ItemData> item = data<ItemData>();
    if (!item)
        return;
    const bool hasItem = item->item_id != 0;
    imgIcon->setTexture(texture(hasItem ? item->item_img : "default", "items"));
    setTouchable(hasItem);
}

}  // namespace game
