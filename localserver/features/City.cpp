// What the city asks for when the player stands in it.
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int MINUTES_A_STAMINA = 15;

void forPlaying(Server& server, const std::function<void(Player&)>& change) {
    for (const Ref<Player>& player : server.players.all())
        if (player->isOnline())
            change(*player);
}

// On each quarter of the hour, as the player is told.
void giveStamina(Player& player) {
    if (player.number("order") < player.number("max_order"))
        player.add("order", 1);
}

}  // namespace

void city(Server& server) {
    server.every(10, [&server, last = server.minutesOfDay() / MINUTES_A_STAMINA]() mutable {
        const int quarter = server.minutesOfDay() / MINUTES_A_STAMINA;
        if (std::exchange(last, quarter) != quarter)
            forPlaying(server, giveStamina);
    });
}

}  // namespace localserver
