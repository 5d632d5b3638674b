// A round button that pulses to attract the player's attention.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"

namespace game {

class FloatingButton : public CustomButton {
public:
    /// `icon` is the name of a picture in the atlas "sceneIcons".
    explicit FloatingButton(std::string_view icon) : icon(icon) {}

    /// Shows the button with its centre at `middle`, behind everything else in the layer. If it is already
    /// shown, nothing changes.
    void showOn(Container& layer, Point middle, double scale = 1);
    /// Moves the button horizontally and changes its scale.
    void slideTo(double x, double scale);
    void hide();

private:
    void startPulse(double scale);

    const std::string icon;
    Ref<Tween> pulseTween;
};

}  // namespace game
