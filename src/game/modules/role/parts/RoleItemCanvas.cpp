#include "game/modules/role/parts/RoleItemCanvas.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/items/RoleItemItemRenderer.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/modules/role/ItemKinds.h"
#include "game/records/role/RoleExpandBagData.h"

namespace game::role {

void RoleItemCanvas::initialize() {
    setName("roleItemCanvas");
    setSize(460, 500);
    add(panel("panel_THIRTEEN"), 0, 9, 452, 392);
    listAllItem = add(make<IconGrid>(cells<RoleItemItemRenderer>()), 21, 24)->list();
    listAllItem->setName("listAllItem");
    listAllItem->on("change", this, &RoleItemCanvas::onSelect);
    listAllItem->on(ControlsEvent::DOUBLE_TAP, this, &RoleItemCanvas::onDoubleTap);
    lblSlotCounts = add(label({.size = 18, .colour = 0xD2B095, .align = Align::Right}), 325, 358, 100);

    const auto btnArrange = add(button("red48"), 163, 418, 125, 65);
    btnArrange->onTap(this, [this] { dispatch("ArrangeItem"); })->setName("arrange");
    btnArrange->setIcon(texture("zhengli", "wordart"));
    on("addedToStage", this, [this] { listAllItem->scrollToPage(0, 0.2); });
}

void RoleItemCanvas::setSlotCounts(int occupiedCount, int openCount) {
    totalNum = openCount;
    lblSlotCounts->setText(std::to_string(occupiedCount) + " / " + std::to_string(openCount));
}

// If the bag was full when the player got an item, this item lies in a slot that is not open yet. The player
// can still take it from there.
void RoleItemCanvas::onSelect() {
    const auto slot = listAllItem->selectedItem<RoleItemData>();
    if (!slot)
        return;
    // Check this first: a slot that is not open can contain an item, which the player got while his bag was
    // full.
    if (!slot->isEmpty())
        return dispatch("SelectedItem", slot);
    // Clear the selection: a selected slot ignores taps, even when it gets an item later.
    listAllItem->clearSelection();
    if (!slot->isOpenGrid)
        confirmExpansion();
}

void RoleItemCanvas::confirmExpansion() {
    if (const auto expansion = DataManager::getExpandBagByNum(totalNum))
        CustomAlert::confirm(text("role_expandBag") + std::to_string(expansion->cost), this,
                             [this] { dispatch("ExpandBagRequest"); });
    else
        CustomAlert::show(text("role_cannotExpand"));
}

void RoleItemCanvas::onDoubleTap(Event& event) {
    const auto item = event.data.as<RoleItemData>();
    if (item->isEmpty())
        return;
    if (item->item_type == OwnedItem::EQUIPMENT)
        dispatch("SetUpEquip", item);
    else if (item->item_type >= OwnedItem::USABLE && !refuseAtFullStamina(*item))
        dispatch("ConfirmUse", {{"item", item}, {"num", 1}});
}

}  // namespace game::role
