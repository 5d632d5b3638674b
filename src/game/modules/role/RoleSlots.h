// The eighty places of the bag and the ten where equipment is worn. Their records are made once and filled
// in place.
#pragma once

#include "game/base/Basics.h"
#include "game/controls/role/WornPlaces.h"
#include "game/records/role/RoleItemData.h"
#include "kit/ListCollection.h"

namespace game::role {

class RoleSlots {
public:
    static constexpr int BAG_PLACES = 80;

    RoleSlots();

    const Ref<kit::ListCollection> allItemCollection = make<kit::ListCollection>();
    const WornPlaces worn;
    const Ref<kit::ListCollection> leftEquipCollection = worn.left;
    const Ref<kit::ListCollection> rightEquipCollection = worn.right;

    // The first such place of the bag, or null. Locked places come last.
    Ref<RoleItemData> getItemDataByTID(int tid) const;
    Ref<RoleItemData> getItemDataByID(int item) const;
    Ref<RoleItemData> getEmptyItemData() const { return getItemDataByID(0); }
    /// Null for a type that is not worn.
    Ref<RoleItemData> getEquip(int equipType) const { return worn.of(equipType); }

    /// How many places of the bag are open, and how many hold something.
    int userBagNum() const { return openPlaces; }
    int occupied() const;
    /// Opens so many more, as far as there are any. False when it opened none.
    bool openGrid(int number);

    /// Empties all places and fills them from the server's list.
    void layOut(const std::vector<Value>& entries);
    /// Puts an item in a place and has its cell drawn anew. Nothing happens without a place.
    void fill(const Ref<RoleItemData>& place, const RoleItemData& item);
    void empty(const Ref<RoleItemData>& place);
    /// Makes a stack larger or smaller; with its last one it goes.
    void count(const Ref<RoleItemData>& stack, int change);

private:
    Ref<RoleItemData> findInBag(int OwnedItem::*field, int value) const;
    void redraw(const Ref<RoleItemData>& place);

    int openPlaces = 0;
};

}  // namespace game::role
