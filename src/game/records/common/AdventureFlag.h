// The server sends one number for each adventure, in the list "adventure_flag".
//
// For the adventures up to BOSS_BATTLE, 0 means open, 1 means open with something new, and 2 means over,
// or closed for this player. For those after it, 0 means closed, and every other number means open.
#pragma once

namespace game {

struct AdventureFlag {
    /// The position of each adventure in that list. The names are those of the features.
    enum Position {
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

    /// For an adventure up to BOSS_BATTLE: it is over, or the player's level is too low for it. Its icon
    /// is hidden.
    static constexpr int OVER = 2;
    /// For DOWN_CITY: the underground city will soon start again. Its icon is visible, but no player can
    /// enter.
    static constexpr int RESETTING = 4;
};

}  // namespace game
