// Restores the stamina of all players with time.
#include "localserver/Calendar.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int SECONDS_PER_STAMINA = 15 * 60;

// Adds one point of stamina, up to the maximum, for each quarter of an hour that has begun since the last
// call. This includes the time when the player was away.
void restoreStamina(const Server& server, Player& player) {
    Value savedData = player.own("stamina");
    const int quarter = secondsNow(server) / SECONDS_PER_STAMINA;
    const int passedQuarters =
        savedData.has("quarter") ? std::max(0, quarter - savedData["quarter"].toInt()) : 0;
    savedData.set("quarter", quarter);
    if (const int missing = player.number("max_order") - player.number("order");
        passedQuarters > 0 && missing > 0)
        player.add("order", std::min(passedQuarters, missing));
}

}  // namespace

void staminaRecovery(Server& server) {
    server.on.onEnter([&server](Player& player) { restoreStamina(server, player); });
    server.callEvery(10, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                restoreStamina(server, *player);
    });
}

}  // namespace localserver
