// What the city asks for when the player stands in it.
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "localserver/Server.h"

namespace localserver {

using game::AdventureCmd;
using game::CardSetCmd;

void city(Server& server) {
    // The campaign keeps his stamina.
    server.on(6, 11, [](Player& player) { return done({{"orders", player.number("order")}}); });
    server.on(AdventureCmd::DEST, AdventureCmd::GET_ADV_TYPE, [](Player& player) {
        return Value::object({{"actionresult", result(1)}, {"list", player.user()["adventure_flag"]}});
    });
    // The army's pay: nothing waits.
    server.on(24, 37, [](Player&) { return Value::object({{"listvo", Value::array()}}); });
    // His bag and his general, for the badge on pieces that are complete.
    server.on(5, 6, [](Player& player) {
        const Value bag = player.own("bag")["list"];
        return done({{"itemInfoArray", bag.isNone() ? Value::array() : bag}, {"userInfo", player.user()}});
    });
    // Card packs, the ladder and its reports have nothing to tell yet.
    for (const auto& [dest, cmd] :
         {std::pair(CardSetCmd::DEST, CardSetCmd::OPEN_TEAR_PACKAGE), std::pair(14, 1), std::pair(14, 7)})
        server.on(dest, cmd, [] {});

    // Stamina comes back while the player does other things.
    server.every(300, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline() && player->number("order") < player->number("max_order"))
                player->add("order", 1);
    });
}

}  // namespace localserver
