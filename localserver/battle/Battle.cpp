#include "localserver/battle/Battle.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/common/CardData.h"

namespace localserver {

using Push = game::BattlePushCmd;

namespace {

constexpr int SECONDS_A_TURN = 30;
constexpr int LAST_ROUND = 40;
constexpr double THINKING = 1;
constexpr std::size_t MOST_REPORTS = 50;

std::map<std::string, Report>& reports() {
    static std::map<std::string, Report> kept;
    return kept;
}

}  // namespace

Fighter fighterOf(Player& player) {
    Fighter fighter{.id = player.id,
                    .name = player.name(),
                    .level = player.number("level"),
                    .hp = 60 + 5 * player.number("level"),
                    .career = player.number("career_id"),
                    .sex = player.number("sex"),
                    .picture = std::to_string(player.number("career_id")),
                    .deck = {}};
    for (const Value& deck : player.own("decks")["list"])
        if (deck["is_on"].toInt() == 1)
            for (const Value& card : deck["kit_card"])
                fighter.deck.insert(fighter.deck.end(), card["num"].toInt(), card["cid"].toInt());
    return fighter;
}

Fighter computer(const std::string& name, int level) {
    static int lastId = 0;
    Fighter fighter{.id = --lastId, .name = name, .level = level, .hp = 20 + 5 * level, .deck = {}};
    // With the levels come more soldiers, better ones, and better grades of them.
    const std::size_t size = std::min<std::size_t>(5 + static_cast<std::size_t>(level) / 10, 8);
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (!card->isSkill && card->lv <= 1 + level / 15 && card->grade == 1 + level / 12 &&
            fighter.deck.size() < size)
            fighter.deck.push_back(id);
    return fighter;
}

Battle::Battle(Server& server, BattlePlan given)
    : server(server),
      plan(std::move(given)),
      fight(plan.attackers, plan.defenders, plan.rows,
            static_cast<unsigned>(std::hash<std::string>()(plan.key)) | 1),
      startedAt(RealTime::now()) {
}

Ref<Battle> Battle::start(Server& server, BattlePlan plan) {
    const Ref<Battle> battle = make<Battle>(server, std::move(plan));
    reports()[battle->plan.key].clear();
    while (reports().size() > MOST_REPORTS)
        reports().erase(reports().begin());
    for (const Ref<Player>& player : battle->players()) {
        player->engaged = battle;
        player->user().set("fight_flag", battle->plan.flag);
    }
    battle->push(Push::BATTLE_INIT, battle->opening());
    return battle;
}

Value Battle::opening() const {
    Value opening = Value::object({{"key", plan.key},
                                   {"shuffle_flag", false},
                                   {"is_teach", false},
                                   {"battle_vo", Value::object({{"list", fight.board()}})},
                                   {"count_down", SECONDS_A_TURN},
                                   {"dead_round", LAST_ROUND}});
    fight.describe(opening);
    return opening;
}

Battle* Battle::of(const Player& player) {
    return dynamic_cast<Battle*>(player.engaged.get());
}

Report Battle::report(const std::string& key) {
    const auto found = reports().find(key);
    return found == reports().end() ? Report() : found->second;
}

std::vector<Ref<Player>> Battle::players() const {
    std::vector<Ref<Player>> all;
    for (const SideNumber one : {1, 2})
        for (const int id : fight.playersOf(one))
            if (const Ref<Player> player = server.players.byId(id))
                all.push_back(player);
    return all;
}

void Battle::push(int cmd, Value fields) {
    fields.set("sn_battle", ++number);
    reports()[plan.key].emplace_back(cmd, fields);
    for (const Ref<Player>& player : players())
        player->push(Push::DEST, cmd, fields);
}

void Battle::show(const Value& elements) {
    if (!elements.isEmpty())
        push(Push::BATTLE_ACTION, Value::object({{"list", elements}}));
}

void Battle::later(double seconds, void (Battle::*step)()) {
    if (next)
        next->dispose();
    next = make<Timer>(seconds * 1000, this, step, 1);
    next->start();
}

void Battle::loaded() {
    if (side == 0)
        beginTurn(1, Value::array());
}

void Battle::beginTurn(SideNumber whose, const Value& fought) {
    side = whose;
    ++round;
    isReady.clear();
    fight.beginTurn(side);
    push(Push::BATTLE_LIST, Value::object({{"battle", Value::object({{"list", fought}})},
                                           {"list", fight.statuses(side, round)}}));
    later(THINKING, &Battle::playForOthers);
}

// The computer plays its own side, and for everybody who asked for it.
void Battle::playForOthers() {
    bool waits = false;
    for (const int id : fight.playersOf(side)) {
        if (id < 0 || isAutomatic[id])
            show(fight.playAlone(id));
        else if (!isReady.contains(id))
            waits = true;
    }
    if (!waits)
        later(THINKING, &Battle::closeTurn);
}

void Battle::closeTurn() {
    const Value fought = fight.act(side);
    const SideNumber winner = fight.winner();
    if (!winner && round < LAST_ROUND)
        return beginTurn(3 - side, fought);
    // No next turn will show the last blows.
    show(fought);
    finish(winner ? winner : fight.stronger(), Push::BATTLE_FINISH);
}

void Battle::finish(SideNumber winner, int cmd) {
    const Ref<Battle> held(this);
    for (const Ref<Player>& player : players()) {
        player->user().set("fight_flag", 0);
        if (plan.reward)
            plan.reward(*player, fight.sideOf(player->id) == winner);
    }
    push(cmd, Value::object({{"win_side", winner},
                             {"ak_round", (round + 1) / 2},
                             {"df_round", (round + 1) / 2},
                             {"fight_time", (RealTime::now() - startedAt) / 1000}}));
    for (const Ref<Player>& player : players()) {
        player->engaged = nullptr;
        server.players.save(*player);
    }
    dispose();
}

bool Battle::isTurnOf(const Player& player) const {
    return side != 0 && fight.sideOf(player.id) == side;
}

Value Battle::sendCard(Player& player, const Value& request) {
    if (!isTurnOf(player))
        return result(0, "现在不是您的回合");
    std::string refusal;
    const Value shown =
        fight.play(player.id, request["a2"].toInt(), request["a3"].toInt(), request["a4"].toInt(), refusal);
    if (shown.isNone())
        return result(0, refusal);
    show(shown);
    if (const SideNumber winner = fight.winner())
        finish(winner, Push::BATTLE_FINISH);
    return result(1);
}

Value Battle::endRound(Player& player) {
    if (!isTurnOf(player))
        return result(0, "现在不是您的回合");
    for (const Ref<Player>& one : players())
        one->push(Push::DEST, Push::BATTLE_READY, Value::object({{"user_id", player.id}}));
    // A partner may still be placing his cards.
    isReady.insert(player.id);
    const std::vector<int> mates = fight.playersOf(side);
    if (std::all_of(mates.begin(), mates.end(),
                    [&](int id) { return id < 0 || isAutomatic[id] || isReady.contains(id); }))
        later(0, &Battle::closeTurn);
    return result(1);
}

Value Battle::removeArmy(Player& player, const Value& request) {
    const Value shown =
        isTurnOf(player) ? fight.withdraw(player.id, request["a2"].toInt(), request["a3"].toInt()) : Value();
    show(shown);
    return shown.isNone() ? result(0, "不能移除这张卡牌") : result(1);
}

Value Battle::setAuto(Player& player, bool automatic) {
    isAutomatic[player.id] = automatic;
    if (automatic && isTurnOf(player))
        later(THINKING, &Battle::playForOthers);
    return result(1);
}

Value Battle::surrender(Player& player) {
    finish(3 - fight.sideOf(player.id), Push::BATTLE_SURRENDER);
    return result(1);
}

Value Battle::reload() {
    Value start = opening();
    start.set("sn_battle", 1);
    Value turn = Value::object({{"battle", Value::object({{"list", Value::array()}})},
                                {"list", fight.statuses(std::max(side, 1), round)}});
    turn.set("sn_battle", ++number);
    return done({{"bg_id", plan.scene}, {"fightinfo", start}, {"cardinfo", turn}});
}

void Battle::onDispose() {
    if (next)
        next->dispose();
    Object::onDispose();
}

}  // namespace localserver
