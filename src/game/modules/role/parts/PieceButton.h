// Floats over the city when the bag holds enough pieces for a card, until it is pressed.
#pragma once

#include "game/controls/FloatingButton.h"

namespace game::role {

class PieceButton : public FloatingButton {
public:
    PieceButton();

    void offer(int tid);
    /// Once after it was pressed the stack that it stood for; else 0.
    int takePress() { return std::exchange(pressedFor, 0); }

private:
    void onPress();

    int offered = 0, pressedFor = 0;
};

}  // namespace game::role
