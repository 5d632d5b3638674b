// What can happen to a unit. Each change is also told to the clients.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;

namespace {

// Returns true for the cards of the kingdom Shu (蜀).
bool belongsToShu(int card) {
    return game::DataManager::getCardByID(card)->career == "1";
}

}  // namespace

// Life goes first, so the story is given the unit with the life that remains. The death comes
// last, so a rebirth or a lost card is told after the hit that caused it.
bool Fight::hurt(Unit& unit, int points, int action) {
    takeLife(unit, points);
    story.tell(unit, action);
    return handleDeath(unit);
}

bool Fight::hurt(Unit& unit, const Blow& blow) {
    takeLife(unit, blow.damage);
    story.tellHit(unit, blow.isCritical, blow.isBlocked);
    return handleDeath(unit);
}

void Fight::takeLife(Unit& unit, int points) {
    const int damage = board.adjustedDamage(unit, points);
    // Only life that a general really had counts as damage done, and `3 - unit.side` is the other
    // side. A general with 30 life who takes 50 adds 30 to the enemy's total.
    if (unit.isGeneral)
        damageDealt[3 - unit.side] += std::clamp(damage, 0, std::max(0, unit.hp));
    unit.hp -= damage;
}

bool Fight::handleDeath(Unit& unit) {
    if (unit.hp > 0)
        return false;
    // The unit stays in `board.units` whatever happens here. If it is not reborn, its life stays
    // at zero or below, and removeDeadUnits() finds it by that.
    if (unit.hasSkill(Skill::REBIRTH) && luck.happens(30)) {
        // Half of the full life, rounded up: 101 gives 51.
        unit.hp = (unit.fullHp + 1) / 2;
        std::erase_if(unit.conditions, [](const Condition& one) { return one.rounds < Condition::LASTING; });
        story.tellRebirth(unit);
    } else if (!unit.isGeneral) {
        fighter(unit.owner)->graveyard.push_back(unit.card);
        story.tell(unit, Act::ADD_DEAD_CARD);
    }
    return true;
}

void Fight::heal(Unit& unit, int life) {
    unit.hp = std::min(unit.fullHp, unit.hp + life);
    story.tell(unit, Act::TREAT);
}

void Fight::addCondition(Unit& unit, const Condition& condition) {
    if (condition.buff == Buff::None || unit.hp <= 0 || unit.isGeneral)
        return;
    // A condition that lasts for the whole battle is never the same as another, so such conditions
    // add up.
    const auto isSame = [&](const Condition& one) {
        return one.buff == condition.buff && one.strength == condition.strength &&
               std::max(one.rounds, condition.rounds) < Condition::LASTING;
    };
    const auto oldCondition = std::ranges::find_if(unit.conditions, isSame);
    // If 3 turns are left, a new condition with 2 turns changes nothing. If 1 turn is left, the
    // old one is removed and the new one takes its place.
    if (oldCondition != unit.conditions.end() && oldCondition->rounds >= condition.rounds)
        return;
    removeConditions(unit, isSame);
    unit.conditions.push_back(condition);
    story.tellCondition(unit, Act::BUFF, condition);
}

// The function is called twice for each condition, so it must give the same answer both times.
void Fight::removeConditions(Unit& unit, const std::function<bool(const Condition&)>& shouldRemove) {
    const std::vector<Condition> oldConditions = unit.conditions;
    std::erase_if(unit.conditions, shouldRemove);
    for (const Condition& condition : oldConditions)
        if (shouldRemove(condition))
            story.tellCondition(unit, Act::REMOVE_BUFF, condition);
}

// Removes one unit after the other, because the last skills of each can kill more units.
void Fight::removeDeadUnits() {
    // Each search starts from the beginning, because erasing a unit, and the skills it uses while
    // dying, can change the list.
    const auto findDeadUnit = [this] {
        return std::ranges::find_if(board.units, [](const Unit& unit) { return unit.hp <= 0; });
    };
    for (auto dead = findDeadUnit(); dead != board.units.end(); dead = findDeadUnit()) {
        // The unit is moved out first, because its last skills still need its data after its place
        // on the board is gone.
        Unit unit = std::move(*dead);
        board.units.erase(dead);
        useSkills(*this, unit, Effect::When::Dying);
    }
    updateBrotherhood();
}

// When the maximum life rises, the current life rises too. When a comrade dies, only life above the new
// maximum is lost.
void Fight::updateBrotherhood() {
    for (Unit& unit : board.units) {
        int bonusPercent = 0;
        if (unit.hasSkill(Skill::BROTHERHOOD))
            for (const Unit* one : board.comradesOf(unit))
                bonusPercent += belongsToShu(one->card) ? 5 : 0;
        // Stores the new percentage and compares the old one with it. Units whose bonus stays the
        // same cause no step.
        if (std::exchange(unit.brotherhoodPercent, bonusPercent) == bonusPercent)
            continue;
        // Starts from the life of a new unit, not from the present maximum, so repeated calls
        // don't pile up bonuses. With 200 life and two comrades from Shu the maximum becomes 220,
        // and a unit with 150 life rises to 170.
        const int fullHp = percentOf(fighter(unit.owner)->lifeOfNewUnit(unit.card), 100 + bonusPercent);
        unit.hp = std::min(fullHp, unit.hp + std::max(0, fullHp - unit.fullHp));
        unit.fullHp = fullHp;
        story.endStep(unit, Act::ATTRIBUTE_CHANGE);
    }
}

}  // namespace localserver
