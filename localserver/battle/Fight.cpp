#include "localserver/battle/Fight.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;
using game::DataManager;

namespace {

constexpr int COLUMNS = 10;
constexpr std::size_t LARGEST_HAND = 6;
constexpr std::size_t FIRST_HAND = 4;
constexpr int STEPS_A_TURN = 2;
// Stands for a general where a card is asked for.
constexpr int GENERAL = 100000;

Value element(Value acting, Value affected = Value::array()) {
    return Value::object({{"ak_list", Value::array({std::move(acting)})}, {"df_list", std::move(affected)}});
}

bool isWall(int card) {
    return DataManager::getCardByID(card)->sub_career == "999";
}

// Walls may also stand in the two columns between the sides.
bool isSendingColumn(SideNumber side, int column, int card) {
    const int fromHome = side == 1 ? column : COLUMNS - 1 - column;
    return fromHome >= 1 && fromHome <= (isWall(card) ? 5 : 3);
}

// "2,3": columns and rows.
std::pair<int, int> areaOf(int card) {
    const auto skill = DataManager::getActiveSkillDataByID(card);
    const std::string area = skill ? skill->area : "1,1";
    return {Value(area).toInt(), Value(area.substr(std::min(area.size(), area.find(',') + 1))).toInt()};
}

Value entry(const auto& unit, int action) {
    return Value::object({{"id", unit.card},
                          {"tid", unit.tid},
                          {"userid", unit.owner},
                          {"action", action},
                          {"ak_demage", unit.damage},
                          {"hp", std::max(0, unit.hp)},
                          {"pos_x", unit.column},
                          {"pos_y", unit.row},
                          {"card_type", unit.isGeneral ? CardType::HERO : CardType::SOLDIER},
                          {"stay_flag", unit.hp > 0},
                          {"skill_id", Value::array()}});
}

}  // namespace

Fight::Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
             unsigned seed)
    : rows(rows), chance(seed) {
    for (const SideNumber side : {1, 2})
        for (const Fighter& fighter : side == 1 ? attackers : defenders) {
            const bool isAlone = (side == 1 ? attackers : defenders).size() == 1;
            const int row = isAlone ? (rows - 1) / 2 : static_cast<int>(playersOf(side).size());
            warriors.push_back({fighter, side, {}, {}});
            units.push_back({++lastTid, GENERAL, fighter.id, side, side == 1 ? 0 : COLUMNS - 1, row,
                             fighter.hp, fighter.hp, 0, 0, true});
            redeal(fighter.id);
        }
}

void Fight::redeal(int player) {
    Warrior& warrior = *find(player);
    for (const HandCard& card : std::exchange(warrior.hand, {}))
        warrior.who.deck.push_back(card.id);
    std::shuffle(warrior.who.deck.begin(), warrior.who.deck.end(), chance);
    while (warrior.hand.size() < FIRST_HAND && !warrior.who.deck.empty())
        draw(warrior);
}

void Fight::describe(Value& opening) const {
    for (const SideNumber side : {1, 2}) {
        Value players = Value::array(), hands = Value::array(), cards = Value::array();
        for (const Warrior& warrior : warriors) {
            if (warrior.side != side)
                continue;
            const auto general = std::find_if(units.begin(), units.end(), [&](const Unit& unit) {
                return unit.isGeneral && unit.owner == warrior.who.id;
            });
            const Fighter& who = warrior.who;
            players.append(Value::object({{"id", who.id},
                                          {"tid", general == units.end() ? 0 : general->tid},
                                          {"name", who.name},
                                          {"hp", general == units.end() ? 0 : general->hp},
                                          {"max_hp", who.hp},
                                          {"career", std::to_string(who.career)},
                                          {"level", who.level},
                                          {"left_card", who.deck.size()},
                                          {"ready_card", warrior.hand.size()},
                                          {"pos_x", side == 1 ? 0 : COLUMNS - 1},
                                          {"pos_y", general == units.end() ? 0 : general->row},
                                          {"img_id", who.picture},
                                          {"combat_num", who.power ? who.power : who.level * 130},
                                          {"onload_item", who.wings},
                                          {"sex", who.sex}}));
            hands.append(status(who.id, 1, 0));
            for (const HandCard& card : warrior.hand)
                cards.append(Value::object({{"id", card.id}}));
            for (const int card : who.deck)
                cards.append(Value::object({{"id", card}}));
        }
        for (const Unit& unit : units)
            if (unit.side == side)
                cards.append(Value::object({{"id", unit.card}}));
        const std::string prefix = side == 1 ? "ak_" : "df_";
        opening.set(prefix + "user", players);
        opening.set(prefix + "card_list", hands);
        opening.set(prefix + "card", cards);
    }
    opening.set("newer_line", rows);
}

Value Fight::board() const {
    Value elements = Value::array();
    for (const Unit& unit : units)
        elements.append(element(entry(unit, Act::JOIN)));
    return elements;
}

Value Fight::status(int player, SideNumber next, int round) const {
    Value hand = Value::array(), dead = Value::array();
    const Warrior* warrior = find(player);
    for (const HandCard& card : warrior->hand)
        hand.append(Value::object({{"tid", card.tid}, {"id", card.id}, {"round", card.wait}}));
    for (const int card : warrior->dead)
        dead.append(Value::object({{"id", card}}));
    return Value::object({{"id", player},
                          {"ready_list", hand},
                          {"dead_list", dead},
                          {"left_card", warrior->who.deck.size()},
                          {"side", next},
                          {"round_num", round}});
}

Value Fight::statuses(SideNumber next, int round) const {
    Value all = Value::array();
    for (const Warrior& warrior : warriors)
        all.append(status(warrior.who.id, next, round));
    return all;
}

void Fight::draw(Warrior& warrior) {
    const int card = warrior.who.deck.back();
    warrior.who.deck.pop_back();
    warrior.hand.push_back({++lastTid, card, std::max(0, DataManager::getCardByID(card)->round - 1)});
}

void Fight::beginTurn(SideNumber side) {
    for (Warrior& warrior : warriors) {
        if (warrior.side != side)
            continue;
        for (HandCard& card : warrior.hand)
            card.wait = std::max(0, card.wait - 1);
        if (warrior.hand.size() < LARGEST_HAND && !warrior.who.deck.empty())
            draw(warrior);
    }
}

Value Fight::play(int player, int tid, int column, int row, std::string& refusal) {
    Warrior* warrior = find(player);
    const auto card = std::find_if(warrior->hand.begin(), warrior->hand.end(),
                                   [&](const HandCard& card) { return card.tid == tid; });
    if (card == warrior->hand.end() || card->wait > 0) {
        refusal = "这张卡牌还不能使用";
        return {};
    }
    const HandCard played = *card;
    const bool isSpell = DataManager::getCardByID(played.id)->isSkill;
    const bool isOnBoard = column >= 0 && column < COLUMNS && row >= 0 && row < rows;
    if (!isOnBoard || (!isSpell && (!isSendingColumn(warrior->side, column, played.id) || at(column, row)))) {
        refusal = "不能放在这里";
        return {};
    }
    warrior->hand.erase(card);
    // An area of three by three lies around the finger; the others begin there.
    if (isSpell && areaOf(played.id) == std::pair(3, 3))
        return cast(*warrior, played, column - 1, rows > 3 ? row - 1 : 0);
    return isSpell ? cast(*warrior, played, column, row) : join(*warrior, played, column, row);
}

Value Fight::join(Warrior& warrior, const HandCard& played, int column, int row) {
    const auto card = DataManager::getCardByID(played.id);
    // Bows and spells reach further than blades.
    const int reach = card->damage_type == "1" ? 1 : 3;
    units.push_back({played.tid, played.id, warrior.who.id, warrior.side, column, row, card->hp, card->hp,
                     card->damage, reach, false});
    return Value::array({element(entry(units.back(), Act::JOIN))});
}

// A spell hurts enemies, or heals friends, in its area.
Value Fight::cast(Warrior& warrior, const HandCard& played, int column, int row) {
    const auto card = DataManager::getCardByID(played.id);
    const int power = std::max(10, card->damage);
    Value effects = Value::array();
    for (Unit* unit : reachedBy(played.id, warrior.side, column, row)) {
        if (unit->side == warrior.side) {
            unit->hp = std::min(unit->fullHp, unit->hp + power);
            effects.append(entry(*unit, Act::TREAT));
        } else {
            hurt(*unit, power, effects);
        }
    }
    warrior.dead.push_back(played.id);
    const Value acting = Value::object({{"id", played.id},
                                        {"tid", played.tid},
                                        {"userid", warrior.who.id},
                                        {"action", Act::ACTIVE_SKILL},
                                        {"pos_x", column},
                                        {"pos_y", row},
                                        {"card_type", CardType::SKILL},
                                        {"stay_flag", true},
                                        {"skill_id", Value::array({played.id})}});
    const Value spent =
        Value::object({{"id", played.id}, {"userid", warrior.who.id}, {"action", Act::ADD_DEAD_CARD}});
    bury();
    return Value::array({element(acting, effects), element(spent)});
}

std::vector<Fight::Unit*> Fight::reachedBy(int spell, SideNumber side, int column, int row) {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const bool heals = skill && skill->target == 2, isForGenerals = skill && skill->target_type == 2;
    const auto [columns, height] = areaOf(spell);
    if (height >= rows)
        row = 0;
    std::vector<Unit*> reached;
    for (Unit& unit : units)
        if (unit.column >= column && unit.column < column + columns && unit.row >= row &&
            unit.row < row + height && (unit.side == side) == heals && unit.isGeneral == isForGenerals)
            reached.push_back(&unit);
    return reached;
}

// Soldiers go to the front column first, in any row. Spells go at whom they would change.
std::vector<std::pair<int, int>> Fight::placesFor(const Warrior& warrior, int card) {
    std::vector<std::pair<int, int>> places;
    if (DataManager::getCardByID(card)->isSkill) {
        for (const Unit& unit : units)
            if ((unit.side != warrior.side || unit.hp < unit.fullHp) &&
                std::ranges::count(reachedBy(card, warrior.side, unit.column, unit.row), &unit))
                places.emplace_back(unit.column, unit.row);
        return places;
    }
    const int first = warrior.side == 1 ? 3 : 6, step = warrior.side == 1 ? -1 : 1;
    const int start = static_cast<int>(chance() % static_cast<unsigned>(rows));
    for (int place = 0; place < 3 * rows; ++place)
        places.emplace_back(first + step * (place / rows), (start + place) % rows);
    return places;
}

Value Fight::playAlone(int player) {
    Value elements = Value::array();
    const Warrior& warrior = *find(player);
    for (const HandCard& card : std::vector(warrior.hand))
        for (const auto& [column, row] : placesFor(warrior, card.id)) {
            std::string refusal;
            const Value shown = winner() ? Value() : play(player, card.tid, column, row, refusal);
            for (const Value& one : shown)
                elements.append(one);
            if (!shown.isNone())
                break;
        }
    return elements;
}

bool Fight::hasReadyCard(int player) const {
    return std::ranges::any_of(find(player)->hand, [](const HandCard& card) { return card.wait <= 0; });
}

Value Fight::withdraw(int player, int column, int row) {
    Unit* unit = at(column, row);
    if (!unit || unit->owner != player || unit->isGeneral)
        return {};
    unit->hp = 0;
    const Value gone = element(entry(*unit, Act::REMOVE_ARMY));
    bury();
    return Value::array({gone});
}

Value Fight::act(SideNumber side) {
    Value elements = Value::array();
    // The foremost first, so that nobody stands in his comrade's way.
    std::vector<int> order;
    for (const Unit& unit : units)
        if (unit.side == side && !unit.isGeneral && !isWall(unit.card))
            order.push_back(unit.tid);
    const auto unitOf = [&](int tid) {
        return std::find_if(units.begin(), units.end(), [&](const Unit& unit) { return unit.tid == tid; });
    };
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) {
        return side == 1 ? unitOf(a)->column > unitOf(b)->column : unitOf(a)->column < unitOf(b)->column;
    });
    for (const int tid : order) {
        const auto unit = unitOf(tid);
        if (unit == units.end() || winner())
            continue;
        walk(*unit, elements);
        if (Unit* target = targetOf(*unit)) {
            elements.append(strike(*unit, *target));
            bury();
        }
    }
    return elements;
}

void Fight::walk(Unit& unit, Value& elements) {
    const int from = unit.column;
    for (int steps = 0; steps < STEPS_A_TURN && !targetOf(unit); ++steps) {
        const int next = unit.column + (unit.side == 1 ? 1 : -1);
        if (next >= 1 && next <= COLUMNS - 2 && !at(next, unit.row))
            unit.column = next;
    }
    if (unit.column != from)
        elements.append(element(entry(unit, Act::WALK)));
}

// The nearest enemy in the row; at the far end, the general.
Fight::Unit* Fight::targetOf(const Unit& unit) {
    const int step = unit.side == 1 ? 1 : -1;
    for (int distance = 1; distance <= unit.reach; ++distance) {
        const int column = unit.column + step * distance;
        Unit* found = at(column, unit.row);
        if (found && found->side != unit.side)
            return found;
        if (column != 0 && column != COLUMNS - 1)
            continue;
        for (Unit& other : units)
            if (other.isGeneral && other.side != unit.side)
                return &other;
    }
    return nullptr;
}

Value Fight::strike(Unit& unit, Unit& target) {
    const unsigned luck = chance() % 10;
    const bool isCritical = luck == 0, isBlocked = luck == 9;
    const int damage = isCritical ? unit.damage * 2 : isBlocked ? (unit.damage + 1) / 2 : unit.damage;
    Value effects = Value::array();
    hurt(target, damage, effects);
    Value hit = effects[0];
    hit.set("cr_flag", isCritical);
    hit.set("bk_flag", isBlocked);
    Value attack = entry(unit, Act::ATTACK);
    // Only what flies is named: a shield or a blessing has no business on the enemy.
    for (const auto& skill : DataManager::getCardByID(unit.card)->skills)
        if (skill->ball)
            attack["skill_id"].append(Value(skill->id).toInt());
    return element(attack, effects);
}

// Whoever dies goes to his owner's graveyard.
void Fight::hurt(Unit& unit, int damage, Value& effects) {
    unit.hp -= damage;
    effects.append(entry(unit, Act::HIT));
    if (unit.hp > 0 || unit.isGeneral)
        return;
    find(unit.owner)->dead.push_back(unit.card);
    effects.append(entry(unit, Act::ADD_DEAD_CARD));
}

void Fight::bury() {
    std::erase_if(units, [](const Unit& unit) { return unit.hp <= 0; });
}

Fight::Warrior* Fight::find(int player) {
    const auto found = std::find_if(warriors.begin(), warriors.end(),
                                    [&](const Warrior& one) { return one.who.id == player; });
    return found == warriors.end() ? nullptr : &*found;
}

const Fight::Warrior* Fight::find(int player) const {
    return const_cast<Fight*>(this)->find(player);
}

Fight::Unit* Fight::at(int column, int row) {
    const auto found = std::find_if(units.begin(), units.end(), [&](const Unit& unit) {
        return unit.column == column && unit.row == row;
    });
    return found == units.end() ? nullptr : &*found;
}

SideNumber Fight::sideOf(int player) const {
    const Warrior* warrior = find(player);
    return warrior ? warrior->side : 0;
}

std::vector<int> Fight::playersOf(SideNumber side) const {
    std::vector<int> players;
    for (const Warrior& warrior : warriors)
        if (warrior.side == side)
            players.push_back(warrior.who.id);
    return players;
}

SideNumber Fight::winner() const {
    bool stands[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral && unit.hp > 0)
            stands[unit.side] = true;
    return stands[1] && stands[2] ? 0 : stands[1] ? 1 : 2;
}

std::map<int, int> Fight::life() const {
    std::map<int, int> left;
    for (const Warrior& warrior : warriors)
        left[warrior.who.id] = 0;
    for (const Unit& unit : units)
        if (unit.isGeneral)
            left[unit.owner] = unit.hp;
    return left;
}

SideNumber Fight::stronger() const {
    double left[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral)
            left[unit.side] += static_cast<double>(unit.hp) / unit.fullHp;
    return left[1] > left[2] ? 1 : 2;
}

}  // namespace localserver
