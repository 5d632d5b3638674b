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
bool isOfShu(int card) {
    return DataManager::getCardByID(card)->career == "1";
}

}  // namespace

Fight::Blow Fight::blowOf(const Unit& unit, const Unit& target) {
    int force = 100;
    force += unit.knows(CHARGE) && !unit.hasStruck ? 50 : 0;
    force += unit.knows(LAST_STAND) && unit.hp * 2 < unit.fullHp ? 40 : 0;
    force += unit.knows(RAGE) ? 50 - 50 * unit.hp / unit.fullHp : 0;
    force += unit.knows(SIEGE) && (target.isGeneral || isWall(target.card)) ? 50 : 0;
    const int damage = guarded(target, percent(unit.attack(), force));
    const Prowess &own = find(unit.owner)->who.prowess, &enemy = find(target.owner)->who.prowess;
    const bool isSure = unit.knows(SURE_SHOT);
    if (!isSure && target.knows(DODGE) && happens(20))
        return {.damage = 0, .isBlocked = true};
    if (unit.knows(WAR_SAINT) && happens(30))
        return {.damage = damage * 3, .isCritical = true};
    // Blocks and critical hits are decided separately, so that neither makes the other less frequent.
    const bool surprises = unit.knows(AMBUSH) && !unit.hasStruck;
    const bool isBlocked =
        !isSure && happens(enemy.blockRate() - own.hitRate() - (unit.knows(THRUST) ? 20 : 0));
    const bool isCritical =
        surprises || happens(own.criticalRate() - enemy.toughnessRate() + (unit.knows(FIERCE) ? 20 : 0));
    return {percent(damage * (isCritical ? 2 : 1), isBlocked ? 50 : 100), isCritical, isBlocked};
}

int Fight::guarded(const Unit& target, int damage) const {
    const bool isCovered = !target.isGeneral && std::ranges::any_of(units, [&](const Unit& one) {
        return one.knows(IRON_WALL) && isMeant(Effect::Whom::Neighbours, one, target, target);
    });
    return percent(damage, 100 + target.strengthOf(Buff::Exposed) - (target.knows(STEADFAST) ? 20 : 0) -
                               (isCovered ? 10 : 0));
}

std::vector<Fight::Unit*> Fight::comradesOf(const Unit& unit) {
    std::vector<Unit*> comrades;
    for (Unit& one : units)
        if (one.side == unit.side && &one != &unit && !one.isGeneral && one.hp > 0)
            comrades.push_back(&one);
    return comrades;
}

// A taunting unit draws the blows of enemies in its own row and in the rows beside it.
Fight::Unit* Fight::taunterOf(const Unit& unit, int reach) {
    for (Unit& one : units)
        if (const int distance = (one.column - unit.column) * unit.forward();
            one.knows(TAUNT) && one.side != unit.side && distance >= 1 && distance <= reach &&
            std::abs(one.row - unit.row) <= 1)
            return &one;
    return nullptr;
}

bool Fight::bluffs(const Unit& target, Value& elements) {
    if (!target.knows(EMPTY_FORT) || !comradesOf(target).empty() || !happens(50))
        return false;
    Value bluff = entry(target, Act::AUTO_SKILL);
    bluff["skill_id"].append(static_cast<int>(EMPTY_FORT));
    elements.append(element(bluff));
    return true;
}

// A bodyguard protects the units on the three squares behind him.
Fight::Unit& Fight::bearerOf(Unit& target) {
    if (!target.isGeneral)
        for (Unit* one : comradesOf(target))
            if (one->knows(BODYGUARD) && one->column == target.column + target.forward() &&
                std::abs(one->row - target.row) <= 1)
                return *one;
    return target;
}

void Fight::share(Blow blow, Unit& target, Value& effects) {
    std::vector<Unit*> wall;
    if (!target.isGeneral)
        for (Unit* one : comradesOf(target))
            if ((target.knows(SHIELD_WALL) || one->knows(SHIELD_WALL)) &&
                isMeant(Effect::Whom::Neighbours, *one, target, target))
                wall.push_back(one);
    const int others = static_cast<int>(wall.size()), part = blow.damage / (others + 1);
    blow.damage -= part * others;
    land(blow, target, effects);
    if (part > 0)
        for (Unit* one : wall)
            hurt(*one, part, effects);
}

void Fight::passAlongChains(const Unit& target, int damage, Value& effects) {
    for (Unit* one : comradesOf(target))
        if (one->suffers(Buff::Chained))
            hurt(*one, percent(damage, one->strengthOf(Buff::Chained)), effects);
}

// When the maximum life rises, the current life rises too. When a brother dies, only life above the new
// maximum is lost.
void Fight::rally(Value& elements) {
    for (Unit& unit : units) {
        int fervour = 0;
        if (unit.knows(BROTHERHOOD))
            for (const Unit* one : comradesOf(unit))
                fervour += isOfShu(one->card) ? 5 : 0;
        if (std::exchange(unit.fervour, fervour) == fervour)
            continue;
        const int fullHp = percent(DataManager::getCardByID(unit.card)->hp, 100 + fervour);
        unit.hp = std::min(fullHp, unit.hp + std::max(0, fullHp - unit.fullHp));
        unit.fullHp = fullHp;
        elements.append(element(entry(unit, Act::ATTRIBUTE_CHANGE)));
    }
}

}  // namespace localserver
