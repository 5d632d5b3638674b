/*
 * Overwrites the slot records in place and has the list that holds a record refresh its cell. The
 * server's entries go from fillAll through setItem, which also serves single moves. The count of
 * open slots is kept apart from the contents, so fillAll leaves it as it is.
 */
#include "game/modules/role/RoleSlots.h"

#include <algorithm>

#include "game/manager/OwnedItems.h"

namespace game::role {

RoleSlots::RoleSlots() {
    for (int i = 0; i < MAX_BAG_SLOTS; ++i) {
        const auto slot = make<RoleItemData>();
        slot->isOpenGrid = false;
        allItemCollection->append(slot);
    }
}

Ref<RoleItemData> RoleSlots::findInBag(int OwnedItem::*field, int value) const {
    for (const Value& entry : allItemCollection->items())
        if (const auto slot = entry.as<RoleItemData>(); (*slot).*field == value)
            return slot;
    return nullptr;
}

// Slots without an item have `tid` 0, so a search for 0 would return an empty slot instead of
// null.
Ref<RoleItemData> RoleSlots::getItemDataByTID(int tid) const {
    return tid == 0 ? nullptr : findInBag(&OwnedItem::tid, tid);
}

Ref<RoleItemData> RoleSlots::getItemDataByID(int itemId) const {
    return findInBag(&OwnedItem::item_id, itemId);
}

int RoleSlots::occupiedCount() const {
    const auto& slots = allItemCollection->items();
    return static_cast<int>(
        std::count_if(slots.begin(), slots.end(), [](const Value& slot) { return slot["tid"].toBool(); }));
}

bool RoleSlots::openGrid(int number) {
    const int before = userBagNum_;
    // userBagNum_ is also the index of the first closed slot. With 78 open slots and a number of
    // 5, slots 78 and 79 open, the loop stops at 80, and the result is true.
    for (; number > 0 && userBagNum_ < MAX_BAG_SLOTS; --number) {
        allItemCollection->at<RoleItemData>(userBagNum_)->isOpenGrid = true;
        allItemCollection->updateAt(userBagNum_++);
    }
    return userBagNum_ != before;
}

void RoleSlots::fillAll(const std::vector<Value>& entries) {
    for (const auto& list : {allItemCollection, leftEquipCollection, rightEquipCollection})
        for (const Value& slot : list->items())
            if (!slot.as<RoleItemData>()->isEmpty())
                clearSlot(slot.as<RoleItemData>());
    int nextIndex = 0;
    for (const Value& entry : entries) {
        const auto item = itemFromServer<RoleItemData>(entry);
        // Worn items don't advance nextIndex, so the bag fills without gaps: for worn, bag, worn,
        // bag, the bag items get slots 0 and 1. For a type that can't be worn, the slot is null
        // and setItem skips the entry.
        setItem(item->is_on ? getEquip(item->equip_type) : allItemCollection->at<RoleItemData>(nextIndex++),
                *item);
    }
}

void RoleSlots::setItem(const Ref<RoleItemData>& slot, const RoleItemData& item) {
    if (!slot)
        return;
    slot->copy(&item);
    // Runs after copy, so that the slot and not the source item decides whether the item counts as
    // worn.
    slot->is_on = slot->itemTypeName.empty() ? 0 : 1;
    updateCell(slot);
}

void RoleSlots::clearSlot(const Ref<RoleItemData>& slot) {
    slot->clear();
    updateCell(slot);
}

void RoleSlots::changeCount(const Ref<RoleItemData>& slot, int change) {
    if (!slot)
        return;
    // Adds in 64 bits, because the sum of two ints could overflow. A change of -3 on a stack of 3
    // gives 0, which clears the slot.
    slot->num = Value(std::int64_t{slot->num} + change).toInt();
    if (slot->num <= 0)
        slot->clear();
    updateCell(slot);
}

void RoleSlots::updateCell(const Ref<RoleItemData>& slot) {
    for (const auto& list : {allItemCollection, leftEquipCollection, rightEquipCollection})
        if (list->contains(slot))
            list->update(slot);
}

}  // namespace game::role
