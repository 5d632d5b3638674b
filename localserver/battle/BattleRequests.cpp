// The requests of players during a battle.
#include <algorithm>

#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int MAX_FREE_REDEALS = 1, REDEAL_PRICE = 10;

}  // namespace

bool Battle::isTurnOf(const Player& player) const {
    return fight.sideOf(player.id) == side && !seats.at(player.id).hasEndedTurn;
}

void Battle::playCard(Player& player, const Value& request) {
    refuseIf(!isTurnOf(player), "现在不是您的回合");
    std::string refusal;
    const Value steps = fight.playCard(player.id, request["a2"].toInt(), request["a3"].toInt(),
                                       request["a4"].toInt(), refusal);
    refuseIf(steps.isNone(), refusal);
    pushSteps(steps);
    if (plan.onCardPlayed)
        plan.onCardPlayed(*this, player);
    if (const SideNumber winner = fight.winner())
        endNow(winner);
}

void Battle::endTurnOf(Player& player) {
    refuseIf(!isTurnOf(player), "现在不是您的回合");
    seats[player.id].hasEndedTurn = true;
    confirmShown(player, turnNumber_);
    pushToAll(Push::BATTLE_READY, {{"user_id", player.id}});
}

// Every client reports the end of the time in each turn. Ignores the report if it is the opponent's turn, or
// if the reported turn is already over.
void Battle::reportTimeUp(Player& player, int turn) {
    if (turn == turnNumber_ && isTurnOf(player))
        endTurnOf(player);
}

void Battle::removeUnit(Player& player, const Value& request) {
    const Value steps = isTurnOf(player)
                            ? fight.withdrawUnit(player.id, request["a2"].toInt(), request["a3"].toInt())
                            : Value();
    refuseIf(steps.isNone(), "不能移除这张卡牌");
    pushSteps(steps);
}

void Battle::setAutomaticPlay(Player& player, bool isOn) {
    seats[player.id].isPlayedByServer = isOn;
}

void Battle::setAutomaticTurnEnd(Player& player, bool isOn) {
    seats[player.id].hasAutomaticTurnEnd = isOn;
    // The player's next battles begin with the same choice.
    player.own("battles").set("endsByItself", isOn);
}

// If a partner fights on, only this player sees the end, and the server plays for him. Otherwise the battle
// ends for everybody.
void Battle::surrender(Player& player) {
    const SideNumber ownSide = fight.sideOf(player.id);
    if (std::ranges::none_of(fight.playersOf(ownSide),
                             [&](int one) { return one != player.id && isStillFighting(one); }))
        return finish(3 - ownSide, Push::BATTLE_SURRENDER);
    playersWhoGaveUp.insert(player.id);
    if (plan.giveReward)
        plan.giveReward(player, false);
    Value finalFields = finishFields(3 - ownSide);
    finalFields.set("sn_battle", report.size() + 1);
    player.push(Push::BATTLE_SURRENDER, finalFields);
    letServerPlay(player);
    if (plan.onPlayerLeft)
        plan.onPlayerLeft(player, true);
}

Value Battle::redealTerms(int player) const {
    return {{"user_id", player},
            {"free_time", std::max(0, MAX_FREE_REDEALS - seats.at(player).redealCount)},
            {"gold_consume", REDEAL_PRICE}};
}

Value Battle::redealFirstHand(Player& player, bool wantsRedeal) {
    Seat& seat = seats[player.id];
    Value reply = {{"actionresult", result(1)}};
    if (!wantsRedeal) {
        seat.isReady |= phase == Phase::Shuffling;
        return reply;
    }
    refuseIf(phase != Phase::Shuffling, "现在不能洗牌");
    if (seat.redealCount >= MAX_FREE_REDEALS)
        player.pay("gold", REDEAL_PRICE);
    ++seat.redealCount;
    fight.redeal(player.id);
    reply.set("user_shuffle", redealTerms(player.id));
    reply.set("cardlist", fight.cardStatus(player.id, plan.firstSide, 0));
    // The report has to begin with the new hand.
    Value newOpening = openingFields();
    newOpening.set("sn_battle", 1);
    report.front().second = newOpening;
    return reply;
}

// The client also sends this request when the player comes back to the battle. Then he plays his cards
// himself again.
void Battle::confirmLoaded(Player& player) {
    seats[player.id].isPlayedByServer = false;
    if (phase == Phase::Loading)
        seats[player.id].isReady = true;
}

void Battle::confirmShown(Player& player, int turn) {
    if (phase == Phase::Showing && turn == turnNumber_)
        seats[player.id].isReady = true;
}

// If it is the player's turn, his client begins the countdown again, so the server does the same. This happens
// only once in a turn, because otherwise the player could delay the battle for ever.
//
// `cardinfo` only repeats what was pushed, so it gets the number of the last push. If it got a new number,
// the other clients would miss a push with that number.
Value Battle::reload(Player& player) {
    Seat& seat = seats[player.id];
    seat.clientKnowsBattle = true;
    if (seats.size() == 1)
        phaseSeconds = 0;
    else if (isTurnOf(player) && !std::exchange(seat.hasRestartedTurn, true))
        restartTurnFor(player);
    Value opening = openingFields();
    opening.set("sn_battle", 1);
    Value reply = successReply({{"bg_id", plan.scene}, {"fightinfo", opening}});
    if (turnNumber_ > 0) {
        reply.set("cardinfo", fight.turnFields(Value::array(), side, turnNumber_));
        reply["cardinfo"].set("sn_battle", report.size());
    }
    if (phase == Phase::Shuffling && !seat.isReady)
        player.push(Push::BATTLE_SHUFFLE_CARD, Value::array({redealTerms(player.id)}));
    if (seat.hasEndedTurn)
        player.push(Push::BATTLE_READY, {{"user_id", player.id}});
    return reply;
}

}  // namespace localserver
