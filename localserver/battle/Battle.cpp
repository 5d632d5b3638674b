// Each turn has two phases. First the clients show the blows of the last turn, and the server waits for them.
// Then the cards are played. If there are several players, each phase has a time limit.
#include "localserver/battle/Battle.h"

#include <algorithm>
#include <limits>

#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/battle/BattleLand.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr double PULSE = 0.25;
constexpr double LOADING_TIME = 20, SHUFFLING_TIME = 12, TIME_TO_SHOW_A_BLOW = 1.5, TIME_TO_SHOW_A_TURN = 3;
constexpr double THINKING = 0.5;
/// When the time for a turn is over, the client reports it. The server waits this much longer for the report.
constexpr double LATENESS = 5;
/// If a player is not connected for this time, the server plays for him until he is back.
constexpr double ABSENCE = 10;
constexpr int USUAL_TURN = 30;

constexpr int NO_DECK = 99999;

// The client's services look for the result in different fields, so the reply contains it in each of them.
Value refusal(std::string_view message, int code = 0) {
    Value record = result(0, message);
    record.set("cold_time", code);
    Value reply = result(0, message);
    reply.set("cold_time", code);
    reply.set("actionResult", record);
    return reply;
}

}  // namespace

Value Battle::refusalWhileFighting(Player& player) {
    // The player has not come back to his last battle. By beginning another one he gives it up.
    if (const Ref<Battle> left = of(player); left && !left->seats[player.id].isPresent)
        left->abandon(player);
    return of(player) ? refusal("您正在战斗中") : Value();
}

Value Battle::refusalFor(Player& player) {
    if (const Value busy = refusalWhileFighting(player); !busy.isNone())
        return busy;
    return fighterOf(player).deck.empty() ? refusal("当前卡套卡牌不足，请先组牌", NO_DECK) : Value();
}

// If others still fight, the server plays for this player, so that his partners don't lose. Otherwise the
// battle ends.
void Battle::abandon(Player& player) {
    if (plan.abandoned)
        plan.abandoned(player, false);
    if (std::ranges::none_of(seats, [&](const auto& seat) { return fightsOn(seat.first); }))
        surrender(player);
    else
        leaveToComputer(player);
}

bool Battle::fightsOn(int player) const {
    const auto seat = seats.find(player);
    return seat != seats.end() && seat->second.isPresent && !isAway(player);
}

void Battle::leaveToComputer(Player& player) {
    seats.erase(player.id);
    player.user().set("fight_flag", 0);
    player.engaged = nullptr;
}

Ref<Battle> Battle::start(Server& server, BattlePlan plan) {
    // The name consists of the first player's id and the number of his battles. So every battle has a name of
    // its own, and a test always gets the same names.
    std::string name;
    int people = 0;
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (const Ref<Player> player = server.players.byId(fighter.id);
                player && !fighter.isAbsent && ++people == 1) {
                Value own = player->own("battles");
                own.set("count", own["count"].toInt() + 1);
                name = std::to_string(player->id) + "_" + own["count"].toText();
            }
    plan.key += "_" + name;
    if (plan.scene == 0)
        plan.scene = game::landOf(plan.key);
    if (people > 1 && plan.seconds == 0)
        plan.seconds = USUAL_TURN;
    const Ref<Battle> battle = make<Battle>(server, std::move(plan));
    for (const Ref<Player>& player : battle->players()) {
        if (const Ref<Battle> former = of(*player))
            former->surrender(*player);
        player->engaged = battle;
        player->user().set("fight_flag", battle->plan.flag);
    }
    battle->push(Push::BATTLE_INIT, battle->opening());
    battle->enter(Phase::Loading, LOADING_TIME);
    battle->pulse->start();
    return battle;
}

Battle::Battle(Server& server, BattlePlan given)
    : server(server),
      plan(std::move(given)),
      fight(plan.attackers, plan.defenders, plan.rows,
            static_cast<unsigned>(std::hash<std::string>()(plan.key)) | 1),
      pulse(make<Timer>(PULSE * 1000, this, &Battle::tick)) {
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (const Ref<Player> player = server.players.byId(fighter.id); player && !fighter.isAbsent)
                seats[fighter.id] = {.endsByItself = player->own("battles")["endsByItself"].toBool(),
                                     .lastSeen = RealTime::now()};
}

Battle* Battle::of(const Player& player) {
    return dynamic_cast<Battle*>(player.engaged.get());
}

const Fighter* Battle::computerFighter() const {
    for (const auto* fighters : {&plan.attackers, &plan.defenders})
        for (const Fighter& fighter : *fighters)
            if (fighter.id < 0 || fighter.isAbsent)
                return &fighter;
    return nullptr;
}

std::vector<Ref<Player>> Battle::players() const {
    std::vector<Ref<Player>> all;
    for (const SideNumber one : {1, 2})
        for (const int id : fight.playersOf(one))
            if (seats.contains(id))
                all.push_back(server.players.byId(id));
    return all;
}

Value Battle::opening() const {
    Value opening =
        Value::object({{"key", plan.key},
                       {"shuffle_flag", plan.offersShuffle && turn == 0},
                       {"is_teach", plan.isTeach},
                       {"bg_id", plan.scene},
                       {"battle_vo", Value::object({{"list", turn == 0 ? fight.entrance() : fight.board()}})},
                       {"count_down", plan.seconds},
                       {"dead_round", plan.lastRound * 2 / 3}});
    fight.describe(opening, plan.first);
    for (const char* side : {"ak_user", "df_user"})
        tellHabits(opening[side]);
    return opening;
}

void Battle::tellHabits(const Value& users) const {
    for (Value user : users)
        if (const auto seat = seats.find(user["id"].toInt()); seat != seats.end())
            user.set("auto_flag", seat->second.endsByItself ? 1 : 0);
}

Value Battle::turnList(const Value& fought) const {
    return Value::object(
        {{"battle", Value::object({{"list", fought}})}, {"list", fight.statuses(side, turn)}});
}

void Battle::push(int cmd, Value fields) {
    fields.set("sn_battle", ++number);
    report.emplace_back(cmd, fields);
    tellAll(cmd, fields);
}

void Battle::tellAll(int cmd, const Value& value) {
    for (const Ref<Player>& player : players())
        if (seats[player->id].isPresent)
            player->push(Push::DEST, cmd, value);
}

void Battle::show(const Value& elements) {
    if (!elements.isEmpty())
        push(Push::BATTLE_ACTION, Value::object({{"list", elements}}));
}

void Battle::enter(Phase next, double seconds) {
    phase = next;
    waited = 0;
    patience = seconds;
    for (auto& [id, seat] : seats)
        seat.isDone = false;
}

// The time of the battle only runs while at least one player is connected.
void Battle::tick() {
    bool isWatched = false;
    for (const Ref<Player>& player : players())
        if (player->isOnline() && seats[player->id].isPresent) {
            seats[player->id].lastSeen = RealTime::now();
            isWatched = true;
        }
    if (!isWatched)
        return;
    waited += PULSE;
    if (phase == Phase::Placing)
        return place();
    if (waited < patience &&
        std::ranges::any_of(seats, [&](const auto& one) { return isWaitedFor(one.first); }))
        return;
    if (phase == Phase::Showing)
        return enter(Phase::Placing,
                     plan.seconds ? plan.seconds + LATENESS : std::numeric_limits<double>::infinity());
    if (phase == Phase::Loading && plan.offersShuffle)
        return offerShuffle();
    if (phase == Phase::Shuffling)
        tellAll(Push::BATTLE_END_SHUFFLE, true);
    beginTurn(plan.first, Value::array());
}

bool Battle::isAway(int player) const {
    return RealTime::now() - seats.at(player).lastSeen > ABSENCE * 1000;
}

bool Battle::isWaitedFor(int player) const {
    return !seats.at(player).isDone && !isAway(player);
}

void Battle::offerShuffle() {
    enter(Phase::Shuffling, SHUFFLING_TIME);
    Value offers = Value::array();
    for (const auto& [id, seat] : seats)
        offers.append(shuffleOffer(id));
    tellAll(Push::BATTLE_SHUFFLE_CARD, offers);
}

void Battle::beginTurn(SideNumber whose, const Value& fought) {
    side = whose;
    ++turn;
    for (auto& [id, seat] : seats)
        seat.hasEndedTurn = false;
    fight.beginTurn(side);
    push(Push::BATTLE_LIST, turnList(fought));
    enter(Phase::Showing, TIME_TO_SHOW_A_TURN + TIME_TO_SHOW_A_BLOW * static_cast<double>(fought.size()));
}

// The server plays for simulated fighters, for players who have asked for it, and for players who are away.
void Battle::place() {
    if (waited < THINKING)
        return;
    bool waits = false;
    for (const int id : fight.playersOf(side)) {
        const auto seat = seats.find(id);
        if (seat != seats.end() && seat->second.hasEndedTurn)
            continue;
        if (seat == seats.end() || seat->second.isAutomatic || isAway(id))
            show(fight.playAlone(id));
        else if (!seat->second.endsByItself || fight.hasReadyCard(id))
            waits = true;
    }
    if (!waits || waited >= patience || fight.winner())
        closeTurn();
}

void Battle::closeTurn() {
    const Value fought = fight.act(side);
    const SideNumber winner = fight.winner();
    if (!winner && turn < plan.lastRound)
        return beginTurn(3 - side, fought);
    // There is no next turn that would show the last blows, so they need a push of their own.
    push(Push::BATTLE_LIST,
         Value::object({{"battle", Value::object({{"list", fought}})}, {"list", Value::array()}}));
    decide(winner ? winner : plan.lasting ? plan.lasting : fight.stronger());
}

void Battle::decide(SideNumber winner) {
    finish(winner, Push::BATTLE_FINISH);
}

Value Battle::verdict(SideNumber winner) const {
    const int rounds = (turn + 1) / 2;
    return Value::object({{"win_side", winner},
                          {"ak_round", rounds},
                          {"df_round", rounds},
                          {"fight_time", static_cast<int>((RealTime::now() - startedAt) / 1000)}});
}

void Battle::finish(SideNumber winner, int cmd) {
    const Ref<Battle> held(this);
    if (isDisposed())
        return;
    dispose();
    for (const Ref<Player>& player : players()) {
        player->engaged = nullptr;
        player->user().set("fight_flag", 0);
    }
    constexpr int TURN_OF_EACH = 2;
    const bool isThrownAway = cmd == Push::BATTLE_SURRENDER && turn <= TURN_OF_EACH;
    const BattleOutcome outcome{plan.key,          winner,         (turn + 1) / 2, isThrownAway, fight.life(),
                                fight.damageBy(1), fight.fallen(), gaveUp};
    if (plan.decided)
        plan.decided(outcome);
    if (plan.reward)
        for (const Ref<Player>& player : players())
            plan.reward(*player, fight.sideOf(player->id) == winner);
    push(cmd, verdict(winner));
    keepReport(plan.key, std::move(report));
    if (plan.ended)
        plan.ended(outcome);
    for (const Ref<Player>& player : players())
        server.players.save(*player);
}

void Battle::onDispose() {
    pulse->dispose();
    Object::onDispose();
}

}  // namespace localserver
