// The animation of a pack that is torn open. The pack stretches, tears from left to right, lets out light and
// fades.
#pragma once

#include "game/modules/shop/parts/CardLight.h"

namespace game::shop {

/// The origin is the middle of the pack's lower edge. The animation does not run by itself: its owner calls
/// showAt() for each frame.
class TornPack : public Container {
public:
    static constexpr double WIDTH = 230;
    static constexpr double HEIGHT = 320;
    /// The y position where the pack is torn open. The lower edge of the pack is at 0.
    static constexpr double OPENING_Y = -278;
    /// The length of the animation.
    static constexpr double DURATION_SECONDS = 0.88;

    /// `pictureNumber` is the number in the names of the pack's pictures.
    explicit TornPack(int pictureNumber);

    /// Shows the animation as it looks after this time, in seconds.
    void showAt(double time);

private:
    void showPaper(double time);
    void showRip(double time);
    void showLightBurst(double time);

    Ref<Container> paper;
    /// `closedPack` is shown before the pack is torn, `lowerPart` and `topStrip` after that. The other images
    /// are lights.
    Ref<Image> closedPack, lowerPart, topStrip, tearLight, tipLight, glow, spark, ring;
    /// Shows only that part of `tearLight` where the pack is already torn.
    Ref<Container> tornArea;
};

}  // namespace game::shop
