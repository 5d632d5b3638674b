// What the next wish costs and may bring, or what the last one has brought.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WishingWellData : engine::Record {
    /// Seconds until the event ends
    int act_left_time = 0;
    /// "S" is silver, all else gold
    std::string wish_consume_type;
    int wish_consume = 0;
    /// "S" or "G"
    std::string wish_get_type;
    /// The most that the next wish can bring; in its reply, what it has brought
    int wish_get = 0;
    /// Wishes of others, the newest first; with markup
    engine::Value announce_list;
    /// Wishes left
    int wish_time = 0;
    RECORD(WishingWellData, (engine::Record),
           (act_left_time, wish_consume_type, wish_consume, wish_get_type, wish_get, announce_list,
            wish_time))
};

}  // namespace game
