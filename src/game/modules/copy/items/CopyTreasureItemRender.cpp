/*
 * Shows one reward as an item icon on a background, with the amount in the lower right corner. The
 * parts are built once and filled again whenever the row's data changes. A tap on the icon opens
 * the item's tip.
 */
#include "game/modules/copy/items/CopyTreasureItemRender.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/records/role/RoleItemData.h"

namespace game::copy {

void CopyTreasureItemRender::initialize() {
    setSize(84, 84);
    background = add(picture("unlock-bg", "sceneIcons"));
    icon = add(make<TapItemItemRenderer>(), 7, 7);
    icon->on("Tap", this, [](Event& event) {
        if (event.data["item_id"].toInt() != Item::MEDALS)
            ItemTip::show(event.data);
    });
    lblCount = add(make<CustomLabel>("", true));
    lblCount->setBitmapTextFormat(32);
    lblCount->setTouchable(false);
}

void CopyTreasureItemRender::commitData() {
    const int id = data()["item_id"].toInt(), number = data()["item_num"].toInt();
    // An id of 0 makes an empty cell. Everything is hidden, so the old icon and count can stay in
    // place unseen.
    setAllVisible(id != 0, background, icon, lblCount);
    if (id == 0)
        return;
    // The amount goes into a fresh record, so the one from DataManager keeps its own.
    const auto item = make<RoleItemData>();
    item->copy(DataManager::getItemByID(id).get());
    item->num = number;
    icon->setData(item);
    lblCount->setText(number > 1 ? std::to_string(number) : "");
    // The position depends on the size of the new text, so the label is validated first. A label
    // 20 wide lands at x = 84 - 5 - 20 = 59.
    lblCount->validate();
    lblCount->place(width() - 5 - lblCount->width(), height() - 2 - lblCount->height());
}

}  // namespace game::copy
