#include "localserver/battle/Blows.h"

#include "game/records/battle/ActionStatus.h"

namespace localserver {

using Act = game::ActionStatus;

namespace {

Blow makeBlow(Fight& fight, const Unit& unit, const Unit& target) {
    int attackPercent = 100;
    attackPercent += unit.hasSkill(Skill::CHARGE) && !unit.hasStruck ? 50 : 0;
    attackPercent += unit.hasSkill(Skill::LAST_STAND) && unit.hp * 2 < unit.fullHp ? 40 : 0;
    attackPercent += unit.hasSkill(Skill::RAGE) ? 50 - 50 * unit.hp / unit.fullHp : 0;
    attackPercent += unit.hasSkill(Skill::SIEGE) && (target.isGeneral || isWall(target.card)) ? 50 : 0;
    const int damage = percentOf(unit.attack(), attackPercent);
    const CombatStats &attackerStats = fight.fighter(unit.owner)->fighter.combatStats,
                      &targetStats = fight.fighter(target.owner)->fighter.combatStats;
    const bool isUnavoidable = unit.hasSkill(Skill::SURE_SHOT);
    if (!isUnavoidable && target.hasSkill(Skill::DODGE) && fight.luck.happens(20))
        return {.damage = 0, .isBlocked = true};
    if (unit.hasSkill(Skill::WAR_SAINT) && fight.luck.happens(30))
        return {.damage = damage * 3, .isCritical = true};
    // Blocks and critical hits are decided separately, so that neither makes the other less frequent.
    const bool isAmbush = unit.hasSkill(Skill::AMBUSH) && !unit.hasStruck;
    const bool isBlocked =
        !isUnavoidable && fight.luck.happens(targetStats.blockRate() - attackerStats.hitRate() -
                                             (unit.hasSkill(Skill::THRUST) ? 20 : 0));
    const bool isCritical =
        isAmbush || fight.luck.happens(attackerStats.criticalRate() - targetStats.toughnessRate() +
                                       (unit.hasSkill(Skill::FIERCE) ? 20 : 0));
    return {percentOf(damage * (isCritical ? 2 : 1), isBlocked ? 50 : 100), isCritical, isBlocked};
}

// Returns the unit that takes the blow: a bodyguard protects the units on the three squares behind him.
Unit& blowReceiver(BattleBoard& board, Unit& target) {
    if (!target.isGeneral)
        for (Unit* one : board.comradesOf(target))
            if (one->hasSkill(Skill::BODYGUARD) && one->column == target.column + target.forward() &&
                std::abs(one->row - target.row) <= 1)
                return *one;
    return target;
}

// Units that form a wall of shields with the target take a part of the damage. Returns true if the target has
// lost all its life.
bool shareBlow(Fight& fight, Blow blow, Unit& target) {
    std::vector<Unit*> partners;
    if (!target.isGeneral)
        for (Unit* one : fight.board.comradesOf(target))
            if ((target.hasSkill(Skill::SHIELD_WALL) || one->hasSkill(Skill::SHIELD_WALL)) &&
                one->isNeighbourOf(target))
                partners.push_back(one);
    const int partnerCount = static_cast<int>(partners.size()),
              damageShare = blow.damage / (partnerCount + 1);
    blow.damage -= damageShare * partnerCount;
    const bool isDeadly = fight.hurt(target, blow);
    if (damageShare > 0)
        for (Unit* one : partners)
            fight.hurt(*one, damageShare);
    return isDeadly;
}

// Pushes the target back by one column, if the square is free.
void knockBack(Fight& fight, Unit& target) {
    const int columnBehind = target.column - target.forward();
    if (target.isGeneral || isWall(target.card) || target.hasSkill(Skill::ROOTED) || columnBehind < 1 ||
        columnBehind > COLUMNS - 2 || fight.board.unitAt(columnBehind, target.row))
        return;
    target.column = columnBehind;
    fight.story.tellPush(target);
}

void damageChainedUnits(Fight& fight, const Unit& target, int damage) {
    for (Unit* one : fight.board.comradesOf(target))
        if (one->hasBuff(Buff::Chained))
            fight.hurt(*one, percentOf(damage, one->strengthOf(Buff::Chained)));
}

void strike(Fight& fight, Unit& unit, Unit& target) {
    fight.story.beginBlow(unit);
    const Blow blow = makeBlow(fight, unit, target);
    const bool isCharge = unit.hasSkill(Skill::CHARGE) && !unit.hasStruck;
    unit.hasStruck = true;
    // The skill `CHAINS` chains the target and another enemy with this blow. So the other one loses life at
    // once, even if the target dies or is a general, who can't be chained.
    const bool isChained = target.hasBuff(Buff::Chained) || unit.hasSkill(Skill::CHAINS);
    const int chainDamage = isChained ? fight.board.adjustedDamage(target, blow.damage) : 0;
    const bool isDeadly = shareBlow(fight, blow, target);
    if (blow.damage > 0) {
        if (isCharge && !isDeadly)
            knockBack(fight, target);
        useSkills(fight, unit, Effect::When::Striking, &target);
    }
    if (chainDamage > 0)
        damageChainedUnits(fight, target, chainDamage);
    fight.story.endBlow(unit, target);
}

// The skill `EMPTY_FORT` prevents half of all blows while the unit is alone.
bool tryToBluff(Fight& fight, const Unit& target) {
    if (!target.hasSkill(Skill::EMPTY_FORT) || !fight.board.comradesOf(target).empty() ||
        !fight.luck.happens(50))
        return false;
    fight.story.endStep(target, Act::AUTO_SKILL, {Skill::EMPTY_FORT});
    return true;
}

// One blow can kill several enemies, because its effects also reach others.
void useSkillsForKills(Fight& fight, Unit& unit) {
    for (Unit& fallen : fight.board.units)
        if (fallen.hp <= 0 && !fallen.isGeneral && fallen.side != unit.side)
            useSkills(fight, unit, Effect::When::Killing, &fallen);
}

}  // namespace

void attack(Fight& fight, Unit& unit, Unit& intendedTarget) {
    if (tryToBluff(fight, intendedTarget))
        return;
    for (Unit* comrade : fight.board.comradesOf(unit))
        if (!comrade->hasBuff(Buff::Frozen))
            useSkills(fight, *comrade, Effect::When::ComradeStriking);
    Unit& target = blowReceiver(fight.board, intendedTarget);
    strike(fight, unit, target);
    useSkillsForKills(fight, unit);
    if (target.hp > 0 && !target.hasBuff(Buff::Frozen) && !target.hasBuff(Buff::Stunned)) {
        useSkills(fight, target, Effect::When::Struck, &unit);
        useSkillsForKills(fight, target);
    }
}

}  // namespace localserver
