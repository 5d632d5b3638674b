// What a general's level and equipment do for him in a fight: points, and the chances that they come to.
#pragma once

namespace localserver {

struct Prowess {
    /// Critical hits of his spells, and of his soldiers.
    int spellCritical = 0, critical = 0;
    int block = 0;
    /// These lower the enemy's block and critical hits.
    int hit = 0, toughness = 0;

    /// Without equipment.
    static Prowess ofLevel(int level) { return {.spellCritical = level, .critical = level, .block = level}; }

    // In percent, as the role screen tells them.
    double spellCriticalRate() const { return spellCritical / POINTS_A_PERCENT; }
    double criticalRate() const { return UNTRAINED + critical / POINTS_A_PERCENT; }
    double blockRate() const { return UNTRAINED + block / POINTS_A_PERCENT; }
    double hitRate() const { return hit / POINTS_A_PERCENT; }
    double toughnessRate() const { return toughness / POINTS_A_PERCENT; }

private:
    static constexpr double POINTS_A_PERCENT = 8;
    /// So often any soldier is lucky.
    static constexpr double UNTRAINED = 10;
};

}  // namespace localserver
