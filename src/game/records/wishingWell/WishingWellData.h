// The price and the possible reward of the next wish. After a wish: the reward.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct WishingWellData : engine::Record {
    /// The seconds until the activity ends.
    int act_left_time = 0;
    /// The currency of the price: "S" for silver, every other text for gold.
    std::string wish_consume_type;
    int wish_consume = 0;
    /// The currency of the reward: "S" for silver, "G" for gold.
    std::string wish_get_type;
    /// The largest reward that the next wish can bring. In the reply to a wish: the reward.
    int wish_get = 0;
    /// The newest wishes of all players: texts with markup, the newest first.
    engine::Value announce_list;
    /// How often the player can still make a wish.
    int wish_time = 0;
    RECORD(WishingWellData, (engine::Record),
           (act_left_time, wish_consume_type, wish_consume, wish_get_type, wish_get, announce_list,
            wish_time))
};

}  // namespace game
