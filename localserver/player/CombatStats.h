// The combat stats of a general. They come from his level and his equipment, and help him and his units in a
// battle. They are points, from which the chances in percent are calculated.
#pragma once

namespace localserver {

struct CombatStats {
    /// Critical hits of the general's spells, and of his units.
    int spellCritical = 0, critical = 0;
    int block = 0;
    /// `hit` lowers the enemy's chance of a block, and `toughness` his chance of a critical hit.
    int hit = 0, toughness = 0;

    /// Returns the values of a general without equipment.
    static CombatStats ofLevel(int level) {
        return {.spellCritical = level, .critical = level, .block = level};
    }

    // The chances in percent, as the role screen shows them.
    double spellCriticalRate() const { return spellCritical / POINTS_PER_PERCENT; }
    double criticalRate() const { return BASE_PERCENT + critical / POINTS_PER_PERCENT; }
    double blockRate() const { return BASE_PERCENT + block / POINTS_PER_PERCENT; }
    double hitRate() const { return hit / POINTS_PER_PERCENT; }
    double toughnessRate() const { return toughness / POINTS_PER_PERCENT; }

private:
    static constexpr double POINTS_PER_PERCENT = 8;
    /// The chance of a critical hit or a block that units have without any points, in percent.
    static constexpr double BASE_PERCENT = 10;
};

}  // namespace localserver
