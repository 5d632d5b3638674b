/*
 * Keeps a record for the current day inside a feature's saved data, and builds the flags of the
 * adventures menu in layers. openFlags() supplies the basis, and functions added by
 * decideAdventureFlag() then change single flags in the reply. adventureFlags() runs the same
 * handler as a client's request, so both see the same result.
 */
#include "localserver/player/DailyData.h"

#include <stdexcept>

#include "game/net/cmd/AdventureCmd.h"

namespace localserver {

using game::AdventureFlag;

namespace {

/// The flags of adventures that are open and have nothing new.
Value openFlags() {
    constexpr int WITH_BADGE = 0, WITHOUT_BADGE = 2;
    std::vector<Value> flags;
    for (int position = 0; position < AdventureFlag::COUNT; ++position) {
        const auto& adventure = game::adventureAt(static_cast<AdventureFlag::Position>(position));
        flags.push_back(adventure.hasBadge ? WITH_BADGE : WITHOUT_BADGE);
    }
    return flags;
}

// The reset happens on access, not by a timer: a record of day 20 that is read on day 21 is
// replaced by an empty one. Both public functions use the field `today`, so one feature name must
// not serve both, or they would erase each other's data whenever their days differ.
Value dataOfDay(int day, Player& player, std::string_view feature) {
    Value data = player.own(feature);
    if (data["today"]["day"].toInt() != day)
        data.set("today", {{"day", day}});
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
    // Hand over this copy first, because the next statement moves `update` away.
    server.on.onEnter(update);
    server.callEvery(60, [&server, update = guarded(std::move(update))] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                update(*player);
    });
}

void decideAdventureFlag(Server& server, AdventureFlag::Position adventure,
                         std::function<int(Player&, int)> flagOf) {
    server.on.addToReply(
        game::AdventureCmd::GET_ADV_TYPE,
        [](Player&, const Value&) {
            return Value::object({{"actionresult", result(1)}, {"list", openFlags()}});
        },
        [=](Player& player, Value& reply) {
            Value flags = reply["list"];
            flags.setItem(adventure, flagOf(player, flags[adventure].toInt()));
        });
}

Value adventureFlags(const Server& server, Player& player) {
    const auto* handler = server.on.find(game::AdventureCmd::GET_ADV_TYPE);
    return handler ? (*handler)(player, {})["list"] : openFlags();
}

void addAdventureBadge(Server& server, AdventureFlag::Position adventure,
                       std::function<bool(Player&)> needsBadge) {
    const game::Adventure& row = game::adventureAt(adventure);
    // Without a badge the flag starts at 2, so the test for 0 below would not let the badge
    // appear.
    if (!row.hasBadge)
        throw std::logic_error(std::string("In the table of adventures, this one has no badge: ") +
                               row.name.text);
    decideAdventureFlag(server, adventure, [=, level = requiredLevel(row.name)](Player& player, int flag) {
        return flag == 0 && player.number("level") >= level && needsBadge(player) ? 1 : flag;
    });
}

}  // namespace localserver
