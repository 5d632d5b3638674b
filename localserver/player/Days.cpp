#include "localserver/player/Days.h"

#include <array>

#include "game/controls/OpenLevels.h"
#include "game/net/cmd/AdventureCmd.h"

namespace localserver {

namespace {

/// The names with which openLevel() knows the adventures, in the order of their flags.
constexpr std::array NAMES{"贸易车队", "天空之城", "在线活动", "占星",    "水族箱",
                           "Boss战",   "地下王城", "闯关",     "死亡游戏"};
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

void lookAfter(Server& server, std::function<void(Player&)> upkeep) {
    server.on.enter(upkeep);
    server.every(60, [&server, upkeep = std::move(upkeep)] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                upkeep(*player);
    });
}

void flagAdventure(Server& server, std::size_t place, std::function<int(Player&, int)> flagOf) {
    server.on.together(
        DEST, FLAGS,
        [](Player& player, const Value&) {
            return Value::object({{"actionresult", result(1)}, {"list", player.user()["adventure_flag"]}});
        },
        [=](Player& player, Value& reply) {
            // Change a copy, because these values are only true now and must not be saved with the player.
            std::vector<Value> flags = reply["list"].items();
            if (place < flags.size())
                flags[place] = flagOf(player, flags[place].toInt());
            reply.set("list", flags);
        });
}

Value adventureFlags(const Server& server, Player& player) {
    const auto* answer = server.on.find(DEST, FLAGS);
    return answer ? (*answer)(player, {})["list"] : player.user()["adventure_flag"];
}

// Flags other than 0 have a meaning of their own, so the badge does not replace them.
void markAdventure(Server& server, std::size_t place, std::function<bool(Player&)> hasNews) {
    const int level = game::openLevel(NAMES.at(place));
    flagAdventure(server, place, [=](Player& player, int flag) {
        return flag == 0 && player.number("level") >= level && hasNews(player) ? 1 : flag;
    });
}

}  // namespace localserver
