// Numbers of the requests for the death game.
#pragma once

#include "game/net/Command.h"

namespace game {

struct DeathGameCmd {
    static constexpr int DEST = 35;
    static constexpr Command MAIN_INFO{DEST, 1};
    /// The values of `user_status` in the reply: how far the player has come in this round.
    enum RoundStatus { NOT_BEGUN, FIGHTING, WON };
    static constexpr Command START_FIGHT{DEST, 2};
    /// The deck that the player prepares before a round begins.
    static constexpr Command OPEN_CARD{DEST, 3};
    static constexpr Command SAVE_CARD{DEST, 5};
    static constexpr Command AUTO_CHOOSE_CARD{DEST, 9};
    /// The deck in the current round.
    static constexpr Command OPEN_FIGHT_CARD{DEST, 4};
    static constexpr Command SAVE_FIGHT_CARD{DEST, 6};
    static constexpr Command RECOVER_HP{DEST, 7};
    static constexpr Command RESET_DEAD{DEST, 8};
    static constexpr Command CHANGE_ENEMY{DEST, 10};
};

}  // namespace game
