// The base class of the views that are shown in the tabs of the alchemy window.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "kit/CheckBox.h"

namespace game::alchemy {

/// Returns the text with the player's stock of card experience, such as "当前经验储量：1200", as markup.
std::string poolText(int pool, Colour numberColour);
/// Sets the colour and the font of a check box's label. While the check box is disabled, the label has a pale
/// colour. Call this after the check box was built: building it applies the theme, which would replace
/// this format (see kit/Control.h).
void setLabelFormat(CheckBox& box, Colour colour);

class SubModuleView : public View {
public:
    static constexpr double WIDTH = 939;
    static constexpr double HEIGHT = 573;

protected:
    struct Effect {
        std::vector<Ref<Texture>> frames;
        double fps;
        Point centre;
        double scale = 1;
    };

    /// Adds the window that contains the page's parts. It extends 10 pixels above and below the page.
    template <class Win>
    Ref<Win> addWindow(std::string_view name) {
        const auto window = make<Win>();
        window->setName(name);
        window->settle(model(), assets());
        return add(window, 0, -10, WIDTH, HEIGHT + 20);
    }
    /// Plays an animation once and then calls `onEnd`. If there are no frames, still calls `onEnd`, because
    /// the guide waits for the end of the animation.
    void playOnce(Effect effect, Callback<> onEnd);
    /// Plays the animation of cards that are decomposed, from the picture with the index `firstFrame` on.
    /// Then shows the gained experience, and raises "DecomposeEffectComplete".
    void playDecompose(int gain, std::size_t firstFrame, double fps);
};

}  // namespace game::alchemy
