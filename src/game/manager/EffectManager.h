// Effects that are shown once, on top of everything.
#pragma once

#include <string_view>

namespace game {

class EffectManager {
public:
    /// A banner such as "crit-succ" that swells, stays a moment and fades, with its sound.
    static void showSuccessEffect(std::string_view name, double offsetX = 0, double offsetY = 0);
    /// All pictures of the atlas whose names begin with `name`, one after the other.
    static void showEffect(std::string_view name, double xPos, double yPos, double fps = 24,
                           std::string_view effectName = "effect");
    /// The same over a black cover of the whole game area.
    static void showEffectByModel(std::string_view name, double xPos, double yPos, double fps = 24,
                                  std::string_view effectName = "effect", double alpha = 0);
};

}  // namespace game
