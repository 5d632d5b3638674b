// Restores the stamina of all players with time.
#include "localserver/Calendar.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int SECONDS_A_STAMINA = 15 * 60;

// Adds one point of stamina for each quarter of an hour that has begun since the last call. This includes the
// time when the player was away.
void giveStamina(const Server& server, Player& player) {
    Value own = player.own("stamina");
    const int quarter = secondsNow(server) / SECONDS_A_STAMINA;
    const int passed = own.has("quarter") ? std::max(0, quarter - own["quarter"].toInt()) : 0;
    own.set("quarter", quarter);
    if (const int missing = player.number("max_order") - player.number("order"); passed > 0 && missing > 0)
        player.add("order", std::min(passed, missing));
}

}  // namespace

void city(Server& server) {
    server.on.enter([&server](Player& player) { giveStamina(server, player); });
    server.every(10, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                giveStamina(server, *player);
    });
}

}  // namespace localserver
