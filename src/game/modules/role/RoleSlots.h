// The eighty slots of the bag, and the ten slots for the general's equipment. Their records are created once.
// After that, only the fields of the records change.
#pragma once

#include "game/controls/role/EquipmentSlots.h"
#include "game/records/role/RoleItemData.h"
#include "game/utils/Basics.h"
#include "kit/ListCollection.h"

namespace game::role {

class RoleSlots {
public:
    static constexpr int MAX_BAG_SLOTS = 80;

    RoleSlots();

    const Ref<kit::ListCollection> allItemCollection = make<kit::ListCollection>();
    const EquipmentSlots equipment;
    const Ref<kit::ListCollection> leftEquipCollection = equipment.left;
    const Ref<kit::ListCollection> rightEquipCollection = equipment.right;

    /// Returns the slot that contains the item with this `tid`, or null. Each item in the bag has its own
    /// `tid`.
    Ref<RoleItemData> getItemDataByTID(int tid) const;
    /// Returns the first slot that contains an item of this kind, or null.
    Ref<RoleItemData> getItemDataByID(int itemId) const;
    /// Returns the first empty slot, or null. If all open slots are full, returns a slot that is not open
    /// yet.
    Ref<RoleItemData> getEmptyItemData() const { return getItemDataByID(0); }
    /// Returns the slot for this type of equipment, or null if the general can't wear this type.
    Ref<RoleItemData> getEquip(int equipType) const { return equipment.slotFor(equipType); }

    /// Returns the number of open slots in the bag.
    int userBagNum() const { return userBagNum_; }
    /// Returns the number of slots in the bag that contain an item.
    int occupiedCount() const;
    /// Opens this number of slots, or fewer if not enough are left. Returns false if none was opened.
    bool openGrid(int number);

    /// Empties all slots, and then fills them from the server's list.
    void fillAll(const std::vector<Value>& entries);
    /// Copies the item into the slot and updates its cell. The item then counts as worn if the slot is one of
    /// the general's, and as not worn otherwise. Does nothing if the slot is null.
    void setItem(const Ref<RoleItemData>& slot, const RoleItemData& item);
    void clearSlot(const Ref<RoleItemData>& slot);
    /// Changes the number of items in a slot. If none is left, the slot becomes empty.
    void changeCount(const Ref<RoleItemData>& slot, int change);

private:
    Ref<RoleItemData> findInBag(int OwnedItem::*field, int value) const;
    void updateCell(const Ref<RoleItemData>& slot);

    int userBagNum_ = 0;
};

}  // namespace game::role
