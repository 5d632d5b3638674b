#include "localserver/battle/Fight.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Board.h"

namespace localserver {

using Act = game::ActionStatus;
using game::DataManager;

namespace {

constexpr int STEPS_A_TURN = 2;
// A general has no card. Its unit has this number in place of a card id.
constexpr int GENERAL = 100000;

}  // namespace

bool Fight::isWall(int card) {
    return DataManager::getCardByID(card)->sub_career == "999";
}

bool Fight::isSoldier(int card) {
    return !DataManager::getCardByID(card)->isSkill;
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

Value Fight::act(SideNumber side) {
    keepCards(side);
    Value elements = Value::array();
    // Units in front act first, so that they make room for the units behind them.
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
    // Effects of the blow may have killed other enemies too.
    for (Unit& fallen : units)
        if (fallen.hp <= 0 && !fallen.isGeneral && fallen.side != unit.side)
            showSkills(unit, Effect::When::Killing, &fallen, elements);
    if (target->hp > 0 && !target->suffers(Buff::Frozen) && !target->suffers(Buff::Stunned))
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
