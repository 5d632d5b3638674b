// The names of some events that many of the game's own controls raise.
#pragma once

namespace game {

struct ControlsEvent {
    static constexpr const char* TAP = "Tap";
    static constexpr const char* DOUBLE_TAP = "DoubleTap";
    static constexpr const char* START_HOLD = "StartHold";
    static constexpr const char* END_HOLD = "EndHold";
    /// The player wants to close a window or a pop-up.
    static constexpr const char* CLOSE = "Close";
};

}  // namespace game
