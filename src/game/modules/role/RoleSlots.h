// The eighty slots of the bag, and the ten slots for the general's equipment. Their records are created once.
// After that, only the fields of the records change.
#pragma once

#include "game/base/Basics.h"
#include "game/controls/role/EquipmentSlots.h"
#include "game/records/role/RoleItemData.h"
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

    // These functions return the first slot of the bag with this item, or null. getItemDataByTID() looks for
    // the server's id of one certain item, and getItemDataByID() for the id of a kind of item. If all open
    // slots are full, getEmptyItemData() returns a slot that is not open yet.
    Ref<RoleItemData> getItemDataByTID(int tid) const;
    Ref<RoleItemData> getItemDataByID(int itemId) const;
    Ref<RoleItemData> getEmptyItemData() const { return getItemDataByID(0); }
    /// Returns the slot for this type of equipment, or null if the general can't wear this type.
    Ref<RoleItemData> getEquip(int equipType) const { return equipment.slotFor(equipType); }

    /// userBagNum() returns the number of open slots in the bag, and occupiedCount() the number of slots with
    /// an item.
    int userBagNum() const { return userBagNum_; }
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
