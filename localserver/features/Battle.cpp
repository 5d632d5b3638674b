// What players say during a battle, and battles that are shown again.
#include "localserver/battle/Battle.h"

#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Gallery.h"

namespace localserver {

using Cmd = game::BattleCmd;
using game::BattlePushCmd;

namespace {

Value replay(Player& player, const Value& request) {
    const std::string key = request["a2"].toText();
    const Report report = key == "gallery" ? gallery(player) : Battle::report(key);
    for (const auto& [cmd, fields] : report)
        player.push(BattlePushCmd::DEST, cmd, fields);
    return report.empty() ? result(0, "战报已经过期") : result(1);
}

}  // namespace

void battle(Server& server) {
    const auto inBattle = [&](int cmd, auto answer) {
        server.on(Cmd::DEST, cmd, [answer](Player& player, const Value& request) {
            const Ref<Battle> battle(Battle::of(player));
            return battle ? answer(*battle, player, request) : result(0, "战斗已经结束");
        });
    };
    inBattle(Cmd::SEND_CARD, [](Battle& battle, Player& player, const Value& request) {
        return battle.sendCard(player, request);
    });
    inBattle(Cmd::END_ROUND,
             [](Battle& battle, Player& player, const Value&) { return battle.endRound(player); });
    inBattle(Cmd::SET_AUTO,
             [](Battle& battle, Player& player, const Value&) { return battle.setAuto(player, true); });
    inBattle(Cmd::SET_MANUAL,
             [](Battle& battle, Player& player, const Value&) { return battle.setAuto(player, false); });
    inBattle(Cmd::REMOVE_CARD, [](Battle& battle, Player& player, const Value& request) {
        return battle.removeArmy(player, request);
    });
    inBattle(Cmd::SURRENDER,
             [](Battle& battle, Player& player, const Value&) { return battle.surrender(player); });
    inBattle(Cmd::COUNT_DOWN,
             [](Battle& battle, Player& player, const Value&) { return battle.endRound(player); });
    inBattle(Cmd::LOAD_END, [](Battle& battle, Player&, const Value&) {
        battle.loaded();
        return result(1);
    });
    // Ending a turn by itself, and marks that the client sets for its own sake.
    for (const int cmd : {Cmd::AUTO_FIGHT, Cmd::BEGIN_COUNT, Cmd::OWN_ROUND, Cmd::SHUFFLE_END})
        server.on(Cmd::DEST, cmd, [] { return result(1); });
    server.on(Cmd::DEST, Cmd::REPORT, replay);

    server.on(Cmd::DEST, Cmd::RELOAD_INFO, [](Player& player) {
        if (Battle* battle = Battle::of(player))
            return battle->reload();
        // The server has been started anew since.
        player.set("fight_flag", 0);
        return done();
    });
}

}  // namespace localserver
