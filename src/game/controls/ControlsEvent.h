// The names of some events that many of the game's own controls raise.
#pragma once

namespace game {

struct ControlsEvent {
    static constexpr const char* TAP = "Tap";
    static constexpr const char* DOUBLE_TAP = "DoubleTap";
    static constexpr const char* START_HOLD = "StartHold";
    static constexpr const char* END_HOLD = "EndHold";
    /// Raised by a window that must be closed now, and by a pop-up that closes itself.
    static constexpr const char* CLOSE = "Close";
};

}  // namespace game
