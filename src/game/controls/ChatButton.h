// The handle of a board that slides in from the left, such as the chat. Its arrow points in the direction in
// which the next tap moves the board.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

class ChatButton : public CustomButton {
public:
    ChatButton();

    void open() { turn(180); }
    void close() { turn(0); }

private:
    void turn(double degrees);

    Ref<Image> arrow;
};

}  // namespace game
