/*
 * Keeps the states of the welfare entries in the player's "activity_reward" object, together with
 * a flag that is derived from them and must be updated with each change.
 */
#include "localserver/player/Welfare.h"

#include <algorithm>

namespace localserver {

void setWelfareState(Player& player, WelfareEntry entry, int state) {
    constexpr int WITH_BADGE = 1;
    if (!player.userData()["activity_reward"].isObject())
        player.userData().set("activity_reward", {{"list", Value::array({0, 0})}});
    Value welfare = player.userData()["activity_reward"], states = welfare["list"];
    // The order of WelfareEntry is the position in the list: Sharing is 0 and Fund is 1.
    states.setItem(static_cast<std::size_t>(entry), state);
    welfare.set(
        "flag",
        std::ranges::any_of(states, [](const Value& one) { return one.toInt() == WITH_BADGE; }) ? 1 : 0);
}

}  // namespace localserver
