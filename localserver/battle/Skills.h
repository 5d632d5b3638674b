// What the skills of units do. A skill that changes a rule, such as `Skill::CHARGE`, is checked where that rule
// is carried out.
#pragma once

#include <vector>

#include "game/records/generated/Skills.h"

namespace localserver {

using game::Skill;

/// The buffs that the server uses. The values are the ids of the client's buff table.
enum class Buff {
    None = 0,
    /// Raises the attack.
    Inspired = 1,
    /// Lowers the attack.
    Weak = 2,
    /// Costs life in each turn, like `Poisoned`.
    Burning = 5,
    Poisoned = 6,
    /// The unit does nothing in its turn.
    Frozen = 7,
    /// The unit can walk, but not strike.
    Stunned = 8,
    /// The unit walks one square less in a turn.
    Slow = 9,
    /// The unit can't use its skills.
    Silenced = 10,
    /// The unit takes more damage.
    Exposed = 16,
    /// When a blow hits a chained comrade, the unit loses life too.
    Chained = 19,
};

/// A buff on a unit, with its duration and strength.
struct Condition {
    /// The value of `rounds` for a condition that lasts for the whole battle. A unit can have several such
    /// conditions with the same buff. Their strengths are added.
    static constexpr int LASTING = 99;

    Buff buff = Buff::None;
    /// The number of turns until the condition ends. Only the turns of the unit's side count.
    int rounds = 0;
    /// The strength in percent. Its meaning depends on the buff:
    /// - `Inspired`, `Weak`: the change of the attack
    /// - `Exposed`: the additional damage
    /// - `Chained`: the life that the unit loses, in percent of the damage of the blow
    /// - `Burning`, `Poisoned`: the part of the maximum life that the unit loses in each turn
    int strength = 0;

    /// Returns true unless the client's buff table says that the buff is useful.
    bool isHarmful() const;
};

/// The conditions that several skills and spells cause.
inline constexpr Condition BURNING{Buff::Burning, 2, 10}, POISONED{Buff::Poisoned, 2, 8},
    STUNNED{Buff::Stunned, 1}, SLOW{Buff::Slow, 2}, CHAINED{Buff::Chained, 2, 50};

/// What a skill does at a certain moment. A skill may have several effects.
struct Effect {
    /// The moment in which the skill is used:
    /// - `Entering`: when the unit comes to the board
    /// - `BeforeWalks`: in each turn, before the first unit of the side walks
    /// - `EachTurn`: in each turn, before the unit itself walks
    /// - `ComradeStriking`: before another unit of the side strikes
    /// - `Striking`: when the unit has struck an enemy, who is the opponent
    /// - `Struck`: when an enemy, who is the opponent, has struck the unit. This is still the enemy's turn, so
    ///   he only misses his next blow if he is stunned for two turns.
    /// - `Killing`: when the unit has killed an enemy, who is the opponent. Effects can't reach him any more.
    /// - `Dying`: when the unit has died
    enum class When { Entering, BeforeWalks, EachTurn, ComradeStriking, Striking, Struck, Killing, Dying };
    /// The units that the effect reaches. If the moment has no opponent, the unit itself counts as the
    /// opponent. Only `Opponent` can reach a general.
    enum class Whom {
        Self,
        /// The opponent, or the unit itself if there is none.
        Opponent,
        /// The enemy directly behind the opponent.
        BehindOpponent,
        /// The enemies directly above and below the opponent.
        BesideOpponent,
        /// All enemies on the eight squares around the opponent.
        AroundOpponent,
        /// All enemies in the opponent's row.
        RowOfOpponent,
        /// All enemies in the opponent's column.
        ColumnOfOpponent,
        /// The nearest enemy in front of the unit, in its row.
        NearestAhead,
        /// One enemy, chosen by chance, but not the opponent.
        RandomEnemy,
        /// All enemies except the opponent.
        OtherEnemies,
        /// The units of the own side on the four squares beside the unit.
        AdjacentFriends,
        /// Of the hurt units of the own side, the one with the least life.
        WeakestFriend,
        /// One unit of the own side that has a harmful condition, chosen by chance.
        AfflictedFriend,
        /// All units of the own side.
        Friends,
    };

    int skill = 0;
    When when = When::Striking;
    Whom whom = Whom::Opponent;
    /// The probability of the effect in percent.
    int chance = 100;
    /// The damage and the healing, in percent of the attack of the unit that uses the skill.
    int damage = 0, healing = 0;
    /// The healing in percent of the target's maximum life.
    int recovery = 0;
    Condition condition = {};
    /// Removes harmful conditions.
    bool cleanses = false;
};

class Fight;
struct Unit;

/// Returns the effects of all skills. Only tests change them.
std::vector<Effect>& skillEffects();
/// Uses all skills of the unit that work at this moment.
void useSkills(Fight& fight, Unit& unit, Effect::When when, Unit* opponent = nullptr);

}  // namespace localserver
