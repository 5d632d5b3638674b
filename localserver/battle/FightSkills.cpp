// Uses the skills of units, and manages the conditions that skills and spells cause.
#include <algorithm>

#include "game/records/battle/ActionStatus.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;

namespace {

// Everything except `Inspired` counts as harmful, so a newly added kind of helpful buff must be
// named here, or cleanse() would remove it.
bool isHarmful(const Condition& condition) {
    return condition.buff != Buff::Inspired;
}

}  // namespace

bool Fight::Unit::hasSkill(int skill) const {
    // Each skill is one bit of a 64-bit number, so `skill` must lie between 0 and 63. Silence
    // leaves the bits alone, so the skills return when it ends.
    return (skills >> skill & 1) && !hasBuff(Buff::Silenced);
}

bool Fight::Unit::hasBuff(Buff buff) const {
    return std::ranges::count(conditions, buff, &Condition::buff) > 0;
}

// A unit can have the same buff several times, with different strengths or for the whole battle.
// They add up: 10 and 20 give 30.
int Fight::Unit::strengthOf(Buff buff) const {
    int sum = 0;
    for (const Condition& condition : conditions)
        sum += condition.buff == buff ? condition.strength : 0;
    return sum;
}

int Fight::Unit::attack() const {
    // The percentages are added together before they are applied. A base attack of 80 with 10 from
    // brotherhood, 20 from `Inspired` and 15 from `Weak` is taken at 115 percent, which gives 92.
    return percentOf(baseAttack,
                     100 + brotherhoodPercent + strengthOf(Buff::Inspired) - strengthOf(Buff::Weak));
}

int Fight::percentOf(int whole, int percentage) {
    // Adding 50 rounds to the nearest whole number: 15 percent of 50 is 7.5 and gives 8.
    return (whole * percentage + 50) / 100;
}

bool Fight::happensByChance(double percentage) {
    // Works in hundredths of a percent. For 30, the numbers 0 to 2999 out of 10000 succeed; 0
    // never succeeds and 100 always does.
    return static_cast<double>(randomNumber() % 10000) < percentage * 100;
}

// Skills ----------------------------------------------------------------------------------------------------

std::vector<int> Fight::useSkills(Unit& unit, Effect::When when, Unit* opponent, Value& effects) {
    std::vector<int> used;
    if (unit.skills == 0)
        return used;
    for (const Effect& effect : skillEffects()) {
        // The chance comes last, so a random number is drawn only for an effect that fits the
        // occasion and whose skill the unit can use now.
        if (effect.when != when || !unit.hasSkill(effect.skill) || !happensByChance(effect.chance))
            continue;
        // Lets the code below see whether the effect changed anything. Only then is its skill
        // reported as used.
        const std::size_t effectsBefore = effects.size();
        // Without an opponent, the unit itself becomes the centre from which targets are measured.
        // The pointers stay valid, since nothing in this loop adds units to the board or removes
        // them.
        for (Unit* target : skillTargets(effect.whom, unit, opponent ? *opponent : unit)) {
            if (effect.damage > 0)
                hurt(*target, percentOf(unit.attack(), effect.damage), effects);
            // With an attack of 80, a `healing` of 50 gives 40 life. A `recovery` of 10 adds 20
            // for a target whose full life is 200.
            const int healing =
                percentOf(unit.attack(), effect.healing) + percentOf(target->fullHp, effect.recovery);
            if (healing > 0 && target->hp < target->fullHp)
                heal(*target, healing, effects);
            // Must come before addCondition(), or a harmful condition from the same effect would
            // be removed at once.
            if (effect.cleanses)
                cleanse(*target, effects);
            addCondition(*target, effect.condition, effects);
        }
        if (effects.size() > effectsBefore)
            used.push_back(effect.skill);
    }
    return used;
}

void Fight::showSkills(Unit& unit, Effect::When when, Unit* opponent, Value& elements) {
    Value effects = Value::array();
    const std::vector<int> used = useSkills(unit, when, opponent, effects);
    showEffects(unit, used, effects, elements);
}

void Fight::showEffects(const Unit& unit, const std::vector<int>& used, const Value& effects,
                        Value& elements) {
    if (effects.size() == 0)
        return;
    // The first effect alone decides how the unit is shown: as attacking if it is a hit, otherwise
    // as using a skill.
    const bool isAttack = effects[0]["action"].toInt() == Act::HIT;
    Value acting = unitEntry(unit, isAttack ? Act::ATTACK : Act::AUTO_SKILL);
    for (const int skill : used)
        acting["skill_id"].append(skill);
    elements.append(makeElement(acting, effects));
}

std::vector<Fight::Unit*> Fight::skillTargets(Effect::Whom whom, Unit& unit, Unit& opponent) {
    using enum Effect::Whom;
    std::vector<Unit*> targets;
    for (Unit& one : units)
        if (one.hp > 0 && (!one.isGeneral || whom == Opponent) && isSkillTarget(whom, one, unit, opponent))
            targets.push_back(&one);
    // The choices below need at least one target: they divide by the number of targets or take the
    // smallest.
    if (targets.empty())
        return targets;
    if (whom == RandomEnemy || whom == AfflictedFriend)
        return {targets[randomNumber() % targets.size()]};
    // Compares the life itself, not the share that is left: a unit with 40 of 50 is chosen before
    // one with 60 of 300.
    if (whom == WeakestFriend)
        return {*std::ranges::min_element(targets, {}, &Unit::hp)};
    // Multiplying by the direction makes the nearest column the smallest for both sides. For a
    // unit that walks left, columns 6 and 4 become -6 and -4, so column 6 is chosen.
    if (whom == NearestAhead)
        return {*std::ranges::min_element(targets, {},
                                          [&](const Unit* one) { return one->column * unit.forward(); })};
    return targets;
}

bool Fight::isSkillTarget(Effect::Whom whom, const Unit& candidate, const Unit& unit, const Unit& opponent) {
    using enum Effect::Whom;
    const bool isEnemy = candidate.side != unit.side, isNotOpponent = &candidate != &opponent;
    // Positive means further on in the unit's direction. If it walks left and the opponent stands
    // in column 5, an enemy in column 4 has the distance 1, so he is behind the opponent.
    const int columnDistance = (candidate.column - opponent.column) * unit.forward(),
              rowDistance = std::abs(candidate.row - opponent.row);
    switch (whom) {
        case Self:
            return &candidate == &unit;
        case Opponent:
            return !isNotOpponent;
        case BehindOpponent:
            return isEnemy && columnDistance == 1 && rowDistance == 0;
        case BesideOpponent:
            return isEnemy && columnDistance == 0 && rowDistance == 1;
        case AroundOpponent:
            return isEnemy && isNotOpponent && std::abs(columnDistance) <= 1 && rowDistance <= 1;
        // This case and the next include the opponent himself, unlike the square around him.
        case RowOfOpponent:
            return isEnemy && rowDistance == 0;
        case ColumnOfOpponent:
            return isEnemy && columnDistance == 0;
        // Accepts all enemies ahead in the row; skillTargets() then picks the nearest.
        case NearestAhead:
            return isEnemy && columnDistance > 0 && rowDistance == 0;
        // Both cases accept the same enemies. For `RandomEnemy`, skillTargets() then draws one of
        // them.
        case RandomEnemy:
        case OtherEnemies:
            return isEnemy && isNotOpponent;
        // Only the four squares that share an edge with the centre count, not the diagonal ones.
        case AdjacentFriends:
            return !isEnemy && std::abs(columnDistance) + rowDistance == 1;
        case WeakestFriend:
            return !isEnemy && candidate.hp < candidate.fullHp;
        case AfflictedFriend:
            return !isEnemy && std::ranges::any_of(candidate.conditions, isHarmful);
        // The acting unit is its own friend here, so it is included.
        case Friends:
            return !isEnemy;
    }
    return false;
}

// Conditions ------------------------------------------------------------------------------------------------

Value Fight::unitEntry(const Unit& unit, int action, const Condition& condition) {
    Value buffEntry = unitEntry(unit, action);
    buffEntry.set("status_id", static_cast<int>(condition.buff));
    buffEntry.set("status_round", condition.rounds);
    return buffEntry;
}

void Fight::addCondition(Unit& unit, const Condition& condition, Value& effects) {
    if (condition.buff == Buff::None || unit.hp <= 0 || unit.isGeneral)
        return;
    const auto isSame = [&](const Condition& one) {
        return one.buff == condition.buff && one.strength == condition.strength &&
               std::max(one.rounds, condition.rounds) < Condition::LASTING;
    };
    const auto oldCondition = std::ranges::find_if(unit.conditions, isSame);
    if (oldCondition != unit.conditions.end() && oldCondition->rounds >= condition.rounds)
        return;
    // The shorter condition goes first, so the clients are told of its removal before the new one
    // appears.
    removeConditions(unit, isSame, effects);
    unit.conditions.push_back(condition);
    effects.append(unitEntry(unit, Act::BUFF, condition));
}

void Fight::removeConditions(Unit& unit, const std::function<bool(const Condition&)>& shouldRemove,
                             Value& effects) {
    const std::vector<Condition> oldConditions = unit.conditions;
    std::erase_if(unit.conditions, shouldRemove);
    for (const Condition& condition : oldConditions)
        if (shouldRemove(condition))
            effects.append(unitEntry(unit, Act::REMOVE_BUFF, condition));
}

void Fight::cleanse(Unit& unit, Value& effects) {
    removeConditions(unit, isHarmful, effects);
}

void Fight::applyDamageOverTime(Unit& unit, Value& elements) {
    // The strengths are percentages of the full life. Burning with 10 and poison with 5 take 30
    // from a unit with a full life of 200, before adjustedDamage().
    const int strength = unit.strengthOf(Buff::Burning) + unit.strengthOf(Buff::Poisoned);
    if (strength == 0)
        return;
    // A separate list makes sure that entry 0 is the hit from hurt(), whose action is then
    // replaced. A rebirth or a lost card follows as a step of its own.
    Value steps = Value::array();
    hurt(unit, std::max(1, percentOf(unit.fullHp, strength)), steps);
    steps[0].set("action", Act::HP_CHANGE);
    for (const Value& step : steps)
        elements.append(makeElement(step));
}

// The client removes a buff by itself when its turns are over. But the unit's attack changes with it, and the
// client learns the new attack only from these steps.
void Fight::countDownConditions(Unit& unit, Value& elements) {
    if (unit.conditions.empty())
        return;
    Value steps = Value::array();
    // Conditions in their last turn go before the others are counted down, so none stays with 0
    // turns. One with 2 turns drops to 1 and is removed at the next call.
    removeConditions(
        unit, [](const Condition& condition) { return condition.rounds <= 1; }, steps);
    // The comparison counts as 1 or 0, so conditions for the whole battle keep their number.
    for (Condition& condition : unit.conditions)
        condition.rounds -= condition.rounds < Condition::LASTING;
    if (!unit.conditions.empty())
        steps.append(unitEntry(unit, Act::BUFF_ROUND));
    for (const Value& step : steps)
        elements.append(makeElement(step));
}

}  // namespace localserver
