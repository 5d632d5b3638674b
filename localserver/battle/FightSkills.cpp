// Uses the skills of units, and manages the conditions that skills and spells cause.
#include <algorithm>

#include "game/records/battle/ActionStatus.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;

namespace {

bool isHarmful(const Condition& condition) {
    return condition.buff != Buff::Inspired;
}

}  // namespace

bool Fight::Unit::knows(int skill) const {
    return (skills >> skill & 1) && !suffers(Buff::Silenced);
}

bool Fight::Unit::suffers(Buff buff) const {
    return std::ranges::count(conditions, buff, &Condition::buff) > 0;
}

int Fight::Unit::strengthOf(Buff buff) const {
    int sum = 0;
    for (const Condition& condition : conditions)
        sum += condition.buff == buff ? condition.strength : 0;
    return sum;
}

int Fight::Unit::attack() const {
    return percent(damage, 100 + fervour + strengthOf(Buff::Inspired) - strengthOf(Buff::Weak));
}

int Fight::percent(int whole, int part) {
    return (whole * part + 50) / 100;
}

bool Fight::happens(double percentage) {
    return static_cast<double>(chance() % 10000) < percentage * 100;
}

// Skills -----------------------------------------------------------------------------------------------------

std::vector<int> Fight::useSkills(Unit& unit, Effect::When when, Unit* other, Value& effects) {
    std::vector<int> used;
    if (unit.skills == 0)
        return used;
    for (const Effect& effect : skillEffects()) {
        if (effect.when != when || !unit.knows(effect.skill) || !happens(effect.chance))
            continue;
        const std::size_t before = effects.size();
        for (Unit* target : chosenBy(effect.whom, unit, other ? *other : unit)) {
            if (effect.damage > 0)
                hurt(*target, guarded(*target, percent(unit.attack(), effect.damage)), effects);
            if (effect.healing > 0 && target->hp < target->fullHp)
                heal(*target, std::max(1, percent(unit.attack(), effect.healing)), effects);
            if (effect.cleanses)
                cleanse(*target, effects);
            afflict(*target, effect.condition, effects);
        }
        if (effects.size() > before)
            used.push_back(effect.skill);
    }
    return used;
}

void Fight::showSkills(Unit& unit, Effect::When when, Unit* other, Value& elements) {
    Value effects = Value::array();
    const std::vector<int> used = useSkills(unit, when, other, effects);
    if (used.empty())
        return;
    const bool strikesBack = effects[0]["action"].toInt() == Act::HIT;
    Value acting = entry(unit, strikesBack ? Act::ATTACK : Act::AUTO_SKILL);
    for (const int skill : used)
        acting["skill_id"].append(skill);
    elements.append(element(acting, effects));
}

std::vector<Fight::Unit*> Fight::chosenBy(Effect::Whom whom, Unit& unit, Unit& other) {
    using enum Effect::Whom;
    std::vector<Unit*> chosen;
    for (Unit& one : units)
        if (one.hp > 0 && (!one.isGeneral || whom == Other) && isMeant(whom, one, unit, other))
            chosen.push_back(&one);
    if (chosen.empty())
        return chosen;
    if (whom == AnyEnemy || whom == TroubledFriend)
        return {chosen[chance() % chosen.size()]};
    if (whom == WeakestFriend)
        return {*std::ranges::min_element(chosen, {}, &Unit::hp)};
    if (whom == Ahead)
        return {*std::ranges::min_element(chosen, {},
                                          [&](const Unit* one) { return one->column * unit.forward(); })};
    return chosen;
}

bool Fight::isMeant(Effect::Whom whom, const Unit& one, const Unit& unit, const Unit& other) {
    using enum Effect::Whom;
    const bool isEnemy = one.side != unit.side, isAnother = &one != &other;
    const int along = (one.column - other.column) * unit.forward(), across = std::abs(one.row - other.row);
    switch (whom) {
        case Self:
            return &one == &unit;
        case Other:
            return !isAnother;
        case BehindOther:
            return isEnemy && along == 1 && across == 0;
        case BesideOther:
            return isEnemy && along == 0 && across == 1;
        case AroundOther:
            return isEnemy && isAnother && std::abs(along) <= 1 && across <= 1;
        case LaneOfOther:
            return isEnemy && across == 0;
        case RankOfOther:
            return isEnemy && along == 0;
        case Ahead:
            return isEnemy && along > 0 && across == 0;
        case AnyEnemy:
        case Enemies:
            return isEnemy && isAnother;
        case Neighbours:
            return !isEnemy && std::abs(along) + across == 1;
        case WeakestFriend:
            return !isEnemy && one.hp < one.fullHp;
        case TroubledFriend:
            return !isEnemy && std::ranges::any_of(one.conditions, isHarmful);
        case Friends:
            return !isEnemy;
    }
    return false;
}

// Conditions -------------------------------------------------------------------------------------------------

Value Fight::entry(const Unit& unit, int action, const Condition& condition) {
    Value made = entry(unit, action);
    made.set("status_id", static_cast<int>(condition.buff));
    made.set("status_round", condition.rounds);
    return made;
}

// If the unit already has the same buff, only the one with more turns left stays. Conditions that last for
// the whole battle are added in every case.
void Fight::afflict(Unit& unit, const Condition& condition, Value& effects) {
    if (condition.buff == Buff::None || unit.hp <= 0 || unit.isGeneral)
        return;
    const auto isSame = [&](const Condition& one) {
        return one.buff == condition.buff && std::max(one.rounds, condition.rounds) < Condition::LASTING;
    };
    const auto former = std::ranges::find_if(unit.conditions, isSame);
    if (former != unit.conditions.end() && former->rounds >= condition.rounds)
        return;
    lift(unit, isSame, effects);
    unit.conditions.push_back(condition);
    effects.append(entry(unit, Act::BUFF, condition));
}

void Fight::lift(Unit& unit, const std::function<bool(const Condition&)>& which, Value& effects) {
    const std::vector<Condition> before = unit.conditions;
    std::erase_if(unit.conditions, which);
    for (const Condition& condition : before)
        if (which(condition))
            effects.append(entry(unit, Act::REMOVE_BUFF, condition));
}

void Fight::cleanse(Unit& unit, Value& effects) {
    lift(unit, isHarmful, effects);
}

void Fight::smoulder(Unit& unit, Value& elements) {
    const int strength = unit.strengthOf(Buff::Burning) + unit.strengthOf(Buff::Poisoned);
    if (strength == 0)
        return;
    Value steps = Value::array();
    hurt(unit, std::max(1, percent(unit.fullHp, strength)), steps);
    steps[0].set("action", Act::HP_CHANGE);
    for (const Value& step : steps)
        elements.append(element(step));
}

// The client removes a buff by itself when its turns are over. But the unit's attack changes with it, and the
// client learns the new attack only from these steps.
void Fight::countDown(Unit& unit, Value& elements) {
    if (unit.conditions.empty())
        return;
    Value steps = Value::array();
    lift(
        unit, [](const Condition& condition) { return condition.rounds <= 1; }, steps);
    for (Condition& condition : unit.conditions)
        condition.rounds -= condition.rounds < Condition::LASTING;
    if (!unit.conditions.empty())
        steps.append(entry(unit, Act::BUFF_ROUND));
    for (const Value& step : steps)
        elements.append(element(step));
}

}  // namespace localserver
