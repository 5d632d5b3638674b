// What players say during a battle, and battles that are shown again.
#include "localserver/battle/Battle.h"

#include "localserver/battle/Gallery.h"

namespace localserver {

namespace {

constexpr int DEST = 2;
constexpr int STREAM = 992;

Value replay(Player& player, const Value& request) {
    const std::string key = request["a2"].toText();
    if (key == "gallery") {
        for (const auto& [cmd, fields] : gallery(player))
            player.push(STREAM, cmd, fields);
        return result(1);
    }
    const auto* report = Battle::report(key);
    if (!report)
        return result(0, "战报已经过期");
    for (const auto& [cmd, fields] : *report)
        player.push(STREAM, cmd, fields);
    return result(1);
}

}  // namespace

void battle(Server& server) {
    const auto inBattle = [&](int cmd, auto answer) {
        server.on(DEST, cmd, [answer](Player& player, const Value& request) {
            const Ref<Battle> battle(Battle::of(player));
            return battle ? answer(*battle, player, request) : result(0, "战斗已经结束");
        });
    };
    inBattle(3, [](Battle& battle, Player& player, const Value& request) {
        return battle.sendCard(player, request);
    });
    inBattle(4, [](Battle& battle, Player& player, const Value&) { return battle.endRound(player); });
    inBattle(5, [](Battle& battle, Player& player, const Value&) { return battle.setAuto(player, true); });
    inBattle(6, [](Battle& battle, Player& player, const Value&) { return battle.setAuto(player, false); });
    inBattle(7, [](Battle& battle, Player& player, const Value& request) {
        return battle.removeArmy(player, request);
    });
    inBattle(8, [](Battle& battle, Player& player, const Value&) { return battle.surrender(player); });
    // His time is up.
    inBattle(9, [](Battle& battle, Player& player, const Value&) { return battle.endRound(player); });
    inBattle(16, [](Battle& battle, Player&, const Value&) {
        battle.loaded();
        return result(1);
    });
    // Ending a turn by itself, and marks that the client sets for its own sake.
    for (const int cmd : {10, 11, 12, 15})
        server.on(DEST, cmd, [] { return result(1); });
    server.on(DEST, 13, replay);

    server.on(DEST, 17, [](Player& player) {
        if (Battle* battle = Battle::of(player))
            return battle->reload(player);
        // The server has been started anew since.
        player.set("fight_flag", 0);
        return done();
    });
}

}  // namespace localserver
