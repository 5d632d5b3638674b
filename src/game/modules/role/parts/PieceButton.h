// A button in front of the city. It appears when the player has enough pieces to combine them into a card,
// and disappears after a tap.
#pragma once

#include "game/controls/FloatingButton.h"

namespace game::role {

class PieceButton : public FloatingButton {
public:
    PieceButton();

    void showFor(int tid);
    /// Returns the `tid` of the pieces for which the button was tapped, but only at the first call after the
    /// tap. Otherwise returns 0.
    int takePressedTid() { return std::exchange(pressedTid, 0); }

private:
    void onPress();

    int shownTid = 0, pressedTid = 0;
};

}  // namespace game::role
