/*
 * Adds to IconCell what a slot needs: the equipment type while the slot is empty, a mark for
 * worn-out wings, and a background for open or locked slots. RoleEquipItemRenderer keeps this
 * logic except for the background, and changes the sizes and adds a frame.
 */
#include "game/controls/items/RoleItemItemRenderer.h"

#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"
#include "game/records/role/RoleItemData.h"

namespace game {

RoleItemItemRenderer::RoleItemItemRenderer(bool hasDoubleTaps) {
    BaseListItemRenderer::setDoubleTapEnabled(hasDoubleTaps);
}

void RoleItemItemRenderer::initialize() {
    IconCell::initialize();
    lblEquipType = addAt(label({.size = 24, .colour = 0xB89878, .bold = true}), 1);
    lblEquipType->place(16, 24);
    lblCount->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32, 0xFFFFFF));
    imgBroken = add(picture("txt-broken", "items"), imgIcon->x() + 32, imgIcon->y() + 49);
    imgBroken->setVisible(false);
}

void RoleItemItemRenderer::commitData() {
    const auto item = data<RoleItemData>();
    // updateBackground uses the record without a check and relies on this return.
    if (!item)
        return;
    IconCell::commitData();
    // This follows the base class's commitData, so that its setting can't stop empty slots from
    // taking taps.
    setTouchable(true);
    updateBackground();
    lblEquipType->setText(item->itemTypeName.empty() || !item->isEmpty() ? "" : text(item->itemTypeName));
    // Wings without a durable value don't count as broken.
    const bool canWearOut =
        !item->isEmpty() && item->equip_type == OwnedItem::WINGS && !item->durable.isNone();
    imgBroken->setVisible(canWearOut && item->durable.toInt() == 0);
}

void RoleItemItemRenderer::updateBackground() {
    imgSlot->setTexture(texture(data<RoleItemData>()->isOpenGrid ? "border-in" : "lock-bg", "sceneIcons"));
}

void RoleEquipItemRenderer::initialize() {
    RoleItemItemRenderer::initialize();
    setSize(85, 85);
    imgSlot->place(3, 3, 75, 75);
    imgIcon->place(5.5, 5.5);
    imgSelected->place(7, 7, 67, 67);
    add(picture("border_out", "sceneIcons"), 0.5, 0.5, 80, 80);
}

}  // namespace game
