// The values with which a general's level and equipment help him in a battle. They are points, from which the
// chances in percent are calculated.
#pragma once

namespace localserver {

struct Prowess {
    /// Critical hits of the general's spells, and of his soldiers.
    int spellCritical = 0, critical = 0;
    int block = 0;
    /// `hit` lowers the enemy's chance of a block, and `toughness` his chance of a critical hit.
    int hit = 0, toughness = 0;

    /// Returns the values of a general without equipment.
    static Prowess ofLevel(int level) { return {.spellCritical = level, .critical = level, .block = level}; }

    // The chances in percent, as the role screen shows them.
    double spellCriticalRate() const { return spellCritical / POINTS_A_PERCENT; }
    double criticalRate() const { return UNTRAINED + critical / POINTS_A_PERCENT; }
    double blockRate() const { return UNTRAINED + block / POINTS_A_PERCENT; }
    double hitRate() const { return hit / POINTS_A_PERCENT; }
    double toughnessRate() const { return toughness / POINTS_A_PERCENT; }

private:
    static constexpr double POINTS_A_PERCENT = 8;
    /// The chance that soldiers have without any points, in percent.
    static constexpr double UNTRAINED = 10;
};

}  // namespace localserver
