// Numbers of the requests for the death game.
#pragma once

namespace game {

struct DeathGameCmd {
    static constexpr int DEST = 35;
    static constexpr int MAIN_INFO = 1;
    static constexpr int START_FIGHT = 2;
    /// The deck that the player prepares before a round begins.
    static constexpr int OPEN_CARD = 3;
    static constexpr int SAVE_CARD = 5;
    static constexpr int AUTO_CHOOSE_CARD = 9;
    /// The deck in the current round.
    static constexpr int OPEN_FIGHT_CARD = 4;
    static constexpr int SAVE_FIGHT_CARD = 6;
    static constexpr int RECOVER_HP = 7;
    static constexpr int RESET_DEAD = 8;
    static constexpr int CHANGE_ENEMY = 10;
};

}  // namespace game
