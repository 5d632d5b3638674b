// Shows short effects in front of everything else on the screen.
#pragma once

#include <string_view>

namespace game {

class EffectManager {
public:
    /// Shows a banner such as "crit-succ" in the middle of the screen, with a sound. The banner grows and
    /// shrinks, and then fades out. `offsetX` and `offsetY` move it away from the middle.
    static void showSuccessEffect(std::string_view name, double offsetX = 0, double offsetY = 0);
    /// Plays an animation once. Its frames are all pictures of the atlas `effectName` whose names begin with
    /// `name`.
    static void showEffect(std::string_view name, double xPos, double yPos, double fps = 24,
                           std::string_view effectName = "effect");
    /// Like showEffect(), but covers the game area behind the animation with black. `alpha` is the opacity of
    /// the cover. Until the animation ends, the cover blocks all touches, even if it is invisible.
    static void showEffectByModel(std::string_view name, double xPos, double yPos, double fps = 24,
                                  std::string_view effectName = "effect", double alpha = 0);
};

}  // namespace game
