// Floats over the city when the bag holds enough pieces for a card, until it is pressed.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"

namespace game::role {

class PieceButton : public CustomButton {
public:
    PieceButton();

    void offer(int tid);
    /// Once after it was pressed the stack that it stood for; else 0.
    int takePress() { return std::exchange(pressedFor, 0); }

private:
    void onPress();

    Ref<Tween> pulsing;
    int offered = 0, pressedFor = 0;
};

}  // namespace game::role
