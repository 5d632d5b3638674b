#include "localserver/battle/Board.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Luck.h"

namespace localserver {

using game::DataManager;

bool isWall(int card) {
    return DataManager::getCardByID(card)->sub_career == "999";
}

bool isUnitCard(int card) {
    return !DataManager::getCardByID(card)->isSkill;
}

// Units -----------------------------------------------------------------------------------------------------

int Unit::attack() const {
    return percentOf(baseAttack,
                     100 + brotherhoodPercent + strengthOf(Buff::Inspired) - strengthOf(Buff::Weak));
}

bool Unit::hasSkill(int skill) const {
    return (skills >> skill & 1) && !hasBuff(Buff::Silenced);
}

bool Unit::hasBuff(Buff buff) const {
    return std::ranges::count(conditions, buff, &Condition::buff) > 0;
}

int Unit::strengthOf(Buff buff) const {
    int sum = 0;
    for (const Condition& condition : conditions)
        sum += condition.buff == buff ? condition.strength : 0;
    return sum;
}

bool Unit::hasHarmfulCondition() const {
    return std::ranges::any_of(conditions, &Condition::isHarmful);
}

bool Unit::isNeighbourOf(const Unit& other) const {
    return side == other.side && std::abs(column - other.column) + std::abs(row - other.row) == 1;
}

// The board -------------------------------------------------------------------------------------------------

std::vector<Unit*> BattleBoard::comradesOf(const Unit& unit) {
    return unitsThat([&](const Unit& one) {
        return one.side == unit.side && &one != &unit && !one.isGeneral && one.hp > 0;
    });
}

Unit* BattleBoard::unitAt(int column, int row) {
    const auto found = std::ranges::find_if(
        units, [&](const Unit& unit) { return unit.column == column && unit.row == row; });
    return found == units.end() ? nullptr : &*found;
}

Unit* BattleBoard::unitOf(int tid) {
    const auto found = std::ranges::find(units, tid, &Unit::tid);
    return found == units.end() ? nullptr : &*found;
}

const Unit* BattleBoard::generalOf(int fighter) const {
    const auto found = std::ranges::find_if(
        units, [&](const Unit& unit) { return unit.isGeneral && unit.owner == fighter; });
    return found == units.end() ? nullptr : &*found;
}

// - An enemy whose skill `TAUNT` attracts the blow;
// - otherwise the nearest enemy in the unit's row;
// - otherwise, if the end of the row is in reach, an enemy general from another row.
Unit* BattleBoard::targetOf(const Unit& unit) {
    const int reach = unit.reach + unit.hasSkill(Skill::LONG_SHOT);
    if (Unit* taunter = taunterOf(unit, reach))
        return taunter;
    for (int distance = 1; distance <= reach; ++distance) {
        const int column = unit.column + unit.forward() * distance;
        Unit* found = unitAt(column, unit.row);
        if (found && found->side != unit.side && found->hp > 0)
            return found;
        if (column != 0 && column != COLUMNS - 1)
            continue;
        for (Unit& other : units)
            if (other.isGeneral && other.side != unit.side)
                return &other;
    }
    return nullptr;
}

// A taunting unit attracts the blows of enemies in its own row and in the rows beside it.
Unit* BattleBoard::taunterOf(const Unit& unit, int reach) {
    for (Unit& one : units)
        if (const int distance = (one.column - unit.column) * unit.forward();
            one.hasSkill(Skill::TAUNT) && one.side != unit.side && one.hp > 0 && distance >= 1 &&
            distance <= reach && std::abs(one.row - unit.row) <= 1)
            return &one;
    return nullptr;
}

int BattleBoard::adjustedDamage(const Unit& target, int damage) const {
    const bool isCovered = !target.isGeneral && std::ranges::any_of(units, [&](const Unit& one) {
        return one.hasSkill(Skill::BULWARK) && one.isNeighbourOf(target);
    });
    return percentOf(damage, 100 + target.strengthOf(Buff::Exposed) -
                                 (target.hasSkill(Skill::STEADFAST) ? 20 : 0) - (isCovered ? 10 : 0));
}

// The best rows are those in which an enemy can walk up to the general. In each row, the squares between the
// general and the nearest enemy come first.
std::vector<Square> BattleBoard::freeSquares(SideNumber side, Luck& luck) {
    // A row of the board, with the units in it.
    struct Lane {
        int row;
        /// The distance from the general to the nearest enemy, and to the nearest own unit, in columns.
        int enemyDistance = COLUMNS, comradeDistance = COLUMNS;
        int comrades = 0;
    };
    std::vector<Lane> lanes;
    for (int row = 0; row < rows; ++row)
        lanes.push_back({row});
    for (const Unit& unit : units) {
        if (unit.isGeneral)
            continue;
        Lane& lane = lanes[unit.row];
        int& nearest = unit.side == side ? lane.comradeDistance : lane.enemyDistance;
        nearest = std::min(nearest, columnFromHome(side, unit.column));
        lane.comrades += unit.side == side;
    }
    // If an enemy already stands directly in front of the general, no new unit can stop him, so his row is
    // not urgent.
    const auto urgency = [](const Lane& lane) {
        const bool isThreatened = lane.enemyDistance > 1 && lane.enemyDistance < lane.comradeDistance;
        return std::pair(isThreatened ? lane.enemyDistance : COLUMNS, lane.comrades);
    };
    luck.shuffle(lanes);
    std::ranges::stable_sort(lanes, {}, urgency);

    std::vector<Square> squares;
    for (const Lane& lane : lanes)
        for (const bool isBeforeEnemy : {true, false})
            for (int fromHome = 3; fromHome >= 1; --fromHome)
                if (const int column = columnFromHome(side, fromHome);
                    (fromHome < lane.enemyDistance) == isBeforeEnemy && !unitAt(column, lane.row))
                    squares.push_back({column, lane.row});
    return squares;
}

SideNumber BattleBoard::winner() const {
    bool hasGeneral[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral && unit.hp > 0)
            hasGeneral[unit.side] = true;
    return hasGeneral[1] && hasGeneral[2] ? 0 : hasGeneral[1] ? 1 : 2;
}

SideNumber BattleBoard::lessHurtSide() const {
    double lifeLeft[3] = {};
    for (const Unit& unit : units)
        if (unit.isGeneral)
            lifeLeft[unit.side] += static_cast<double>(unit.hp) / unit.fullHp;
    return lifeLeft[1] > lifeLeft[2] ? 1 : 2;
}

}  // namespace localserver
