// Each turn has two phases. First the clients show the blows of the last turn, and the server waits for them.
// Then the cards are played. If there is only one player, he usually has no time limit for his cards.
#include "localserver/battle/Battle.h"

#include <algorithm>
#include <limits>

#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/BattleBackground.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr double TICK_SECONDS = 0.25;
constexpr double MAX_LOADING_SECONDS = 20, MAX_SHUFFLING_SECONDS = 12, MAX_SECONDS_PER_BLOW = 1.5,
                 MAX_SECONDS_TO_SHOW_TURN = 3;
/// The server waits at least this long in each turn before it plays cards or ends the turn.
constexpr double MIN_CARD_PHASE_SECONDS = 0.5;
/// When the time for a turn is over, the client reports it. The server waits this much longer for the report.
constexpr double MAX_REPORT_DELAY_SECONDS = 5;
/// If a player is not connected for this time, the server plays for him until he is back.
constexpr double MAX_ABSENCE_SECONDS = 10;
constexpr int USUAL_TURN_SECONDS = 30;

}  // namespace

void Battle::refuseWhileFighting(Player& player) {
    leaveForgottenBattle(player);
    refuseIf(of(player), "您正在战斗中");
}

void Battle::refuseUnlessReady(Player& player) {
    refuseWhileFighting(player);
    refuseIf(fighterOf(player).deck.empty(), "当前卡套卡牌不足，请先组牌", game::BattleCmd::DECK_NOT_READY);
}

bool Battle::canFight(Player& player) {
    leaveForgottenBattle(player);
    return !of(player) && !fighterOf(player).deck.empty();
}

// If the player has not come back to his last battle, he gives it up by beginning another one.
void Battle::leaveForgottenBattle(Player& player) {
    if (const Ref<Battle> battle = of(player); battle && !battle->seats[player.id].clientKnowsBattle)
        battle->removeAbsentPlayer(player);
}

// If others still fight, the server plays for this player, so that his partners don't lose. Otherwise the
// battle ends.
void Battle::removeAbsentPlayer(Player& player) {
    if (plan.onPlayerLeft)
        plan.onPlayerLeft(player, false);
    if (std::ranges::none_of(seats, [&](const auto& seat) { return isStillFighting(seat.first); }))
        surrender(player);
    else
        letServerPlay(player);
}

bool Battle::isStillFighting(int player) const {
    const auto seat = seats.find(player);
    return seat != seats.end() && seat->second.clientKnowsBattle && !isAway(player);
}

void Battle::letServerPlay(Player& player) {
    seats.erase(player.id);
    player.currentBattle = nullptr;
}

Ref<Battle> Battle::start(Server& server, BattlePlan plan) {
    // The name consists of the first player's id and the number of his battles. So every battle has a name of
    // its own, and a test always gets the same names.
    std::string name;
    int playerCount = 0;
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (const Ref<Player> player = server.players.byId(fighter.id);
                player && !fighter.isAbsent && ++playerCount == 1) {
                Value own = player->own("battles");
                own.set("count", own["count"].toInt() + 1);
                name = std::to_string(player->id) + "_" + own["count"].toText();
            }
    plan.key += "_" + name;
    if (plan.scene == 0)
        plan.scene = game::backgroundFor(plan.key);
    if (playerCount > 1 && plan.turnSeconds == 0)
        plan.turnSeconds = USUAL_TURN_SECONDS;
    // These functions belong to a feature. A mistake in one of them must not leave the battle without an end.
    plan.onCardPlayed = guarded(plan.onCardPlayed);
    plan.onDecided = guarded(plan.onDecided);
    plan.giveReward = guarded(plan.giveReward);
    plan.onEnded = guarded(plan.onEnded);
    plan.onPlayerLeft = guarded(plan.onPlayerLeft);
    const Ref<Battle> battle = make<Battle>(server, std::move(plan));
    for (const Ref<Player>& player : battle->players()) {
        if (const Ref<Battle> former = of(*player))
            former->surrender(*player);
        player->currentBattle = battle;
    }
    battle->pushNumbered(Push::BATTLE_INIT, battle->openingFields());
    battle->beginPhase(Phase::Loading, MAX_LOADING_SECONDS);
    battle->timer->start();
    return battle;
}

Battle::Battle(Server& server, BattlePlan battlePlan)
    : server(server),
      plan(std::move(battlePlan)),
      fight(plan.attackers, plan.defenders, plan.rows,
            static_cast<unsigned>(std::hash<std::string>()(plan.key)) | 1),
      timer(make<Timer>(TICK_SECONDS * 1000, this, &Battle::tick)) {
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (const Ref<Player> player = server.players.byId(fighter.id); player && !fighter.isAbsent)
                seats[fighter.id] = {.hasAutomaticTurnEnd = player->own("battles")["endsByItself"].toBool(),
                                     .lastConnectedAt = RealTime::now()};
}

Battle* Battle::of(const Player& player) {
    return dynamic_cast<Battle*>(player.currentBattle.get());
}

const Fighter* Battle::firstSimulatedFighter() const {
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (fighter.id < 0 || fighter.isAbsent)
                return &fighter;
    return nullptr;
}

std::vector<Ref<Player>> Battle::players() const {
    std::vector<Ref<Player>> all;
    for (const SideNumber side : {1, 2})
        for (const int id : fight.playersOf(side))
            if (seats.contains(id))
                all.push_back(server.players.byId(id));
    return all;
}

Value Battle::openingFields() const {
    Value opening = Value::object(
        {{"key", plan.key},
         {"shuffle_flag", plan.allowsShuffle && turnNumber_ == 0},
         {"is_teach", plan.isGuideBattle},
         {"bg_id", plan.scene},
         {"battle_vo", {{"list", turnNumber_ == 0 ? fight.entranceElements() : fight.boardElements()}}},
         {"count_down", plan.turnSeconds},
         {"dead_round", plan.maxTurns * 2 / 3}});
    fight.addOpeningFields(opening, plan.firstSide);
    for (const char* side : {"ak_user", "df_user"})
        addTurnEndFlags(opening[side]);
    return opening;
}

void Battle::addTurnEndFlags(const Value& users) const {
    for (Value user : users)
        if (const auto seat = seats.find(user["id"].toInt()); seat != seats.end())
            user.set("auto_flag", seat->second.hasAutomaticTurnEnd ? 1 : 0);
}

void Battle::pushNumbered(game::Command command, Value fields) {
    addNumbered(report, command, std::move(fields));
    pushToAll(command, report.back().second);
}

void Battle::pushToAll(game::Command command, const Value& value) {
    for (const Ref<Player>& player : players())
        if (seats[player->id].clientKnowsBattle)
            player->push(command, value);
}

void Battle::pushSteps(const Value& steps) {
    if (!steps.isEmpty())
        pushNumbered(Push::BATTLE_ACTION, {{"list", steps}});
}

void Battle::beginPhase(Phase newPhase, double maxSeconds) {
    phase = newPhase;
    phaseSeconds = 0;
    maxPhaseSeconds = maxSeconds;
    for (auto& [id, seat] : seats)
        seat.isReady = false;
}

// The time of the battle only runs while at least one player is connected.
void Battle::tick() {
    bool isWatched = false;
    for (const Ref<Player>& player : players())
        if (player->isOnline() && seats[player->id].clientKnowsBattle) {
            seats[player->id].lastConnectedAt = RealTime::now();
            isWatched = true;
        }
    // Time in which nobody was connected does not count as absence either.
    if (!std::exchange(wasWatched, isWatched) && isWatched)
        for (auto& [id, seat] : seats)
            seat.lastConnectedAt = RealTime::now();
    if (!isWatched)
        return;
    phaseSeconds += TICK_SECONDS;
    if (phase == Phase::PlayingCards)
        return updateCardPhase();
    if (phaseSeconds < maxPhaseSeconds &&
        std::ranges::any_of(seats, [&](const auto& one) { return isWaitedFor(one.first); }))
        return;
    if (phase == Phase::Showing)
        return beginPhase(Phase::PlayingCards, plan.turnSeconds ? plan.turnSeconds + MAX_REPORT_DELAY_SECONDS
                                                                : std::numeric_limits<double>::infinity());
    if (phase == Phase::Loading && plan.allowsShuffle)
        return beginShuffling();
    if (phase == Phase::Shuffling)
        pushToAll(Push::BATTLE_END_SHUFFLE, true);
    beginTurn(plan.firstSide, Value::array());
}

bool Battle::isAway(int player) const {
    return RealTime::now() - seats.at(player).lastConnectedAt > MAX_ABSENCE_SECONDS * 1000;
}

bool Battle::isWaitedFor(int player) const {
    return !seats.at(player).isReady && !isAway(player);
}

void Battle::beginShuffling() {
    beginPhase(Phase::Shuffling, MAX_SHUFFLING_SECONDS);
    Value allTerms = Value::array();
    for (const auto& [id, seat] : seats)
        allTerms.append(redealTerms(id));
    pushToAll(Push::BATTLE_SHUFFLE_CARD, allTerms);
}

void Battle::beginTurn(SideNumber nextSide, const Value& lastSteps) {
    side = nextSide;
    ++turnNumber_;
    for (auto& [id, seat] : seats)
        seat.hasEndedTurn = seat.hasRestartedTurn = false;
    fight.beginTurn(side);
    pushNumbered(Push::BATTLE_LIST, fight.turnFields(lastSteps, side, turnNumber_));
    beginPhase(Phase::Showing,
               MAX_SECONDS_TO_SHOW_TURN + MAX_SECONDS_PER_BLOW * static_cast<double>(lastSteps.size()));
}

void Battle::restartTurnFor(const Player& player) {
    beginPhase(Phase::Showing, MAX_LOADING_SECONDS);
    // The other clients already show the turn.
    for (auto& [id, seat] : seats)
        seat.isReady = id != player.id;
}

// The server plays for simulated fighters, for players who have asked for it, and for players who are away or
// have left the battle.
void Battle::updateCardPhase() {
    if (phaseSeconds < MIN_CARD_PHASE_SECONDS)
        return;
    bool isWaiting = false;
    for (const int id : fight.playersOf(side)) {
        const auto seat = seats.find(id);
        if (seat != seats.end() && seat->second.hasEndedTurn)
            continue;
        if (seat == seats.end() || seat->second.isPlayedByServer || isAway(id))
            pushSteps(fight.playAutomatically(id));
        else if (!seat->second.hasAutomaticTurnEnd || fight.hasPlayableCard(id))
            isWaiting = true;
    }
    if (!isWaiting || phaseSeconds >= maxPhaseSeconds || fight.winner())
        endTurn();
}

void Battle::endTurn() {
    Value lastSteps = fight.letUnitsAct(side);
    const SideNumber winner = fight.winner();
    if (!winner && turnNumber_ < plan.maxTurns)
        return beginTurn(3 - side, lastSteps);
    if (!winner && plan.winnerAfterLastTurn)
        for (const Value& step : fight.strikeDownGenerals(3 - plan.winnerAfterLastTurn))
            lastSteps.append(step);
    // There is no next turn that would show the last blows, so they need a push of their own.
    pushNumbered(Push::BATTLE_LIST, fight.turnFields(lastSteps));
    endNow(winner ? winner : plan.winnerAfterLastTurn ? plan.winnerAfterLastTurn : fight.lessHurtSide());
}

void Battle::endNow(SideNumber winner) {
    finish(winner, Push::BATTLE_FINISH);
}

Value Battle::finishFields(SideNumber winner) const {
    return Fight::finishFields(winner, turnNumber_, static_cast<int>((RealTime::now() - startedAt) / 1000));
}

void Battle::finish(SideNumber winner, game::Command command) {
    const Ref<Battle> keepAlive(this);
    if (isDisposed())
        return;
    dispose();
    for (const Ref<Player>& player : players())
        player->currentBattle = nullptr;
    constexpr int TURNS_PER_ROUND = 2;
    const bool wasGivenUpEarly = command == Push::BATTLE_SURRENDER && turnNumber_ <= TURNS_PER_ROUND;
    const BattleOutcome outcome{
        plan.key,          winner,          wasGivenUpEarly, fight.generalLife(), fight.damageDealtBy(1),
        fight.lostUnits(), playersWhoGaveUp};
    if (plan.onDecided)
        plan.onDecided(outcome);
    if (plan.giveReward)
        for (const Ref<Player>& player : players())
            plan.giveReward(*player, fight.sideOf(player->id) == winner);
    pushNumbered(command, finishFields(winner));
    keepReport(plan.key, std::move(report));
    if (plan.onEnded)
        plan.onEnded(outcome);
    for (const Ref<Player>& player : players())
        server.players.save(*player);
}

void Battle::onDispose() {
    timer->dispose();
    Object::onDispose();
}

}  // namespace localserver
