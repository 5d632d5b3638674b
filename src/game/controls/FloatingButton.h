// A round button that pulses over the city until the player attends to it.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"

namespace game {

class FloatingButton : public CustomButton {
public:
    /// The icon is one of the atlas "sceneIcons".
    explicit FloatingButton(std::string_view icon) : icon(icon) {}

    /// Under all that the layer holds. One that is shown stays where it is.
    void showOn(Container& layer, Point middle, double size = 1);
    /// Slides aside, or back.
    void slideTo(double x, double size);
    void hide();

private:
    void pulseAt(double size);

    const std::string icon;
    Ref<Tween> pulsing;
};

}  // namespace game
