// An item that a player owns: a stack of equal items, or one piece of equipment. An empty slot of the bag is
// a record without an `item_id`.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct OwnedItem : ItemData {
    /// The values of `item_type`.
    enum Type {
        EQUIPMENT,
        PLAIN,
        FORGING_MATERIAL,
        SMELTING_MATERIAL,
        /// Items with this value or a higher one can be used.
        USABLE,
        /// Opens the window with the careers.
        CAREER_BOOK,
        /// The player chooses how many of these items he uses at once.
        USED_IN_QUANTITY,
        /// Stays in the bag after its use.
        KEPT_WHEN_USED,
        /// Opens the card packs of the shop.
        SHOP_SIGN
    };
    /// The highest value of `equip_type`.
    static constexpr int WINGS = 10;

    /// The server's id of this item. 0 for an empty slot and for the items of a reward.
    int tid = 0;
    /// The level that strengthening has reached.
    int intensifyLv = 0;
    /// 1 while the general wears the item.
    int is_on = 0;
    int num = 0;
    /// The durability that wings still have; none if the server doesn't send it.
    engine::Value durable;
    RECORD_FIELDS(OwnedItem, (ItemData), (tid, intensifyLv, is_on, num, durable))

    bool isEmpty() const { return item_id == 0; }

    /// Copies the values that describe the kind of item. If `from` is an owned item too, this function also
    /// copies its id, its level, its number, its durability, and whether the general wears it. The gains from
    /// strengthening, such as `i_hp`, don't change.
    void copy(const ItemTraits* from) {
        if (const auto* owned = dynamic_cast<const OwnedItem*>(from)) {
            tid = owned->tid;
            intensifyLv = owned->intensifyLv;
            is_on = owned->is_on;
            num = owned->num;
            durable = owned->durable;
        }
        ItemData::copy(from);
    }
    /// Turns this record into an empty slot. Other fields stay, such as `equip_type`, which says what belongs
    /// into the slot.
    void clear() {
        tid = item_id = num = is_on = intensifyLv = 0;
        item_img.clear();
        durable = {};
    }
};

}  // namespace game
