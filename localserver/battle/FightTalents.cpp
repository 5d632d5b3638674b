// Skills that change a rule of the battle: the damage of a blow, its target, or the unit that takes the
// damage.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;
using game::DataManager;

namespace {

// Returns true for the cards of the kingdom Shu (蜀).
bool belongsToShu(int card) {
    return DataManager::getCardByID(card)->career == "1";
}

}  // namespace

// Luck decides in a fixed order. A dodge ends the method with no damage, then WAR_SAINT may end it
// with triple damage, and only a blow that passes both is tested for a block and a critical hit.
// Neither unit changes here.
Fight::Blow Fight::makeBlow(const Unit& unit, const Unit& target) {
    int attackPercent = 100;
    // The bonuses are added up and applied once: CHARGE on a first blow together with SIEGE
    // against a general gives 200 percent, not 225.
    attackPercent += unit.hasSkill(CHARGE) && !unit.hasStruck ? 50 : 0;
    attackPercent += unit.hasSkill(LAST_STAND) && unit.hp * 2 < unit.fullHp ? 40 : 0;
    // The bonus grows as life falls. With 15 of 60 life, 50 * 15 / 60 is 12 in whole numbers,
    // which leaves 38 percent; at full life it is 0. The division needs a fullHp other than 0.
    attackPercent += unit.hasSkill(RAGE) ? 50 - 50 * unit.hp / unit.fullHp : 0;
    attackPercent += unit.hasSkill(SIEGE) && (target.isGeneral || isWall(target.card)) ? 50 : 0;
    const int damage = percentOf(unit.attack(), attackPercent);
    const CombatStats &attackerStats = stateOf(unit.owner)->fighter.combatStats,
                      &targetStats = stateOf(target.owner)->fighter.combatStats;
    const bool isUnavoidable = unit.hasSkill(SURE_SHOT);
    // A dodge is reported as a block too, but with damage 0, while the usual block below halves
    // the damage.
    if (!isUnavoidable && target.hasSkill(DODGE) && happensByChance(20))
        return {.damage = 0, .isBlocked = true};
    if (unit.hasSkill(WAR_SAINT) && happensByChance(30))
        return {.damage = damage * 3, .isCritical = true};
    // Blocks and critical hits are decided separately, so that neither makes the other less frequent.
    const bool isAmbush = unit.hasSkill(AMBUSH) && !unit.hasStruck;
    const bool isBlocked =
        !isUnavoidable &&
        happensByChance(targetStats.blockRate() - attackerStats.hitRate() - (unit.hasSkill(THRUST) ? 20 : 0));
    const bool isCritical =
        isAmbush || happensByChance(attackerStats.criticalRate() - targetStats.toughnessRate() +
                                    (unit.hasSkill(FIERCE) ? 20 : 0));
    // A blow that is both critical and blocked is doubled and then halved, so 10 stays 10.
    return {percentOf(damage * (isCritical ? 2 : 1), isBlocked ? 50 : 100), isCritical, isBlocked};
}

int Fight::adjustedDamage(const Unit& target, int damage) const {
    // One IRON_WALL beside the target is enough; further ones add nothing. Generals are not
    // covered.
    const bool isCovered = !target.isGeneral && std::ranges::any_of(units, [&](const Unit& one) {
        return one.hasSkill(IRON_WALL) && isSkillTarget(Effect::Whom::AdjacentFriends, one, target, target);
    });
    // The percentages are added, not multiplied: Exposed with strength 30, STEADFAST and a cover
    // give 100 + 30 - 20 - 10 = 100 percent.
    return percentOf(damage, 100 + target.strengthOf(Buff::Exposed) - (target.hasSkill(STEADFAST) ? 20 : 0) -
                                 (isCovered ? 10 : 0));
}

// Compares addresses to leave out the unit itself, so the argument must be an element of units and
// not a copy. Units without life may still be in the list and are skipped, as are generals.
std::vector<Fight::Unit*> Fight::comradesOf(const Unit& unit) {
    std::vector<Unit*> comrades;
    for (Unit& one : units)
        if (one.side == unit.side && &one != &unit && !one.isGeneral && one.hp > 0)
            comrades.push_back(&one);
    return comrades;
}

// A taunting unit attracts the blows of enemies in its own row and in the rows beside it.
Fight::Unit* Fight::taunterOf(const Unit& unit, int reach) {
    // Multiplying by forward() makes the distance positive for squares ahead, whichever way the
    // unit faces: from column 6 to column 4 with forward() -1 it is 2. The first match in the
    // order of units wins, not the nearest.
    for (Unit& one : units)
        if (const int distance = (one.column - unit.column) * unit.forward();
            one.hasSkill(TAUNT) && one.side != unit.side && distance >= 1 && distance <= reach &&
            std::abs(one.row - unit.row) <= 1)
            return &one;
    return nullptr;
}

bool Fight::tryBluff(const Unit& target, Value& elements) {
    // Since comradesOf() leaves out generals, a unit that has only its general beside it counts as
    // alone.
    if (!target.hasSkill(EMPTY_FORT) || !comradesOf(target).empty() || !happensByChance(50))
        return false;
    Value bluff = unitEntry(target, Act::AUTO_SKILL);
    bluff["skill_id"].append(static_cast<int>(EMPTY_FORT));
    elements.append(makeElement(bluff));
    return true;
}

// A bodyguard protects the units on the three squares behind him.
Fight::Unit& Fight::blowReceiver(Unit& target) {
    if (!target.isGeneral)
        for (Unit* one : comradesOf(target))
            if (one->hasSkill(BODYGUARD) && one->column == target.column + target.forward() &&
                std::abs(one->row - target.row) <= 1)
                return *one;
    return target;
}

void Fight::shareBlow(Blow blow, Unit& target, Value& effects) {
    std::vector<Unit*> partners;
    if (!target.isGeneral)
        for (Unit* one : comradesOf(target))
            if ((target.hasSkill(SHIELD_WALL) || one->hasSkill(SHIELD_WALL)) &&
                isSkillTarget(Effect::Whom::AdjacentFriends, *one, target, target))
                partners.push_back(one);
    // The division drops the remainder, which stays with the target, so the total is unchanged: 10
    // damage with two partners gives them 3 each and the target 4. If the share is 0, the target
    // takes everything.
    const int partnerCount = static_cast<int>(partners.size()),
              damageShare = blow.damage / (partnerCount + 1);
    blow.damage -= damageShare * partnerCount;
    landBlow(blow, target, effects);
    if (damageShare > 0)
        for (Unit* one : partners)
            hurt(*one, damageShare, effects);
}

void Fight::damageChainedUnits(const Unit& target, int damage, Value& effects) {
    for (Unit* one : comradesOf(target))
        if (one->hasBuff(Buff::Chained))
            hurt(*one, percentOf(damage, one->strengthOf(Buff::Chained)), effects);
}

// When the maximum life rises, the current life rises too. When a comrade dies, only life above the new
// maximum is lost.
void Fight::updateBrotherhood(Value& elements) {
    for (Unit& unit : units) {
        int bonusPercent = 0;
        if (unit.hasSkill(BROTHERHOOD))
            for (const Unit* one : comradesOf(unit))
                bonusPercent += belongsToShu(one->card) ? 5 : 0;
        // Stores the new percentage and compares the old one with it, so units whose bonus is
        // unchanged get no new values and no message.
        if (std::exchange(unit.brotherhoodPercent, bonusPercent) == bonusPercent)
            continue;
        // Starts from the life of a new unit and not from the present maximum, otherwise the
        // bonuses would pile up with each change.
        const int fullHp = percentOf(lifeOfNewUnit(*stateOf(unit.owner), unit.card), 100 + bonusPercent);
        // This needs the old fullHp, so it comes before the assignment. With a basic life of 40
        // and two Shu comrades the maximum becomes 44, and 30 life becomes 34. If one comrade
        // dies, the maximum is 42 and the 34 stay.
        unit.hp = std::min(fullHp, unit.hp + std::max(0, fullHp - unit.fullHp));
        unit.fullHp = fullHp;
        elements.append(makeElement(unitEntry(unit, Act::ATTRIBUTE_CHANGE)));
    }
}

}  // namespace localserver
