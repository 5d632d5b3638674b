// What the game's own controls raise.
#pragma once

namespace game {

struct ControlsEvent {
    static constexpr const char* TAP = "Tap";
    static constexpr const char* DOUBLE_TAP = "DoubleTap";
    static constexpr const char* START_HOLD = "StartHold";
    static constexpr const char* END_HOLD = "EndHold";
    /// The player wants a window or pop-up gone.
    static constexpr const char* CLOSE = "Close";
};

}  // namespace game
