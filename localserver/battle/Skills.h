// What the skills of units do. Skills that change a rule are checked where that rule is carried out: search for
// their names in `RuleSkill`.
#pragma once

#include <vector>

namespace localserver {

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

/// Skills that change a rule of the battle. The values are skill ids. Some of these skills also have effects.
enum RuleSkill {
    /// The chance of a critical hit is 20 percent higher.
    FIERCE = 1,
    /// The unit takes 20 percent less damage.
    STEADFAST = 2,
    /// The first blow does 50 percent more damage, and pushes the target back if the square is free.
    CHARGE = 4,
    /// The unit reaches one column further.
    LONG_SHOT = 5,
    /// Comrades on the four squares beside the unit take 10 percent less damage.
    IRON_WALL = 14,
    /// Avoids 20 percent of all blows.
    DODGE = 17,
    /// The unit's blows can't be avoided or blocked.
    SURE_SHOT = 18,
    /// Takes the blows that are aimed at comrades behind the unit.
    BODYGUARD = 20,
    /// In 30 percent of all cases, the unit survives its death with half of its life.
    REBIRTH = 21,
    /// Attracts the blows of enemies in the unit's row and in the rows beside it.
    TAUNT = 22,
    /// The card is ready one turn earlier.
    SWIFT = 23,
    /// Blows do 40 percent more damage while the unit has less than half of its life.
    LAST_STAND = 24,
    /// Each other unit of the kingdom Shu on the same side adds 5 percent to the unit's attack and life.
    BROTHERHOOD = 32,
    /// In 30 percent of all cases, a blow does three times the damage and can't be blocked.
    WAR_SAINT = 35,
    /// The chance that a blow is blocked is 20 percent lower.
    THRUST = 37,
    /// Blows do up to 50 percent more damage: the less life the unit has, the more.
    RAGE = 38,
    /// The unit and its comrades on the four squares beside it share all damage from blows.
    SHIELD_WALL = 42,
    /// The first blow is critical, unless the target avoids it.
    AMBUSH = 43,
    /// Prevents half of all blows while the unit has no comrades except the generals.
    EMPTY_FORT = 44,
    /// Chains the target and another enemy, see `Buff::Chained`.
    CHAINS = 45,
    /// The unit walks one square more in a turn.
    FLEET = 50,
    /// Blows against generals and walls do 50 percent more damage.
    SIEGE = 51,
    /// The unit can't be pushed back.
    ROOTED = 52,
};

class Fight;
struct Unit;

/// Returns the effects of all skills. Only tests change them.
std::vector<Effect>& skillEffects();
/// Uses all skills of the unit that work at this moment.
void useSkills(Fight& fight, Unit& unit, Effect::When when, Unit* opponent = nullptr);

}  // namespace localserver
