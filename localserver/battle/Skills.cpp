#include "localserver/battle/Skills.h"

#include <map>

#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"

namespace localserver {

namespace {

constexpr Condition BURNING{Buff::Burning, 2, 10}, POISONED{Buff::Poisoned, 2, 8}, STUNNED{Buff::Stunned, 1},
    SLOW{Buff::Slow, 2}, CHAINED{Buff::Chained, 2, 50};

}  // namespace

const std::vector<Effect>& skillEffects() {
    using enum Effect::When;
    using enum Effect::Whom;
    static const std::vector<Effect> EFFECTS{
        {.skill = 3, .chance = 25, .damage = 100},
        {.skill = 6, .when = Struck, .chance = 30, .damage = 100},
        {.skill = 7, .whom = Self, .healing = 30},
        {.skill = 8, .condition = BURNING},
        {.skill = 9, .condition = POISONED},
        {.skill = 10, .chance = 20, .condition = {Buff::Frozen, 1}},
        {.skill = 11, .chance = 25, .condition = STUNNED},
        {.skill = 12, .when = EachTurn, .whom = WeakestFriend, .healing = 50},
        {.skill = 13, .when = BeforeWalks, .whom = AdjacentFriends, .condition = {Buff::Inspired, 2, 10}},
        {.skill = 13, .when = ComradeStriking, .whom = AdjacentFriends, .condition = {Buff::Inspired, 2, 10}},
        {.skill = 15, .whom = BehindOpponent, .damage = 50},
        {.skill = 16, .whom = BesideOpponent, .damage = 50},
        {.skill = 19, .condition = {Buff::Exposed, 2, 15}},
        {.skill = 25, .whom = OtherEnemies, .chance = 25, .damage = 50},
        {.skill = 26, .whom = RowOfOpponent, .condition = BURNING},
        {.skill = 27, .whom = ColumnOfOpponent, .condition = SLOW},
        {.skill = 28, .whom = BehindOpponent, .damage = 50},
        {.skill = 29, .condition = {Buff::Silenced, 2}},
        {.skill = 30, .when = BeforeWalks, .whom = AfflictedFriend, .cleanses = true},
        {.skill = 31, .when = Entering, .whom = Friends, .condition = {Buff::Inspired, 3, 15}},
        {.skill = 33, .when = Entering, .whom = OtherEnemies, .condition = {Buff::Weak, 2, 15}},
        {.skill = 34, .when = Killing, .whom = Self, .condition = {Buff::Inspired, Condition::LASTING, 10}},
        {.skill = 36, .when = Entering, .whom = NearestAhead, .condition = STUNNED},
        {.skill = 39, .whom = RandomEnemy, .chance = 30, .damage = 60},
        {.skill = 40, .when = EachTurn, .whom = NearestAhead, .condition = POISONED},
        {.skill = 41, .when = EachTurn, .whom = Friends, .healing = 20},
        {.skill = CHAINS, .condition = CHAINED},
        {.skill = CHAINS, .whom = RandomEnemy, .condition = CHAINED},
        {.skill = 46, .when = Struck, .chance = 25, .condition = {Buff::Stunned, 2}},
        {.skill = 47, .whom = AroundOpponent, .damage = 50},
        {.skill = 48, .when = EachTurn, .whom = RandomEnemy, .condition = {Buff::Weak, 1, 20}},
        {.skill = 49, .when = Dying, .whom = Friends, .condition = {Buff::Inspired, 3, 20}},
        {.skill = ROOTED, .when = EachTurn, .whom = Self, .recovery = 5},
    };
    return EFFECTS;
}

SpellEffect spellEffect(int card) {
    // The keys are the card ids of the spells in their first grade. The effect is the same in all grades.
    static const std::map<int, SpellEffect> SPELLS{
        {11021, {.condition = {Buff::Inspired, 3, 50}}},
        {12021, {.condition = {Buff::Frozen, 2}}},
        {12031, {.cleanses = true}},
        {12051, {.revives = true}},
        {13001, {.condition = BURNING}},
        {13021, {.condition = SLOW}},
        {13031, {.condition = CHAINED}},
        {13041, {.condition = BURNING}},
        {13051, {.condition = {Buff::Weak, 2, 30}}},
    };
    const auto found = SPELLS.find(card - game::DataManager::getCardByID(card)->grade + 1);
    return found == SPELLS.end() ? SpellEffect() : found->second;
}

}  // namespace localserver
