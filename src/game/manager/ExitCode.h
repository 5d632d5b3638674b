// The codes with which the program ends, so that its log and the system show the reason.
#pragma once

namespace game {

enum class ExitCode {
    /// The player has left the game.
    Left = 0,
    /// The connection was lost, and several attempts to connect again have failed.
    NoConnection = 1,
    /// The program has a fault.
    Fault = 2,
    /// Pictures or tables could not be loaded, and the player didn't want to try again.
    NotLoaded = 3,
    /// The login server has returned no account or no token.
    NoToken = 4,
    /// The game server has refused the player.
    Refused = 5,
    /// The connection was lost during the new player's guide, which can only continue after a restart.
    GuideInterrupted = 6,
    /// Somebody has signed in to the same account on another device.
    LoggedInElsewhere = 9
};

}  // namespace game
