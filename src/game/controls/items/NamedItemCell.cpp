/*
 * Builds an item record from a bare id and shows its icon and name. The inner cell gets the record
 * as its data, and a tap on it opens the tip without the bottom buttons.
 */
#include "game/controls/items/NamedItemCell.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/role/RoleItemData.h"

namespace game {

void NamedItemCell::initialize() {
    setSize(110, 114);
    add(picture("unlock-bg", "sceneIcons"), 13, 0);
    icon = add(make<TapItemItemRenderer>(), 20, 7);
    icon->on(ControlsEvent::TAP, this,
             [](Event& event) { ItemTip::show(event.data, {}, ItemTip::NO_BUTTONS); });
    caption = add(label({.size = 18, .align = Align::Centre}), 0, 86, 110);
}

void NamedItemCell::commitData() {
    if (data().isNone())
        return;
    // The cell fills a record of its own, so setting num does not change the one from DataManager.
    const auto item = make<RoleItemData>();
    item->copy(DataManager::getItemByID(data().toInt()).get());
    item->num = 1;
    icon->setData(item);
    caption->setText(item->item_name);
}

}  // namespace game
