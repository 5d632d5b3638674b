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

constexpr int STEPS_PER_TURN = 2;
// A general has no card. His unit has this number in place of a card id.
constexpr int GENERAL_CARD = 100000;

}  // namespace

bool Fight::isWall(int card) {
    return DataManager::getCardByID(card)->sub_career == "999";
}

bool Fight::isUnitCard(int card) {
    return !DataManager::getCardByID(card)->isSkill;
}

Fight::Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
             unsigned seed)
    : rows(rows), randomNumber(seed) {
    for (const SideNumber side : {1, 2})
        for (const Fighter& fighter : side == 1 ? attackers : defenders) {
            const bool isAlone = (side == 1 ? attackers : defenders).size() == 1;
            const int row = isAlone ? (rows - 1) / 2 : static_cast<int>(playersOf(side).size());
            const int life = fighter.startingLife ? std::min(fighter.startingLife, fighter.hp) : fighter.hp;
            fighterStates.push_back({fighter, side, {}, {}});
            units.push_back({++lastTid, GENERAL_CARD, fighter.id, side, columnFromHome(side, 0), row, life,
                             fighter.hp, 0, 0, true});
            // Cards are taken from the end of the deck, and the first card must come first.
            if (fighter.isDeckOrdered)
                std::ranges::reverse(fighterStates.back().fighter.deck);
            redeal(fighter.id);
            for (const StartingSoldier& soldier : fighter.startingSoldiers)
                addUnit(fighterStates.back(), ++lastTid, soldier.card, columnFromHome(side, soldier.column),
                        soldier.row);
        }
}

Value Fight::letUnitsAct(SideNumber side) {
    delayUnplayedCards(side);
    Value elements = Value::array();
    // Units in front act first, so that they make room for the units behind them.
    std::vector<int> orderedTids;
    for (const Unit& unit : units)
        if (unit.side == side && !unit.isGeneral)
            orderedTids.push_back(unit.tid);
    const auto unitOf = [&](int tid) {
        return std::find_if(units.begin(), units.end(), [&](const Unit& unit) { return unit.tid == tid; });
    };
    std::stable_sort(orderedTids.begin(), orderedTids.end(), [&](int a, int b) {
        return side == 1 ? unitOf(a)->column > unitOf(b)->column : unitOf(a)->column < unitOf(b)->column;
    });
    for (const int tid : orderedTids)
        if (Unit& unit = *unitOf(tid); !unit.hasBuff(Buff::Frozen))
            showSkills(unit, Effect::When::BeforeWalks, nullptr, elements);
    for (const int tid : orderedTids) {
        const auto unit = unitOf(tid);
        if (unit == units.end() || winner())
            continue;
        takeTurn(*unit, elements);
        removeDeadUnits(elements);
    }
    for (Unit& unit : units)
        if (unit.side == side && !winner())
            countDownConditions(unit, elements);
    return elements;
}

void Fight::takeTurn(Unit& unit, Value& elements) {
    applyDamageOverTime(unit, elements);
    if (unit.hp <= 0 || unit.hasBuff(Buff::Frozen))
        return;
    showSkills(unit, Effect::When::EachTurn, nullptr, elements);
    if (isWall(unit.card))
        return;
    walk(unit, elements);
    Unit* intendedTarget = targetOf(unit);
    if (!intendedTarget || unit.hasBuff(Buff::Stunned) || tryBluff(*intendedTarget, elements))
        return;
    for (Unit* comrade : comradesOf(unit))
        if (!comrade->hasBuff(Buff::Frozen))
            showSkills(*comrade, Effect::When::ComradeStriking, nullptr, elements);
    Unit* target = &blowReceiver(*intendedTarget);
    strike(unit, *target, elements);
    // Effects of the blow may have killed other enemies too.
    for (Unit& fallen : units)
        if (fallen.hp <= 0 && !fallen.isGeneral && fallen.side != unit.side)
            showSkills(unit, Effect::When::Killing, &fallen, elements);
    if (target->hp > 0 && !target->hasBuff(Buff::Frozen) && !target->hasBuff(Buff::Stunned))
        showSkills(*target, Effect::When::Struck, &unit, elements);
}

void Fight::walk(Unit& unit, Value& elements) {
    const int startColumn = unit.column;
    const int stride = STEPS_PER_TURN + unit.hasSkill(FLEET) - unit.hasBuff(Buff::Slow);
    for (int steps = 0; steps < stride && !targetOf(unit); ++steps) {
        const int nextColumn = unit.column + unit.forward();
        if (nextColumn >= 1 && nextColumn <= COLUMNS - 2 && !unitAt(nextColumn, unit.row))
            unit.column = nextColumn;
    }
    if (unit.column == startColumn)
        return;
    Value step = unitEntry(unit, Act::WALK);
    if (unit.hasSkill(CHARGE) && !unit.hasStruck)
        step["skill_id"].append(static_cast<int>(CHARGE));
    elements.append(makeElement(step));
}

void Fight::removeDeadUnits(Value& elements) {
    for (Unit& unit : units)
        if (unit.hp <= 0)
            showSkills(unit, Effect::When::Dying, nullptr, elements);
    std::erase_if(units, [](const Unit& unit) { return unit.hp <= 0; });
    updateBrotherhood(elements);
}

Fight::FighterState* Fight::stateOf(int player) {
    const auto found = std::find_if(fighterStates.begin(), fighterStates.end(),
                                    [&](const FighterState& state) { return state.fighter.id == player; });
    return found == fighterStates.end() ? nullptr : &*found;
}

const Fight::FighterState* Fight::stateOf(int player) const {
    return const_cast<Fight*>(this)->stateOf(player);
}

Fight::Unit* Fight::unitAt(int column, int row) {
    const auto found = std::find_if(units.begin(), units.end(), [&](const Unit& unit) {
        return unit.column == column && unit.row == row;
    });
    return found == units.end() ? nullptr : &*found;
}

SideNumber Fight::sideOf(int player) const {
    const FighterState* state = stateOf(player);
    return state ? state->side : 0;
}

std::vector<int> Fight::playersOf(SideNumber side) const {
    std::vector<int> players;
    for (const FighterState& state : fighterStates)
        if (state.side == side)
            players.push_back(state.fighter.id);
    return players;
}

SideNumber Fight::winner() const {
    bool hasGeneral[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral && unit.hp > 0)
            hasGeneral[unit.side] = true;
    return hasGeneral[1] && hasGeneral[2] ? 0 : hasGeneral[1] ? 1 : 2;
}

std::map<int, int> Fight::generalLife() const {
    std::map<int, int> lifeLeft;
    for (const FighterState& state : fighterStates)
        lifeLeft[state.fighter.id] = 0;
    for (const Unit& unit : units)
        if (unit.isGeneral)
            lifeLeft[unit.owner] = unit.hp;
    return lifeLeft;
}

std::map<int, std::vector<int>> Fight::lostUnits() const {
    std::map<int, std::vector<int>> lost;
    for (const FighterState& state : fighterStates)
        std::ranges::copy_if(state.graveyard, std::back_inserter(lost[state.fighter.id]), isUnitCard);
    return lost;
}

SideNumber Fight::lessHurtSide() const {
    double lifeLeft[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral)
            lifeLeft[unit.side] += static_cast<double>(unit.hp) / unit.fullHp;
    return lifeLeft[1] > lifeLeft[2] ? 1 : 2;
}

}  // namespace localserver
