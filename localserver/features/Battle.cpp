// Battles.
#include "localserver/Server.h"

namespace localserver {

void battle(Server& server) {
    // Whoever comes back finds no battle that was cut short.
    server.on(2, 17, [](Player& player) {
        player.set("fight_flag", 0);
        return done();
    });
}

}  // namespace localserver
