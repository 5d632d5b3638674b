// The handle of the chat board. Its arrow points where the board will go.
#pragma once

#include "game/controls/CustomButton.h"

namespace game::scene {

class ChatButton : public CustomButton {
public:
    ChatButton();

    void open() { turn(180); }
    void close() { turn(0); }

private:
    void turn(double degrees);

    Ref<Image> arrow;
};

}  // namespace game::scene
