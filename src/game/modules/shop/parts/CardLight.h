// The light of drawn cards. It decides nothing and takes no touches: without it the screen is still right.
#pragma once

#include "engine/time/Progress.h"
#include "game/controls/Lights.h"

namespace game::shop {

/// Who shows lights keeps this atlas, and the one with the shop's large pictures.
inline constexpr const char* LIGHTS = "lights";
inline constexpr const char* PICTURES = "shop";

using Lights = Additive<Container>;

/// How much of a phase has passed, from 0 to 1.
inline double phase(double time, double from, double to) {
    return engine::progressAt(time, from, to - from);
}

/// Gives a light another size.
void stretch(Image& light, Point size);

/// What stands behind a card, round the middle of its frame: the better the card, the more.
class CardLight : public Lights {
public:
    enum class Size { Large, Small };
    /// A dealt card comes down from this scale, and its seam with it.
    static constexpr double LANDS_FROM = 1.3;
    static constexpr double LANDING_SECONDS = 0.15;

    explicit CardLight(int quality, Size size = Size::Large);

    /// The seam lights up and calms down: the card has just arrived.
    void flare();

private:
    void addRays(double size, Colour colour, double degreesASecond);
    void addTwinkles(int count, Colour colour);

    Ref<Image> seam;
};

}  // namespace game::shop
