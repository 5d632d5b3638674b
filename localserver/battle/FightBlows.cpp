// Chooses the target of a unit, and carries out the blow.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Board.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;
using game::DataManager;

// Returns the target of the unit's next blow, or null if nobody is in reach:
// - an enemy whose skill `TAUNT` attracts the blow;
// - otherwise the nearest enemy in the unit's row;
// - otherwise, if the end of the row is in reach, an enemy general from another row.
Fight::Unit* Fight::targetOf(const Unit& unit) {
    const int reach = unit.reach + unit.hasSkill(LONG_SHOT);
    if (Unit* taunter = taunterOf(unit, reach))
        return taunter;
    for (int distance = 1; distance <= reach; ++distance) {
        const int column = unit.column + unit.forward() * distance;
        Unit* found = unitAt(column, unit.row);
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
    const Blow blow = makeBlow(unit, target);
    const bool isCharge = !std::exchange(unit.hasStruck, true) && unit.hasSkill(CHARGE);
    Value attack = unitEntry(unit, Act::ATTACK), effects = Value::array();
    // A unit with the skill `CHAINS` chains its target with this blow. So the other chained units lose life
    // at once, even if the target dies.
    const bool isChained = target.hasBuff(Buff::Chained) || unit.hasSkill(CHAINS);
    shareBlow(blow, target, effects);
    if (blow.damage > 0)
        useSkills(unit, Effect::When::Striking, &target, effects);
    if (blow.damage > 0 && isChained)
        damageChainedUnits(target, blow.damage, effects);
    int effectCount = 0, hitCount = 0;
    for (const Value& effect : effects)
        if (effect["tid"].toInt() == target.tid) {
            ++effectCount;
            hitCount += effect["action"].toInt() == Act::HIT;
        }
    if (hitCount > 1)
        attack.set("action", Act::MULTI_ATTACK);
    // The client updates the target's numbers only when the target lands. So push it back only if this hit is
    // its only effect.
    if (isCharge && !blow.isBlocked && effectCount == 1)
        knockBack(target, effects[0]);
    // The client throws a picture of each listed skill at the target. List only the skills that have such a
    // picture, not shields or blessings.
    for (const auto& skill : DataManager::getCardByID(unit.card)->skills)
        if (skill->ball)
            attack["skill_id"].append(Value(skill->id).toInt());
    return makeElement(attack, effects);
}

void Fight::knockBack(Unit& target, Value hit) {
    const int columnBehind = target.column - target.forward();
    if (target.isGeneral || isWall(target.card) || target.hasSkill(ROOTED) || columnBehind < 1 ||
        columnBehind > COLUMNS - 2 || unitAt(columnBehind, target.row))
        return;
    target.column = columnBehind;
    hit.set("action", Act::REPULSE);
    hit.set("pos_x", columnBehind);
}

void Fight::landBlow(const Blow& blow, Unit& target, Value& effects) {
    const std::size_t hitIndex = effects.size();
    hurt(target, blow.damage, effects);
    effects[hitIndex].set("cr_flag", blow.isCritical);
    effects[hitIndex].set("bk_flag", blow.isBlocked);
}

// Takes life from the unit. If the unit dies, its card goes to the owner's graveyard. Generals have no card,
// and the skill `REBIRTH` can save a unit.
void Fight::hurt(Unit& unit, int points, Value& effects) {
    if (unit.isGeneral)
        damageDealt[3 - unit.side] += std::clamp(points, 0, std::max(0, unit.hp));
    unit.hp -= points;
    Value hit = unitEntry(unit, Act::HIT);
    effects.append(hit);
    if (unit.hp > 0 || unit.isGeneral)
        return;
    if (unit.hasSkill(REBIRTH) && happensByChance(30)) {
        hit.set("stay_flag", true);
        unit.hp = (unit.fullHp + 1) / 2;
        std::erase_if(unit.conditions, [](const Condition& one) { return one.rounds < Condition::LASTING; });
        Value rebirth = unitEntry(unit, Act::REBIRTH);
        rebirth["skill_id"].append(static_cast<int>(REBIRTH));
        effects.append(rebirth);
        return;
    }
    stateOf(unit.owner)->graveyard.push_back(unit.card);
    effects.append(unitEntry(unit, Act::ADD_DEAD_CARD));
}

void Fight::heal(Unit& unit, int life, Value& effects) {
    unit.hp = std::min(unit.fullHp, unit.hp + life);
    effects.append(unitEntry(unit, Act::TREAT));
}

}  // namespace localserver
