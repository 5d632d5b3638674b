#include "localserver/battle/Fight.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Board.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;
using game::DataManager;

namespace {

constexpr std::size_t LARGEST_HAND = 6;
constexpr std::size_t FIRST_HAND = 4;
constexpr int STEPS_A_TURN = 2;
// Stands for a general where a card is asked for.
constexpr int GENERAL = 100000;

// Walls may also stand in the two columns between the sides.
bool isSendingColumn(SideNumber side, int column, bool isWall) {
    const int fromHome = columnFromHome(side, column);
    return fromHome >= 1 && fromHome <= (isWall ? 5 : 3);
}

bool isSoldier(int card) {
    return !DataManager::getCardByID(card)->isSkill;
}

}  // namespace

bool Fight::isWall(int card) {
    return DataManager::getCardByID(card)->sub_career == "999";
}

Fight::Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
             unsigned seed)
    : rows(rows), chance(seed) {
    for (const SideNumber side : {1, 2})
        for (const Fighter& fighter : side == 1 ? attackers : defenders) {
            const bool isAlone = (side == 1 ? attackers : defenders).size() == 1;
            const int row = isAlone ? (rows - 1) / 2 : static_cast<int>(playersOf(side).size());
            const int life = fighter.life ? std::min(fighter.life, fighter.hp) : fighter.hp;
            warriors.push_back({fighter, side, {}, {}});
            units.push_back({++lastTid, GENERAL, fighter.id, side, columnFromHome(side, 0), row, life,
                             fighter.hp, 0, 0, true});
            if (fighter.isStacked)  // cards are drawn from the end
                std::ranges::reverse(warriors.back().who.deck);
            redeal(fighter.id);
            for (const Standing& one : fighter.soldiers)
                enlist(warriors.back(), ++lastTid, one.card, columnFromHome(side, one.column), one.row);
        }
}

void Fight::redeal(int player) {
    Warrior& warrior = *find(player);
    while (!warrior.hand.empty()) {
        warrior.who.deck.push_back(warrior.hand.back().id);
        warrior.hand.pop_back();
    }
    if (!warrior.who.isStacked)
        std::shuffle(warrior.who.deck.begin(), warrior.who.deck.end(), chance);
    while (warrior.hand.size() < FIRST_HAND && !warrior.who.deck.empty())
        draw(warrior);
}

void Fight::draw(Warrior& warrior) {
    const int card = warrior.who.deck.back();
    warrior.who.deck.pop_back();
    const auto data = DataManager::getCardByID(card);
    const bool isSwift = std::ranges::any_of(
        data->skills, [](const auto& skill) { return skill->id == std::to_string(SWIFT); });
    warrior.hand.push_back({++lastTid, card, std::max(0, data->round - (isSwift ? 2 : 1))});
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

// A ready card that was not played waits half its time again. The hand shows that by itself.
void Fight::keepCards(SideNumber side) {
    for (const int player : playersOf(side))
        for (HandCard& card : find(player)->hand)
            if (card.wait == 0)
                card.wait = (DataManager::getCardByID(card.id)->round + 1) / 2;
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
    if (!isOnBoard ||
        (!isSpell && (!isSendingColumn(warrior->side, column, isWall(played.id)) || at(column, row)))) {
        refusal = "不能放在这里";
        return {};
    }
    warrior->hand.erase(card);
    return isSpell ? cast(*warrior, played, column, row) : join(*warrior, played, column, row);
}

Fight::Unit& Fight::enlist(const Warrior& warrior, int tid, int id, int column, int row) {
    const auto card = DataManager::getCardByID(id);
    // Bows and spells reach further than blades.
    const int reach = card->damage_type == "1" ? 2 : 3;
    // A card that is only material has no life, and would be buried unseen.
    const Bonus& bonus = warrior.who.bonus;
    const int life = std::max(1, card->hp + bonus.life);
    const auto ofFamily = bonus.familyPercent.find(card->set_type);
    const int more = bonus.attackPercent + (ofFamily == bonus.familyPercent.end() ? 0 : ofFamily->second);
    const int damage = card->damage + percent(card->damage, more) + bonus.attack;
    units.push_back({tid, id, warrior.who.id, warrior.side, column, row, life, life, damage, reach, false});
    for (const auto& skill : card->skills)
        if (const int bit = Value(skill->id).toInt(); bit > 0 && bit < 64)
            units.back().skills |= std::uint64_t{1} << bit;
    return units.back();
}

Value Fight::join(Warrior& warrior, const HandCard& played, int column, int row) {
    Unit& unit = enlist(warrior, played.tid, played.id, column, row);
    Value elements = Value::array({element(entry(unit, Act::JOIN))});
    showSkills(unit, Effect::When::Entering, nullptr, elements);
    rally(elements);
    return elements;
}

// A spell hurts enemies, or heals friends, in its area.
Value Fight::cast(Warrior& warrior, const HandCard& played, int column, int row) {
    const int power = DataManager::getCardByID(played.id)->damage;
    const SpellEffect extra = spellEffect(played.id);
    const bool isCritical = happens(warrior.who.prowess.spellCriticalRate());
    Value effects = Value::array();
    for (Unit* unit : reachedBy(played.id, warrior.side, column, row)) {
        if (power > 0 && unit->side == warrior.side)
            heal(*unit, power, effects);
        else if (power > 0)
            land(isCritical ? Blow{power * 2, true} : Blow{power}, *unit, effects);
        if (extra.cleanses)
            cleanse(*unit, effects);
        afflict(*unit, extra.condition, effects);
    }
    if (extra.revives)
        revive(warrior, effects);
    warrior.dead.push_back(played.id);
    const Area area = areaOf(played.id, column, row);
    const Value acting = Value::object({{"id", played.id},
                                        {"tid", played.tid},
                                        {"userid", warrior.who.id},
                                        {"action", Act::ACTIVE_SKILL},
                                        {"pos_x", area.column},
                                        {"pos_y", area.row},
                                        {"card_type", CardType::SKILL},
                                        {"stay_flag", true},
                                        {"skill_id", Value::array({played.id})}});
    const Value spent =
        Value::object({{"id", played.id}, {"userid", warrior.who.id}, {"action", Act::ADD_DEAD_CARD}});
    Value elements = Value::array({element(acting, effects), element(spent)});
    bury(elements);
    return elements;
}

// The last soldier who fell comes back.
void Fight::revive(Warrior& warrior, Value& effects) {
    const auto last = std::find_if(warrior.dead.rbegin(), warrior.dead.rend(), isSoldier);
    const auto places = freePlaces(warrior.side);
    if (last == warrior.dead.rend() || places.empty())
        return;
    const Unit& unit = enlist(warrior, ++lastTid, *last, places.front().first, places.front().second);
    warrior.dead.erase(std::next(last).base());
    effects.append(entry(unit, Act::JOIN));
    effects.append(entry(unit, Act::REMOVE_DEAD_CARD));
}

// As the client frames it: three by three lies around the finger, and the others begin there, unless they
// are as wide or as high as the board.
Fight::Area Fight::areaOf(int spell, int column, int row) const {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const std::string size = skill ? skill->area : "1,1";
    if (size == "3,3")
        return {column - 1, row - 1, 3, 3};
    const int width = Value(size).toInt(), height = Value(size.substr(size.find(',') + 1)).toInt();
    return {width >= COLUMNS ? 0 : column, height >= rows || size == "10,4" ? 0 : row, width, height};
}

std::vector<Fight::Unit*> Fight::reachedBy(int spell, SideNumber side, int column, int row) {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const bool heals = skill && skill->target == 2, isForGenerals = skill && skill->target_type == 2;
    const Area area =
        spellEffect(spell).isEverywhere ? Area{0, 0, COLUMNS, rows} : areaOf(spell, column, row);
    std::vector<Unit*> reached;
    for (Unit& unit : units)
        if (unit.column >= area.column && unit.column < area.column + area.columns && unit.row >= area.row &&
            unit.row < area.row + area.rows && (unit.side == side) == heals &&
            unit.isGeneral == isForGenerals)
            reached.push_back(&unit);
    return reached;
}

bool Fight::isWorthCasting(int spell, const Warrior& warrior, const Unit& target) const {
    const SpellEffect extra = spellEffect(spell);
    if (extra.revives)
        return std::ranges::any_of(warrior.dead, isSoldier);
    if (extra.cleanses)
        return isMeant(Effect::Whom::TroubledFriend, target, target, target);
    return target.side != warrior.side || extra.condition.buff != Buff::None || target.hp < target.fullHp;
}

// Spells go at whom they would change.
std::vector<std::pair<int, int>> Fight::placesFor(const Warrior& warrior, int card) {
    if (isSoldier(card))
        return freePlaces(warrior.side);
    std::vector<std::pair<int, int>> places;
    for (const Unit& unit : units)
        if (isWorthCasting(card, warrior, unit) &&
            std::ranges::count(reachedBy(card, warrior.side, unit.column, unit.row), &unit))
            places.emplace_back(unit.column, unit.row);
    return places;
}

// The front column first, in any row.
std::vector<std::pair<int, int>> Fight::freePlaces(SideNumber side) {
    std::vector<std::pair<int, int>> places;
    const int first = side == 1 ? 3 : 6, step = side == 1 ? -1 : 1;
    const int start = static_cast<int>(chance() % static_cast<unsigned>(rows));
    for (int place = 0; place < 3 * rows; ++place)
        if (const int column = first + step * (place / rows), row = (start + place) % rows; !at(column, row))
            places.emplace_back(column, row);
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
    if (!unit || unit->isGeneral || unit->side != sideOf(player) ||
        (unit->owner != player && unit->owner >= 0))
        return {};
    Unit gone = *unit;
    gone.hp = 0;
    std::erase_if(units, [&](const Unit& one) { return one.tid == gone.tid; });
    Value elements = Value::array({element(entry(gone, Act::REMOVE_ARMY))});
    rally(elements);
    return elements;
}

Value Fight::act(SideNumber side) {
    keepCards(side);
    Value elements = Value::array();
    // The foremost first, so that nobody stands in his comrade's way.
    std::vector<int> order;
    for (const Unit& unit : units)
        if (unit.side == side && !unit.isGeneral)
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
        takeTurn(*unit, elements);
        bury(elements);
    }
    for (Unit& unit : units)
        if (unit.side == side && !winner())
            countDown(unit, elements);
    return elements;
}

void Fight::takeTurn(Unit& unit, Value& elements) {
    smoulder(unit, elements);
    if (unit.hp <= 0 || unit.suffers(Buff::Frozen))
        return;
    showSkills(unit, Effect::When::EachTurn, nullptr, elements);
    if (isWall(unit.card))
        return;
    walk(unit, elements);
    Unit* aim = targetOf(unit);
    if (!aim || unit.suffers(Buff::Stunned) || bluffs(*aim, elements))
        return;
    Unit* target = &bearerOf(*aim);
    elements.append(strike(unit, *target));
    if (target->hp <= 0 && !target->isGeneral)
        showSkills(unit, Effect::When::Killing, target, elements);
    else if (target->hp > 0 && !target->suffers(Buff::Frozen) && !target->suffers(Buff::Stunned))
        showSkills(*target, Effect::When::Struck, &unit, elements);
}

void Fight::walk(Unit& unit, Value& elements) {
    const int from = unit.column;
    const int stride = STEPS_A_TURN + unit.knows(FLEET) - unit.suffers(Buff::Slow);
    for (int steps = 0; steps < stride && !targetOf(unit); ++steps) {
        const int next = unit.column + unit.forward();
        if (next >= 1 && next <= COLUMNS - 2 && !at(next, unit.row))
            unit.column = next;
    }
    if (unit.column == from)
        return;
    Value step = entry(unit, Act::WALK);
    if (unit.knows(CHARGE) && !unit.hasStruck)
        step["skill_id"].append(static_cast<int>(CHARGE));
    elements.append(element(step));
}

// The nearest enemy in the row; at the far end, the general.
Fight::Unit* Fight::targetOf(const Unit& unit) {
    const int reach = unit.reach + unit.knows(LONG_SHOT);
    if (Unit* taunter = taunterOf(unit, reach))
        return taunter;
    for (int distance = 1; distance <= reach; ++distance) {
        const int column = unit.column + unit.forward() * distance;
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
    const Blow blow = blowOf(unit, target);
    const bool charges = !std::exchange(unit.hasStruck, true) && unit.knows(CHARGE);
    Value attack = entry(unit, Act::ATTACK), effects = Value::array();
    // Chains hold from the blow that casts them, even if it kills.
    const bool isChained = target.suffers(Buff::Chained) || unit.knows(CHAINS);
    share(blow, target, effects);
    if (blow.damage > 0)
        useSkills(unit, Effect::When::Striking, &target, effects);
    if (blow.damage > 0 && isChained)
        passAlongChains(target, blow.damage, effects);
    int mentions = 0, hits = 0;
    for (const Value& effect : effects)
        if (effect["tid"].toInt() == target.tid) {
            ++mentions;
            hits += effect["action"].toInt() == Act::HIT;
        }
    if (hits > 1)
        attack.set("action", Act::MULTI_ATTACK);
    // The client changes its numbers when it lands: nothing else may happen to it on the way.
    if (charges && !blow.isBlocked && mentions == 1)
        knockBack(target, effects[0]);
    // Only what flies is named: a shield or a blessing has no business on the enemy.
    for (const auto& skill : DataManager::getCardByID(unit.card)->skills)
        if (skill->ball)
            attack["skill_id"].append(Value(skill->id).toInt());
    return element(attack, effects);
}

void Fight::knockBack(Unit& target, Value hit) {
    const int behind = target.column - target.forward();
    if (target.isGeneral || isWall(target.card) || target.knows(ROOTED) || behind < 1 ||
        behind > COLUMNS - 2 || at(behind, target.row))
        return;
    target.column = behind;
    hit.set("action", Act::REPULSE);
    hit.set("pos_x", behind);
}

void Fight::land(const Blow& blow, Unit& target, Value& effects) {
    const std::size_t hit = effects.size();
    hurt(target, blow.damage, effects);
    effects[hit].set("cr_flag", blow.isCritical);
    effects[hit].set("bk_flag", blow.isBlocked);
}

// Whoever dies goes to his owner's graveyard.
void Fight::hurt(Unit& unit, int points, Value& effects) {
    if (unit.isGeneral)
        damage[3 - unit.side] += std::clamp(points, 0, std::max(0, unit.hp));
    unit.hp -= points;
    Value hit = entry(unit, Act::HIT);
    effects.append(hit);
    if (unit.hp > 0 || unit.isGeneral)
        return;
    if (unit.knows(REBIRTH) && happens(30)) {
        hit.set("stay_flag", true);
        unit.hp = (unit.fullHp + 1) / 2;
        std::erase_if(unit.conditions, [](const Condition& one) { return one.rounds < Condition::LASTING; });
        Value rebirth = entry(unit, Act::REBIRTH);
        rebirth["skill_id"].append(static_cast<int>(REBIRTH));
        effects.append(rebirth);
        return;
    }
    find(unit.owner)->dead.push_back(unit.card);
    effects.append(entry(unit, Act::ADD_DEAD_CARD));
}

void Fight::heal(Unit& unit, int life, Value& effects) {
    unit.hp = std::min(unit.fullHp, unit.hp + life);
    effects.append(entry(unit, Act::TREAT));
}

void Fight::bury(Value& elements) {
    for (Unit& unit : units)
        if (unit.hp <= 0)
            showSkills(unit, Effect::When::Dying, nullptr, elements);
    std::erase_if(units, [](const Unit& unit) { return unit.hp <= 0; });
    rally(elements);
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

std::map<int, std::vector<int>> Fight::fallen() const {
    std::map<int, std::vector<int>> lost;
    for (const Warrior& warrior : warriors)
        std::ranges::copy_if(warrior.dead, std::back_inserter(lost[warrior.who.id]), isSoldier);
    return lost;
}

SideNumber Fight::stronger() const {
    double left[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral)
            left[unit.side] += static_cast<double>(unit.hp) / unit.fullHp;
    return left[1] > left[2] ? 1 : 2;
}

}  // namespace localserver
