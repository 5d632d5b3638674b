// The combat stats of a general. They come from his level and his equipment, and work for him and his units.
// The stats are points. The functions convert them into chances in percent.
#pragma once

namespace localserver {

struct CombatStats {
    /// `spellCritical` is for the general's spells, `critical` for the blows of his units.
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
    /// The chance of a critical hit or a block with 0 points, in percent.
    static constexpr double BASE_PERCENT = 10;
};

}  // namespace localserver
