// The handle of a board that slides in from the left, such as the chat. Its arrow points in the direction in
// which the next tap moves the board.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

class ChatButton : public CustomButton {
public:
    ChatButton();

    void open() { rotateArrow(180); }
    void close() { rotateArrow(0); }

private:
    void rotateArrow(double degrees);

    Ref<Image> arrow;
};

}  // namespace game
