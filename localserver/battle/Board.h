// The board of a battle and the units on it. Nothing here changes a unit.
//
// The board has ten columns. The generals of side 1 stand in the first, those of side 2 in the last.
#pragma once

#include <cstdint>
#include <vector>

#include "localserver/battle/Skills.h"

namespace localserver {

class Luck;

/// Side 1 attacks from the left, side 2 defends. 0 stands for neither.
using SideNumber = int;

inline constexpr int COLUMNS = 10;

/// Converts a column that is counted from the side's own general into a column of the board. The same formula
/// converts it back.
constexpr int columnFromHome(SideNumber side, int column) {
    return side == 1 ? column : COLUMNS - 1 - column;
}

constexpr int percentOf(int whole, int percentage) {
    return (whole * percentage + 50) / 100;
}

/// Returns true for the cards of walls. Walls neither walk nor strike.
bool isWall(int card);
/// Returns true for cards that become units, which is every card except spells.
bool isUnitCard(int card);

/// A general, or a card that has been played on the board.
struct Unit {
    int tid;
    int card;
    /// The id of the player or simulated fighter.
    int owner;
    SideNumber side;
    int column, row;
    int hp, fullHp;
    /// The attack without buffs.
    int baseAttack;
    /// The greatest distance to a target, in columns. The skill `LONG_SHOT` adds one more.
    int reach;
    bool isGeneral;
    /// One bit for each skill id, so the greatest id is 63. Skills are checked so often that a list would be too
    /// slow.
    std::uint64_t skills = 0;
    /// `true` after the first strike. Some skills only work in the first strike.
    bool hasStruck = false;
    /// What the skill `BROTHERHOOD` adds to attack and life, in percent.
    int brotherhoodPercent = 0;
    std::vector<Condition> conditions = {};

    /// The change of the column when the unit moves towards the enemy: 1 or -1.
    int forward() const { return side == 1 ? 1 : -1; }
    /// The attack including the effects of buffs and of the skill `BROTHERHOOD`.
    int attack() const;
    /// Returns false for all skills while the unit is silenced.
    bool hasSkill(int skill) const;
    bool hasBuff(Buff buff) const;
    /// Returns the sum of the strengths of all conditions with this buff.
    int strengthOf(Buff buff) const;
    bool hasHarmfulCondition() const;
    /// Returns true if the other unit belongs to the same side and stands on one of the four squares beside
    /// this one.
    bool isNeighbourOf(const Unit& other) const;
};

struct Square {
    int column, row;
};

struct BattleBoard {
    int rows;
    std::vector<Unit> units = {};

    /// Returns the units for which the function returns true.
    std::vector<Unit*> unitsThat(const auto& condition) {
        std::vector<Unit*> found;
        for (Unit& unit : units)
            if (condition(unit))
                found.push_back(&unit);
        return found;
    }
    /// The living units of the same side, without this unit and without generals.
    std::vector<Unit*> comradesOf(const Unit& unit);
    Unit* unitAt(int column, int row);
    Unit* unitOf(int tid);
    const Unit* generalOf(int fighter) const;
    /// Returns the target of the unit's next blow, or null if nobody is in reach.
    Unit* targetOf(const Unit& unit);
    /// Returns the damage that the target really takes, with its skills and buffs, and the skill `IRON_WALL`
    /// of comrades beside it.
    int adjustedDamage(const Unit& target, int damage) const;
    /// Returns the free squares in the three columns in front of the general, the best first.
    std::vector<Square> freeSquares(SideNumber side, Luck& luck);

    /// The side that has won, or 0 while both sides have a general.
    SideNumber winner() const;
    /// Returns the side whose generals have more life, in percent of each general's maximum. The percentages
    /// of two generals are added. If both sides are equal, returns side 2.
    SideNumber lessHurtSide() const;

private:
    Unit* taunterOf(const Unit& unit, int reach);
};

}  // namespace localserver
