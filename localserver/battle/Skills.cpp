/*
 * Carries out the skills of units from a table of effects. For a given moment, useSkills() goes
 * through the table, lets luck decide about each matching effect, finds its targets and applies it
 * to them. Damage, healing and conditions go through the Fight, which also holds the board, the
 * luck and the story that these steps share.
 */
#include "localserver/battle/Skills.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/BuffData.h"
#include "localserver/battle/Fight.h"

namespace localserver {

std::vector<Effect>& skillEffects() {
    using enum Effect::When;
    using enum Effect::Whom;
    // The order of the entries matters: effects of the same moment happen in this order, and each
    // draws from the fight's luck, so moving one can change the battle that a seed gives. Fields
    // left out keep the defaults of Effect: a blow that struck, aimed at the opponent, with a
    // chance of 100. The list is shared, so a change to it affects all later fights.
    static std::vector<Effect> effects{
        {.skill = Skill::DOUBLE_STRIKE, .chance = 25, .damage = 100},
        {.skill = Skill::COUNTERATTACK, .when = Struck, .chance = 30, .damage = 100},
        {.skill = Skill::LIFE_DRAIN, .whom = Self, .healing = 30},
        {.skill = Skill::SEARING, .condition = BURNING},
        {.skill = Skill::VENOM, .condition = POISONED},
        {.skill = Skill::FROST, .chance = 20, .condition = {Buff::Frozen, 1}},
        {.skill = Skill::INTIMIDATION, .chance = 25, .condition = STUNNED},
        {.skill = Skill::HEALING, .when = EachTurn, .whom = WeakestFriend, .healing = 50},
        {.skill = Skill::INSPIRATION,
         .when = BeforeWalks,
         .whom = AdjacentFriends,
         .condition = {Buff::Inspired, 2, 10}},
        // Again before each blow, for units that have just walked here.
        {.skill = Skill::INSPIRATION,
         .when = ComradeStriking,
         .whom = AdjacentFriends,
         .condition = {Buff::Inspired, 2, 10}},
        {.skill = Skill::PIERCING, .whom = BehindOpponent, .damage = 50},
        {.skill = Skill::CLEAVE, .whom = BesideOpponent, .damage = 50},
        {.skill = Skill::ARMOUR_BREAK, .condition = {Buff::Exposed, 2, 15}},
        {.skill = Skill::ARROW_STORM, .whom = OtherEnemies, .chance = 25, .damage = 50},
        {.skill = Skill::FIRE_ATTACK, .whom = RowOfOpponent, .condition = BURNING},
        {.skill = Skill::FLOOD, .whom = ColumnOfOpponent, .condition = SLOW},
        {.skill = Skill::FALLING_ROCKS, .whom = BehindOpponent, .damage = 50},
        {.skill = Skill::SILENCE, .condition = {Buff::Silenced, 2}},
        {.skill = Skill::CLEANSING, .when = BeforeWalks, .whom = AfflictedFriend, .cleanses = true},
        {.skill = Skill::COMMAND, .when = Entering, .whom = Friends, .condition = {Buff::Inspired, 3, 15}},
        {.skill = Skill::DOMINANCE, .when = Entering, .whom = OtherEnemies, .condition = {Buff::Weak, 2, 15}},
        {.skill = Skill::DRAGON_HEART,
         .when = Killing,
         .whom = Self,
         .condition = {Buff::Inspired, Condition::LASTING, 10}},
        {.skill = Skill::ROAR, .when = Entering, .whom = NearestAhead, .condition = STUNNED},
        {.skill = Skill::LIGHTNING, .whom = RandomEnemy, .chance = 30, .damage = 60},
        {.skill = Skill::POISON_FOG, .when = EachTurn, .whom = NearestAhead, .condition = POISONED},
        {.skill = Skill::MASTER_HEALER, .when = EachTurn, .whom = Friends, .healing = 20},
        {.skill = Skill::CHAINS, .condition = CHAINED},
        {.skill = Skill::CHAINS, .whom = RandomEnemy, .condition = CHAINED},
        {.skill = Skill::BEAUTY, .when = Struck, .chance = 25, .condition = {Buff::Stunned, 2}},
        {.skill = Skill::PEERLESS, .whom = AroundOpponent, .damage = 50},
        {.skill = Skill::DARK_PLOT, .when = EachTurn, .whom = RandomEnemy, .condition = {Buff::Weak, 1, 20}},
        {.skill = Skill::LAST_WISH, .when = Dying, .whom = Friends, .condition = {Buff::Inspired, 3, 20}},
        {.skill = Skill::ROOTED, .when = EachTurn, .whom = Self, .recovery = 5},
    };
    return effects;
}

namespace {

bool isTarget(Effect::Whom whom, const Unit& candidate, const Unit& unit, const Unit& opponent) {
    using enum Effect::Whom;
    const bool isEnemy = candidate.side != unit.side, isNotOpponent = &candidate != &opponent;
    // Multiplying by forward() makes a positive distance mean further ahead as the unit sees it,
    // whichever side it is on. If forward() is -1, the opponent is in column 4 and the candidate
    // in column 3, the distance is 1: the candidate stands behind the opponent.
    const int columnDistance = (candidate.column - opponent.column) * unit.forward(),
              rowDistance = std::abs(candidate.row - opponent.row);
    switch (whom) {
        case Self:
            return &candidate == &unit;
        // There is no check of the side, because the opponent is the unit itself when the moment
        // has none.
        case Opponent:
            return !isNotOpponent;
        case BehindOpponent:
            return isEnemy && columnDistance == 1 && rowDistance == 0;
        case BesideOpponent:
            return isEnemy && columnDistance == 0 && rowDistance == 1;
        case AroundOpponent:
            return isEnemy && isNotOpponent && std::abs(columnDistance) <= 1 && rowDistance <= 1;
        // Unlike the cases for the squares around him, this one and the next include the opponent
        // himself.
        case RowOfOpponent:
            return isEnemy && rowDistance == 0;
        case ColumnOfOpponent:
            return isEnemy && columnDistance == 0;
        // Accepts each enemy ahead in the row; targetsOf() then picks the nearest. The random and
        // weakest cases are narrowed down there too.
        case NearestAhead:
            return isEnemy && (candidate.column - unit.column) * unit.forward() > 0 &&
                   candidate.row == unit.row;
        case RandomEnemy:
        case OtherEnemies:
            return isEnemy && isNotOpponent;
        case AdjacentFriends:
            return candidate.isNeighbourOf(unit);
        case WeakestFriend:
            return !isEnemy && candidate.hp < candidate.fullHp;
        case AfflictedFriend:
            return !isEnemy && candidate.hasHarmfulCondition();
        // The unit itself is included. When it is dying, targetsOf() leaves it out because it has
        // no life left.
        case Friends:
            return !isEnemy;
    }
    return false;
}

std::vector<Unit*> targetsOf(Fight& fight, Effect::Whom whom, Unit& unit, Unit& opponent) {
    using enum Effect::Whom;
    // Units without life can still be on the board here, so they are filtered out. Generals are
    // skipped for everything but Opponent, even for Self.
    const std::vector<Unit*> targets = fight.board.unitsThat([&](const Unit& one) {
        return one.hp > 0 && (!one.isGeneral || whom == Opponent) && isTarget(whom, one, unit, opponent);
    });
    // This must come before the choices below: oneOf() would divide by zero for an empty list, and
    // min_element() would return an end that can't be dereferenced.
    if (targets.empty())
        return targets;
    if (whom == RandomEnemy || whom == AfflictedFriend)
        return {fight.luck.oneOf(targets)};
    // If several have the same life, the first in the list is chosen.
    if (whom == WeakestFriend)
        return {*std::ranges::min_element(targets, {}, &Unit::hp)};
    // The smallest product is the nearest, since all candidates are ahead. If forward() is -1 and
    // enemies stand in columns 3 and 5, the products are -3 and -5, so column 5 is chosen.
    if (whom == NearestAhead)
        return {*std::ranges::min_element(targets, {},
                                          [&](const Unit* one) { return one->column * unit.forward(); })};
    return targets;
}

void applyEffect(Fight& fight, const Effect& effect, const Unit& unit, Unit& target) {
    if (effect.damage > 0)
        fight.hurt(target, percentOf(unit.attack(), effect.damage));
    // Both kinds of healing add up, but they are measured differently: one by the attack of the
    // user, the other by the full life of the target. With an attack of 200 and healing 30, the
    // target gets 60.
    const int healing = percentOf(unit.attack(), effect.healing) + percentOf(target.fullHp, effect.recovery);
    if (healing > 0 && target.hp < target.fullHp)
        fight.heal(target, healing);
    // Cleansing comes before the new condition, or it would remove a harmful one that the same
    // effect adds.
    if (effect.cleanses)
        fight.removeConditions(target, &Condition::isHarmful);
    fight.addCondition(target, effect.condition);
}

}  // namespace

bool Condition::isHarmful() const {
    const auto data = game::DataManager::getBuffByID(static_cast<int>(buff));
    // A buff that is not in the table counts as harmful, so cleansing removes it.
    return !data || !data->useful;
}

void useSkills(Fight& fight, Unit& unit, Effect::When when, Unit* opponent) {
    if (unit.skills == 0)
        return;
    // The chance is tested last, so luck is drawn only for effects that fit the moment and the
    // unit. Even a chance of 100 uses up a number. Effects of the same skill are drawn separately,
    // so one can happen without the other.
    for (const Effect& effect : skillEffects())
        if (effect.when == when && unit.hasSkill(effect.skill) && fight.luck.happens(effect.chance)) {
            fight.story.beginSkill(effect.skill);
            // Targets are looked for anew for each effect, so a unit that an earlier effect killed
            // is no longer reached. The story has already begun the skill, even if there turns out
            // to be no target.
            for (Unit* target : targetsOf(fight, effect.whom, unit, opponent ? *opponent : unit))
                applyEffect(fight, effect, unit, *target);
        }
    fight.story.endSkills(unit);
}

}  // namespace localserver
