// The button that records as long as a finger lies on it.
#pragma once

#include "game/controls/CustomButton.h"

namespace game::chat {

/// Raises "startTalk" and "stopTalk". The second always follows the first: when the finger lifts, when the
/// touch is taken away with the whole game, and when the button leaves the screen.
class HoldToTalk : public Control {
protected:
    void initialize() override;
    void draw() override;

private:
    void onTouch(Event& event);
    void stop();

    Ref<CustomButton> face;
    bool isHeld = false;
};

}  // namespace game::chat
