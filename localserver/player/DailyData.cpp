#include "localserver/player/DailyData.h"

#include <array>

#include "game/controls/OpenLevels.h"
#include "game/net/cmd/AdventureCmd.h"

namespace localserver {

namespace {

/// The names of the adventures for requiredLevel(), in the order of the adventures menu.
constexpr std::array ADVENTURE_NAMES{"贸易车队", "天空之城", "在线活动", "占星",    "水族箱",
                                     "Boss战",   "地下王城", "闯关",     "死亡游戏"};
constexpr int ADVENTURES_DEST = game::AdventureCmd::DEST, GET_FLAGS = game::AdventureCmd::GET_ADV_TYPE;

Value dataOfDay(int day, Player& player, std::string_view feature) {
    Value data = player.own(feature);
    if (data["today"]["day"].toInt() != day)
        data.set("today", Value::object({{"day", day}}));
    return data["today"];
}

}  // namespace

Value ownToday(const Server& server, Player& player, std::string_view feature) {
    return dataOfDay(today(server), player, feature);
}

Value ownSinceFour(const Server& server, Player& player, std::string_view feature) {
    return dataOfDay(dayStartingAtFour(server), player, feature);
}

void callRegularly(Server& server, std::function<void(Player&)> update) {
    server.on.onEnter(update);
    server.callEvery(60, [&server, update = std::move(update)] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                update(*player);
    });
}

void decideAdventureFlag(Server& server, std::size_t index, std::function<int(Player&, int)> flagOf) {
    server.on.addToReply(
        ADVENTURES_DEST, GET_FLAGS,
        [](Player& player, const Value&) {
            return Value::object(
                {{"actionresult", result(1)}, {"list", player.userData()["adventure_flag"]}});
        },
        [=](Player& player, Value& reply) {
            // Change a copy, because the player's file must not contain these flags.
            std::vector<Value> flags = reply["list"].items();
            if (index < flags.size())
                flags[index] = flagOf(player, flags[index].toInt());
            reply.set("list", flags);
        });
}

Value adventureFlags(const Server& server, Player& player) {
    const auto* handler = server.on.find(ADVENTURES_DEST, GET_FLAGS);
    return handler ? (*handler)(player, {})["list"] : player.userData()["adventure_flag"];
}

// Only changes the flag 0 (open) to 1 (open, with a badge). Other flags have another meaning.
void addAdventureBadge(Server& server, std::size_t index, std::function<bool(Player&)> needsBadge) {
    const int level = game::requiredLevel(ADVENTURE_NAMES.at(index));
    decideAdventureFlag(server, index, [=](Player& player, int flag) {
        return flag == 0 && player.number("level") >= level && needsBadge(player) ? 1 : flag;
    });
}

}  // namespace localserver
