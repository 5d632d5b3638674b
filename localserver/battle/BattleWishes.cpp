// The requests of players during a battle.
#include <algorithm>

#include "game/net/cmd/BattlePushCmd.h"
#include "localserver/battle/Battle.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int FREE_SHUFFLES = 1, SHUFFLE_PRICE = 10;

}  // namespace

bool Battle::isTurnOf(const Player& player) const {
    return fight.sideOf(player.id) == side && !seats.at(player.id).hasEndedTurn;
}

Value Battle::sendCard(Player& player, const Value& request) {
    if (!isTurnOf(player))
        return result(0, "现在不是您的回合");
    std::string reason;
    const Value shown =
        fight.play(player.id, request["a2"].toInt(), request["a3"].toInt(), request["a4"].toInt(), reason);
    if (shown.isNone())
        return result(0, reason);
    show(shown);
    if (plan.played)
        plan.played(*this, player, shown[0]["ak_list"][0]["id"].toInt());
    if (const SideNumber winner = fight.winner())
        decide(winner);
    return result(1);
}

Value Battle::endRound(Player& player) {
    if (!isTurnOf(player))
        return result(0, "现在不是您的回合");
    seats[player.id].hasEndedTurn = true;
    caughtUp(player, turn);
    tellAll(Push::BATTLE_READY, Value::object({{"user_id", player.id}}));
    return result(1);
}

// Every client reports the end of the time, also during the opponent's turn. A slow client reports it when
// the turn is already over. Both reports are ignored.
Value Battle::timeIsUp(Player& player, int round) {
    return round == turn && isTurnOf(player) ? endRound(player) : result(1);
}

Value Battle::removeArmy(Player& player, const Value& request) {
    const Value shown =
        isTurnOf(player) ? fight.withdraw(player.id, request["a2"].toInt(), request["a3"].toInt()) : Value();
    show(shown);
    return shown.isNone() ? result(0, "不能移除这张卡牌") : result(1);
}

Value Battle::setAuto(Player& player, bool isOn) {
    seats[player.id].isAutomatic = isOn;
    return result(1);
}

Value Battle::setAutoEnd(Player& player, bool isOn) {
    seats[player.id].endsByItself = isOn;
    // His next battles begin with the same choice.
    player.own("battles").set("endsByItself", isOn);
    return result(1);
}

// If a partner fights on, only this player sees the end, and the server plays for him. Otherwise the battle
// ends for everybody.
Value Battle::surrender(Player& player) {
    const SideNumber own = fight.sideOf(player.id);
    if (std::ranges::none_of(fight.playersOf(own),
                             [&](int one) { return one != player.id && fightsOn(one); })) {
        finish(3 - own, Push::BATTLE_SURRENDER);
        return result(1);
    }
    gaveUp.insert(player.id);
    if (plan.reward)
        plan.reward(player, false);
    Value end = verdict(3 - own);
    end.set("sn_battle", number + 1);
    player.push(Push::DEST, Push::BATTLE_SURRENDER, end);
    leaveToComputer(player);
    if (plan.abandoned)
        plan.abandoned(player, true);
    return result(1);
}

Value Battle::shuffleOffer(int player) const {
    return Value::object({{"user_id", player},
                          {"free_time", std::max(0, FREE_SHUFFLES - seats.at(player).shuffles)},
                          {"gold_consume", SHUFFLE_PRICE}});
}

Value Battle::shuffle(Player& player, bool isWanted) {
    const auto answer = [](Value outcome) { return Value::object({{"actionresult", std::move(outcome)}}); };
    Seat& seat = seats[player.id];
    if (!isWanted) {
        seat.isDone |= phase == Phase::Shuffling;
        return answer(result(1));
    }
    if (phase != Phase::Shuffling)
        return answer(result(0, "现在不能洗牌"));
    if (seat.shuffles >= FREE_SHUFFLES && !player.spend("gold", SHUFFLE_PRICE))
        return answer(result(0, tooLittle("gold")));
    ++seat.shuffles;
    fight.redeal(player.id);
    Value reply = answer(result(1));
    reply.set("user_shuffle", shuffleOffer(player.id));
    reply.set("cardlist", fight.status(player.id, plan.first, 0));
    // The report has to begin with the new hand.
    Value first = opening();
    first.set("sn_battle", 1);
    report.front().second = first;
    return reply;
}

// The client builds the board again when the player comes back to a battle. Then he plays for himself.
Value Battle::loaded(Player& player) {
    seats[player.id].isAutomatic = false;
    if (phase == Phase::Loading)
        seats[player.id].isDone = true;
    return result(1);
}

Value Battle::caughtUp(Player& player, int round) {
    if (phase == Phase::Showing && round == turn)
        seats[player.id].isDone = true;
    return result(1);
}

// `cardinfo` gets the number of the last push, because it only repeats what was pushed. A new number would be
// missing for the other players.
Value Battle::reload(Player& player) {
    Seat& seat = seats[player.id];
    seat.isPresent = true;
    if (seats.size() == 1)
        waited = 0;
    Value start = opening();
    start.set("sn_battle", 1);
    Value reply = done({{"bg_id", plan.scene}, {"fightinfo", start}});
    if (turn > 0) {
        reply.set("cardinfo", turnList(Value::array()));
        reply["cardinfo"].set("sn_battle", number);
    }
    if (phase == Phase::Shuffling && !seat.isDone)
        player.push(Push::DEST, Push::BATTLE_SHUFFLE_CARD, Value::array({shuffleOffer(player.id)}));
    if (seat.hasEndedTurn)
        player.push(Push::DEST, Push::BATTLE_READY, Value::object({{"user_id", player.id}}));
    return reply;
}

}  // namespace localserver
