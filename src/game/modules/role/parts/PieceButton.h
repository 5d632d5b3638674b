// A button over the city. It appears when the player has enough pieces to combine them into a card, and
// disappears after a tap.
#pragma once

#include "game/controls/FloatingButton.h"

namespace game::role {

class PieceButton : public FloatingButton {
public:
    PieceButton();

    void offer(int tid);
    /// Returns the `tid` of the pieces for which the button was tapped, but only at the first call after the
    /// tap. Otherwise returns 0.
    int takePress() { return std::exchange(pressedFor, 0); }

private:
    void onPress();

    int offered = 0, pressedFor = 0;
};

}  // namespace game::role
