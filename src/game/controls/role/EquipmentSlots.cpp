/*
 * Keeps two columns of equipment records and copies the worn items into them. The lists are told
 * about the changes only at the end, after all records have been filled.
 */
#include "game/controls/role/EquipmentSlots.h"

#include "game/manager/OwnedItems.h"

namespace game {

using namespace engine;

namespace {

constexpr int SLOTS_PER_SIDE = 5;

void addSlots(kit::ListCollection& side, const std::string& key) {
    for (int row = 1; row <= SLOTS_PER_SIDE; ++row) {
        const auto slot = make<RoleItemData>();
        slot->itemTypeName = key + std::to_string(row);
        side.append(slot);
    }
}

}  // namespace

EquipmentSlots::EquipmentSlots() {
    addSlots(*left, "role_left_equip");
    addSlots(*right, "role_right_equip");
}

Ref<RoleItemData> EquipmentSlots::slotFor(int equipType) const {
    if (equipType < 1)
        return nullptr;
    // Types count from 1 and list positions from 0: type 5 is position 4 on the left, and type 6
    // is position 6 - 1 - 5 = 0 on the right.
    return equipType <= SLOTS_PER_SIDE ? left->at<RoleItemData>(equipType - 1)
                                       : right->at<RoleItemData>(equipType - 1 - SLOTS_PER_SIDE);
}

void EquipmentSlots::fill(const Value& entries) const {
    // Without this step, a piece that was taken off would stay in its slot.
    for (const auto& side : {left, right})
        for (const Value& slot : side->items())
            slot.as<RoleItemData>()->clear();
    for (const Value& entry : entries) {
        const auto item = itemFromServer<RoleItemData>(entry);
        if (const auto slot = item->is_on ? slotFor(item->equip_type) : nullptr)
            slot->copy(item.get());
    }
    left->updateAll();
    right->updateAll();
}

}  // namespace game
