// The server tells of all adventures in one list of numbers, "adventure_flag".
//
// Up to the boss: 0 it is open, 1 it is open and has news, 2 it is over. Behind him: 0 it is closed, anything else
// it is open.
#pragma once

namespace game {

struct AdventureFlag {
    /// Named like the features, in the order of that list.
    enum Place {
        TRADE,
        SKY_CITY,
        ONLINE_ACTIVITY,
        ASTROLOGY,
        FISH,
        BOSS_BATTLE,
        DOWN_CITY,
        PASS_FUNS,
        DEATH_GAME
    };

    /// Hides an adventure up to the boss.
    static constexpr int OVER = 2;
    /// The city below the ground is about to begin anew, and lets nobody in.
    static constexpr int RESETTING = 4;
};

}  // namespace game
