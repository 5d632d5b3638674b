// The requests that players send during a battle, and the request for a replay, which is refused during a
// battle.
#include "localserver/battle/Battle.h"

#include "game/net/cmd/BattleCmd.h"
#include "localserver/battle/BattleGallery.h"
#include "localserver/campaign/Victories.h"

namespace localserver {

using game::BattleCmd;

namespace {

void replay(Server& server, Player& player, const Value& request) {
    refuseIf(Battle::of(player), "战斗中无法查看战报");
    const std::string key = request["a2"].toText();
    const bool isFound = sendReport(player, key == "gallery" ? galleryReport(player) : reportOf(key)) ||
                         sendReport(player, findSavedReport(server.players, key)) ||
                         sendReport(player, exampleReport(key));
    refuseIf(!isFound, "战报已经过期");
}

// Sends the state of the player's battle, so that he can continue it after a lost connection.
Value sendBattleState(Player& player) {
    Battle* battle = Battle::of(player);
    return battle ? battle->reload(player) : successReply();
}

}  // namespace

void battle(Server& server) {
    // Registers a function that takes the battle, the player and perhaps the request's data.
    const auto on = [&](game::Command command, auto handler) {
        server.on(command, [handler](Player& player, const Value& request) {
            const Ref<Battle> battle(Battle::of(player));
            refuseIf(!battle, "战斗已经结束");
            if constexpr (std::is_invocable_v<decltype(handler), Battle&, Player&>)
                return std::invoke(handler, *battle, player);
            else
                return std::invoke(handler, *battle, player, request);
        });
    };
    on(BattleCmd::SEND_CARD, &Battle::playCard);
    on(BattleCmd::END_ROUND, &Battle::endTurnOf);
    on(BattleCmd::REMOVE_CARD, &Battle::removeUnit);
    on(BattleCmd::SURRENDER, &Battle::surrender);
    on(BattleCmd::LOAD_END, &Battle::confirmLoaded);
    on(BattleCmd::SET_AUTO, [](Battle& battle, Player& player) { battle.setAutomaticPlay(player, true); });
    on(BattleCmd::SET_MANUAL, [](Battle& battle, Player& player) { battle.setAutomaticPlay(player, false); });
    on(BattleCmd::AUTO_FIGHT, [](Battle& battle, Player& player, const Value& request) {
        battle.setAutomaticTurnEnd(player, request["a2"].toInt() == 1);
    });
    on(BattleCmd::COUNT_DOWN, [](Battle& battle, Player& player, const Value& request) {
        battle.reportTimeUp(player, request["a2"].toInt());
    });
    on(BattleCmd::BEGIN_COUNT, [](Battle& battle, Player& player, const Value& request) {
        battle.confirmShown(player, request["a2"].toInt());
    });
    on(BattleCmd::USER_SHUFFLE, [](Battle& battle, Player& player, const Value& request) {
        return battle.redealFirstHand(player, request["a2"].toBool());
    });
    on(BattleCmd::SHUFFLE_END,
       [](Battle& battle, Player& player) { return battle.redealFirstHand(player, false); });
    on(BattleCmd::OWN_ROUND, [](Battle&, Player&) {});
    server.on.onEnter([](Player& player) {
        // A client that has just signed in gets nothing from the battle until it has requested the state.
        if (Battle* battle = Battle::of(player))
            battle->forgetClient(player);
    });
    server.on(BattleCmd::REPORT, replay);
    server.on(BattleCmd::RELOAD_INFO, sendBattleState);
}

}  // namespace localserver
