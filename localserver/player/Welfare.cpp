#include "localserver/player/Welfare.h"

#include <algorithm>

namespace localserver {

void setWelfare(Player& player, Welfare offer, int state) {
    constexpr int NEWS = 1;
    if (!player.user()["activity_reward"].isObject())
        player.user().set("activity_reward", Value::object({{"list", Value::array({0, 0})}}));
    Value welfare = player.user()["activity_reward"], offers = welfare["list"];
    offers.setItem(static_cast<std::size_t>(offer), state);
    welfare.set("flag",
                std::ranges::any_of(offers, [](const Value& one) { return one.toInt() == NEWS; }) ? 1 : 0);
}

}  // namespace localserver
