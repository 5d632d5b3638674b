#include "localserver/player/Days.h"

#include "game/net/cmd/AdventureCmd.h"

namespace localserver {

namespace {

constexpr int DEST = game::AdventureCmd::DEST, FLAGS = game::AdventureCmd::GET_ADV_TYPE;

Value ownOn(int day, Player& player, std::string_view feature) {
    Value kept = player.own(feature);
    if (kept["today"]["day"].toInt() != day)
        kept.set("today", Value::object({{"day", day}}));
    return kept["today"];
}

}  // namespace

Value ownToday(const Server& server, Player& player, std::string_view feature) {
    return ownOn(today(server), player, feature);
}

Value ownEventDay(const Server& server, Player& player, std::string_view feature) {
    return ownOn(eventDay(server), player, feature);
}

void flagAdventure(Server& server, std::size_t place, std::function<int(Player&, int)> flagOf) {
    server.on.together(
        DEST, FLAGS,
        [](Player& player, const Value&) {
            return Value::object({{"actionresult", result(1)}, {"list", player.user()["adventure_flag"]}});
        },
        [=](Player& player, Value& reply) {
            // A copy: what holds for the moment must not stay in his record.
            std::vector<Value> flags = reply["list"].items();
            if (place < flags.size())
                flags[place] = flagOf(player, flags[place].toInt());
            reply.set("list", flags);
        });
}

// Other flags than 0 say more than a dot.
void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews) {
    flagAdventure(server, place,
                  [=](Player& player, int flag) { return flag == 0 && hasNews(player) ? 1 : flag; });
}

}  // namespace localserver
