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

void Fight::strike(Unit& unit, Unit& target, Value& elements) {
    const Blow blow = makeBlow(unit, target);
    const bool isCharge = !std::exchange(unit.hasStruck, true) && unit.hasSkill(CHARGE);
    Value attack = unitEntry(unit, Act::ATTACK), effects = Value::array();
    // A unit with the skill `CHAINS` chains its target with this blow. So the other chained units lose life
    // at once, even if the target dies.
    const bool isChained = target.hasBuff(Buff::Chained) || unit.hasSkill(CHAINS);
    const int chainDamage = isChained ? adjustedDamage(target, blow.damage) : 0;
    shareBlow(blow, target, effects);
    const bool isPushed = isCharge && blow.damage > 0 && knockBack(target, effects[0]);
    std::vector<int> usedSkills;
    if (blow.damage > 0)
        usedSkills = useSkills(unit, Effect::When::Striking, &target, effects);
    if (chainDamage > 0)
        damageChainedUnits(target, chainDamage, effects);
    // The client shows the hit of a pushed target only when the target has landed. So its other effects need
    // a step of their own.
    Value effectsOfBlow = Value::array(), laterEffects = Value::array();
    int hitCount = 0;
    for (const Value& effect : effects) {
        const bool isOnTarget = effect["tid"].toInt() == target.tid;
        (isPushed && isOnTarget && effectsOfBlow.size() > 0 ? laterEffects : effectsOfBlow).append(effect);
        hitCount += isOnTarget && effect["action"].toInt() == Act::HIT;
    }
    if (hitCount > 1 && !isPushed)
        attack.set("action", Act::MULTI_ATTACK);
    // The client throws a picture of each listed skill at the target. List only the skills that have such a
    // picture, not shields or blessings.
    for (const auto& skill : DataManager::getCardByID(unit.card)->skills)
        if (skill->ball)
            attack["skill_id"].append(Value(skill->id).toInt());
    elements.append(makeElement(attack, effectsOfBlow));
    showEffects(unit, usedSkills, laterEffects, elements);
}

bool Fight::knockBack(Unit& target, Value hit) {
    const int columnBehind = target.column - target.forward();
    if (hit["hp"].toInt() <= 0 || target.isGeneral || isWall(target.card) || target.hasSkill(ROOTED) ||
        columnBehind < 1 || columnBehind > COLUMNS - 2 || unitAt(columnBehind, target.row))
        return false;
    target.column = columnBehind;
    hit.set("action", Act::REPULSE);
    hit.set("pos_x", columnBehind);
    return true;
}

void Fight::landBlow(const Blow& blow, Unit& target, Value& effects) {
    const std::size_t hitIndex = effects.size();
    hurt(target, blow.damage, effects);
    effects[hitIndex].set("cr_flag", blow.isCritical);
    effects[hitIndex].set("bk_flag", blow.isBlocked);
}

// Takes life from the unit: `points`, adjusted to its skills and buffs. If the unit dies, its card goes to
// the owner's graveyard. Generals have no card, and the skill `REBIRTH` can save a unit.
void Fight::hurt(Unit& unit, int points, Value& effects) {
    points = adjustedDamage(unit, points);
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
