// The handle of a panel that slides in from the left, such as the chat. Its arrow points in the direction in
// which the next tap moves the panel.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

class ChatButton : public CustomButton {
public:
    ChatButton();

    /// Turns the arrow after the panel was opened. The panel itself does not move.
    void open() { rotateArrow(180); }
    /// Turns the arrow after the panel was closed. The panel itself does not move.
    void close() { rotateArrow(0); }

private:
    void rotateArrow(double degrees);

    Ref<Image> arrow;
};

}  // namespace game
