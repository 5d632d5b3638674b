// What the skills of soldiers and the spells do, as rows of a table. Fight.cpp carries them out.
#pragma once

#include <vector>

namespace localserver {

/// The rows of the buff table that the rules know.
enum class Buff {
    None = 0,
    Inspired = 1,
    Weak = 2,
    Burning = 5,
    Poisoned = 6,
    Frozen = 7,
    Stunned = 8,
    Slow = 9,
    Silenced = 10,
    Exposed = 16,
    Chained = 19,
};

struct Condition {
    /// Is never counted down, and adds to others of its kind.
    static constexpr int LASTING = 99;

    Buff buff = Buff::None;
    int rounds = 0;
    /// In percent: of the attack, of the damage taken, of a comrade's wound, or of the life that a round costs.
    int strength = 0;
};

struct Effect {
    enum class When { Entering, EachTurn, Striking, Struck, Killing, Dying };
    /// "Other" is who is struck, or who struck. A lane runs from general to general, a rank across.
    enum class Whom {
        Self,
        Other,
        BehindOther,
        BesideOther,
        AroundOther,
        LaneOfOther,
        RankOfOther,
        Ahead,
        AnyEnemy,
        Enemies,
        Neighbours,
        WeakestFriend,
        TroubledFriend,
        Friends,
    };

    int skill = 0;
    When when = When::Striking;
    Whom whom = Whom::Other;
    /// These three in percent; damage and healing of the soldier's attack.
    int chance = 100;
    int damage = 0;
    int healing = 0;
    Condition condition = {};
    bool cleanses = false;
};

/// Skills that change a rule instead of having an effect.
enum Talent {
    FIERCE = 1,
    STEADFAST = 2,
    CHARGE = 4,
    LONG_SHOT = 5,
    IRON_WALL = 14,
    DODGE = 17,
    SURE_SHOT = 18,
    BODYGUARD = 20,
    REBIRTH = 21,
    TAUNT = 22,
    SWIFT = 23,
    LAST_STAND = 24,
    BROTHERHOOD = 32,
    WAR_SAINT = 35,
    THRUST = 37,
    RAGE = 38,
    SHIELD_WALL = 42,
    AMBUSH = 43,
    EMPTY_FORT = 44,
    CHAINS = 45,
    FLEET = 50,
    SIEGE = 51,
    ROOTED = 52,
};

const std::vector<Effect>& skillEffects();

/// What a spell does besides hurting enemies or healing friends by its card's number.
struct SpellEffect {
    Condition condition = {};
    bool cleanses = false;
    bool revives = false;
};
SpellEffect spellEffect(int card);

}  // namespace localserver
