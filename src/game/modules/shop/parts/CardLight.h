// The light effects around the cards from a pack. They are only decoration, and ignore touches.
#pragma once

#include "engine/time/Progress.h"
#include "game/controls/Lights.h"

namespace game::shop {

/// The atlas with the pictures of the lights. A screen with lights must load it (see Atlases.h).
inline constexpr const char* LIGHT_ATLAS = "lights";
/// The atlas with the shop's large pictures.
inline constexpr const char* PICTURE_ATLAS = "shop";

/// A container that draws its children as light: they brighten the pictures behind them.
using Lights = Additive<Container>;

/// Returns how much of the time between `from` and `to` has passed, from 0 to 1.
inline double phaseProgress(double time, double from, double to) {
    return engine::progressAt(time, from, to - from);
}

/// Scales a light to this size.
void resizeLight(Image& light, Point size);

/// The light behind a card. Its position is the middle of the card's frame. A better card has more and
/// stronger lights.
class CardLight : public Lights {
public:
    enum class Size { Large, Small };
    /// A dealt card appears with this scale, and then shrinks to its normal size.
    static constexpr double LANDING_SCALE = 1.3;
    /// The time in which a dealt card shrinks.
    static constexpr double LANDING_SECONDS = 0.15;

    explicit CardLight(int quality, Size size = Size::Large);

    /// Brightens the light around the card's edge for a moment, because the card has just been dealt.
    void flare();

private:
    void addRays(double size, Colour colour, double degreesPerSecond);
    void addTwinkles(int count, Colour colour);

    Ref<Image> edgeLight;
};

}  // namespace game::shop
