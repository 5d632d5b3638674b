// The requests that players send during a battle, and the request for a replay, which is refused during a
// battle.
#include "localserver/battle/Battle.h"

#include "game/net/cmd/BattleCmd.h"
#include "localserver/battle/BattleGallery.h"
#include "localserver/campaign/Victories.h"

namespace localserver {

using game::BattleCmd;

namespace {

Value replay(Server& server, Player& player, const Value& request) {
    refuseIf(Battle::of(player), "战斗中无法查看战报");
    const std::string key = request["a2"].toText();
    const bool isFound = sendReport(player, key == "gallery" ? galleryReport(player) : reportOf(key)) ||
                         sendReport(player, findSavedReport(server.players, key)) ||
                         sendReport(player, exampleReport(key));
    refuseIf(!isFound, "战报已经过期");
    return result(1);
}

// Sends the state of the player's battle, so that he can continue it after a lost connection.
Value sendBattleState(Player& player) {
    if (Battle* battle = Battle::of(player))
        return battle->reload(player);
    // The battle has ended in the meantime, or the server has been restarted.
    player.set("fight_flag", 0);
    return successReply();
}

using Command = Value (*)(Battle& battle, Player& player, const Value& request);
const std::pair<int, Command> COMMANDS[] = {
    {BattleCmd::SEND_CARD,
     [](auto& battle, auto& player, auto& request) { return battle.playCard(player, request); }},
    {BattleCmd::END_ROUND, [](auto& battle, auto& player, auto&) { return battle.endTurnOf(player); }},
    {BattleCmd::SET_AUTO,
     [](auto& battle, auto& player, auto&) { return battle.setAutomaticPlay(player, true); }},
    {BattleCmd::SET_MANUAL,
     [](auto& battle, auto& player, auto&) { return battle.setAutomaticPlay(player, false); }},
    {BattleCmd::REMOVE_CARD,
     [](auto& battle, auto& player, auto& request) { return battle.removeUnit(player, request); }},
    {BattleCmd::SURRENDER, [](auto& battle, auto& player, auto&) { return battle.surrender(player); }},
    {BattleCmd::COUNT_DOWN, [](auto& battle, auto& player,
                               auto& request) { return battle.reportTimeUp(player, request["a2"].toInt()); }},
    {BattleCmd::AUTO_FIGHT,
     [](auto& battle, auto& player, auto& request) {
         return battle.setAutomaticTurnEnd(player, request["a2"].toInt() == 1);
     }},
    {BattleCmd::BEGIN_COUNT,
     [](auto& battle, auto& player, auto& request) {
         return battle.confirmShown(player, request["a2"].toInt());
     }},
    {BattleCmd::OWN_ROUND, [](auto&, auto&, auto&) { return result(1); }},
    {BattleCmd::USER_SHUFFLE,
     [](auto& battle, auto& player, auto& request) {
         return battle.redealFirstHand(player, request["a2"].toBool());
     }},
    {BattleCmd::SHUFFLE_END,
     [](auto& battle, auto& player, auto&) { return battle.redealFirstHand(player, false); }},
    {BattleCmd::LOAD_END, [](auto& battle, auto& player, auto&) { return battle.confirmLoaded(player); }},
};

}  // namespace

void battle(Server& server) {
    for (const auto& [cmd, command] : COMMANDS)
        server.on(BattleCmd::DEST, cmd, [command = command](Player& player, const Value& request) {
            const Ref<Battle> battle(Battle::of(player));
            refuseIf(!battle, "战斗已经结束");
            return command(*battle, player, request);
        });
    server.on.onEnter([](Player& player) {
        // A client that has just signed in gets nothing from the battle until it has requested the state.
        if (Battle* battle = Battle::of(player))
            battle->forgetClient(player);
    });
    server.on(BattleCmd::DEST, BattleCmd::REPORT, replay);
    server.on(BattleCmd::DEST, BattleCmd::RELOAD_INFO, sendBattleState);
}

}  // namespace localserver
