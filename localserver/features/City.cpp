// What the city asks for when the player stands in it.
#include "localserver/Server.h"

namespace localserver {

void city(Server& server) {
    server.on(6, 11, [](Player& player) { return done({{"orders", player.number("order")}}); });
    server.on(24, 7, [](Player& player) {
        return Value::object({{"actionresult", result(1)}, {"list", player.user()["adventure_flag"]}});
    });
}

}  // namespace localserver
