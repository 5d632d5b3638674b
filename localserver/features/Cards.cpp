// The player's cards.
#include "localserver/Server.h"

namespace localserver {

void cards(Server& server) {
    server.on(4, 16, [](Player& player) {
        return done({{"cardInfoListVO", Value::object({{"listVO", player.own("cards")["list"]}})}});
    });
}

}  // namespace localserver
