// One item instance: a stack in the bag, a worn piece, an empty place, or one thing of a reward.
#pragma once

#include "game/records/common/ItemData.h"

namespace game {

struct RoleItemData : ItemData {
    /// The server's id of this instance; 0 for an empty place and in rewards
    int tid = 0;
    int intensifyLv = 0;
    /// 1 while it is worn
    int is_on = 0;
    int num = 0;
    /// A place of the bag that was opened already
    bool isOpenGrid = true;
    /// The language key that names the place it is worn in
    std::string itemTypeName;
    /// How long wings still carry; none where the server does not tell
    engine::Value durable;
    RECORD_FIELDS(RoleItemData, (ItemData), (tid, intensifyLv, is_on, num, isOpenGrid, itemTypeName, durable))
};

}  // namespace game
