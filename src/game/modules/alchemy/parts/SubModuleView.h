// The base of what a tab of the alchemy shows.
#pragma once

#include "engine/display/Image.h"
#include "game/base/View.h"
#include "kit/Check.h"

namespace game::alchemy {

/// "当前经验储量：1200", as markup.
std::string poolText(int pool, Colour figure);
/// Writes the words of a box, which is on the stage already, as large as those of a button.
void writeLarge(Check& box, Colour colour);

class SubModuleView : public View {
public:
    static constexpr double WIDTH = 939;
    static constexpr double HEIGHT = 573;

protected:
    struct Effect {
        std::vector<Ref<Texture>> frames;
        double fps;
        Point middle;
        double scale = 1;
    };

    /// Adds the page's window, which overhangs it a little above and below.
    template <class Win>
    Ref<Win> addWindow(std::string_view name) {
        const auto window = make<Win>();
        window->setName(name);
        window->settle(model(), assets());
        return add(window, 0, -10, WIDTH, HEIGHT + 20);
    }
    /// Calls back at the end, and at once when there are no frames: the guide waits for it.
    void playOnce(Effect effect, Callback<> then);
    /// Cards dissolve in light; then the gain is told and "DecomposeEffectComplete" raised.
    void playDecompose(int gain, std::size_t firstFrame, double fps);
};

}  // namespace game::alchemy
