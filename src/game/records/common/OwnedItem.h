// An item that somebody owns: a stack, or one piece of equipment. Without an item_id it is an empty place.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct OwnedItem : ItemData {
    /// Two values of item_type.
    static constexpr int EQUIPMENT = 0, FORGING_MATERIAL = 2;
    /// The last equip_type.
    static constexpr int WINGS = 10;

    /// The server's id of this instance; 0 for an empty place and in rewards
    int tid = 0;
    int intensifyLv = 0;
    /// 1 while it is worn
    int is_on = 0;
    int num = 0;
    /// How long wings still carry; none where the server does not tell
    engine::Value durable;
    RECORD_FIELDS(OwnedItem, (ItemData), (tid, intensifyLv, is_on, num, durable))

    bool isEmpty() const { return item_id == 0; }

    /// Becomes the very instance that `from` is. From a row of the item table it takes only the kind, and
    /// keeps its own id, level and number.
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
    /// Empties the place. Its equip_type stays.
    void clear() {
        tid = item_id = num = is_on = intensifyLv = 0;
        item_img.clear();
        durable = {};
    }
};

}  // namespace game
