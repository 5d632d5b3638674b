#include "localserver/player/Days.h"

#include "game/net/cmd/AdventureCmd.h"

namespace localserver {

namespace {

constexpr int DEST = game::AdventureCmd::DEST, FLAGS = game::AdventureCmd::GET_ADV_TYPE;

}  // namespace

Value ownToday(const Server& server, Player& player, std::string_view feature) {
    Value kept = player.own(feature);
    if (kept["today"]["day"].toInt() != today(server))
        kept.set("today", Value::object({{"day", today(server)}}));
    return kept["today"];
}

void answerAdventures(Server& server) {
    server.on.standIn(DEST, FLAGS, [](Player& player) {
        return Value::object({{"actionresult", result(1)}, {"list", player.user()["adventure_flag"]}});
    });
}

void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews) {
    answerAdventures(server);
    server.on.instead(DEST, FLAGS, [=, earlier = *server.on.find(DEST, FLAGS)](Player& player) {
        Value reply = earlier(player, {});
        // A copy: the dot must not stay in his record. Other flags than 0 say more than a dot.
        std::vector<Value> flags = reply["list"].items();
        if (place < flags.size() && flags[place].toInt() == 0 && hasNews(player))
            flags[place] = 1;
        reply.set("list", flags);
        return reply;
    });
}

}  // namespace localserver
