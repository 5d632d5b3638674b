// What the welfare window offers a player, as his record tells it.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

enum class Welfare { Sharing, Fund };

/// 0 for nothing, 1 for news.
inline void setWelfare(Player& player, Welfare offer, int state) {
    if (!player.user()["activity_reward"].isObject())
        player.user().set("activity_reward", Value::object({{"flag", 0}, {"list", Value::array({0, 0})}}));
    player.user()["activity_reward"]["list"].setItem(static_cast<std::size_t>(offer), state);
}

}  // namespace localserver
