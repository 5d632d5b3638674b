/*
 * Composes the light behind a card from tinted pictures, and animates it. The quality sets the
 * colour, the strength and the number of layers; the size decides between sparks and a smaller
 * scale. The constructor keeps the edge layer, which flare() later brightens.
 */
#include "game/modules/shop/parts/CardLight.h"

#include "engine/display/Motion.h"

namespace game::shop {

namespace {

// The strength of the light for the qualities 1 to 6.
constexpr double POWER_BY_QUALITY[] = {0.12, 0.4, 0.7, 1, 1.15, 1.3};
/// The scale at which the light fits a small card.
constexpr double SMALL_SCALE = 0.43;

}  // namespace

// The scale is the wanted size divided by the unscaled one: a picture 200 wide needs 2.6 to become
// 520 wide. An empty picture is skipped, which avoids a division by zero.
void resizeLight(Image& light, Point size) {
    const Rect unscaledArea = light.contentBounds();
    if (unscaledArea.isEmpty())
        return;
    light.setScaleX(size.x / unscaledArea.width);
    light.setScaleY(size.y / unscaledArea.height);
}

CardLight::CardLight(int quality, Size size) {
    const Colour colour = colourOfQuality(quality);
    // Qualities outside the table use its nearest end: 0 gives 0.12, and 9 gives 1.3.
    const double power = POWER_BY_QUALITY[std::clamp(quality, 1, 6) - 1];
    add(light("glow", {520, 700}, colour, 0.62 * power));
    if (quality >= 5) {
        addRays(980, colour, 6);
        addRays(760, 0xFFE6A0, -6);
    }
    if (quality >= 6)
        addRays(900, 0xFFC860, 4);
    add(light("streak", {860, 300}, colour, 0.42 * power))->setRotation(90);
    add(light("streak", {420, 44}, colour, 1.1 * power), 0, 174);
    edgeLight = add(light("card", {360, 470}, colour, 0.2 + 0.5 * power));
    // Quality 3 gets 5 sparks and quality 6 gets 20. Qualities 1 and 2 give -5 and 0, so the loop
    // adds none.
    if (size == Size::Large)
        addTwinkles(5 * (std::min(quality, 6) - 2), colour);
    else
        setScale(SMALL_SCALE);
}

// The sign sets the direction, the amount the speed: 6 degrees per second make a full turn in 60
// seconds.
void CardLight::addRays(double size, Colour colour, double degreesPerSecond) {
    const auto rays = add(light("rays", {size, size}, colour, 0.85));
    const auto rotation = make<Tween>(rays.get(), 360 / std::abs(degreesPerSecond));
    rotation->animate(&Image::rotation, &Image::setRotation, std::copysign(360, degreesPerSecond))
        ->setRepeat(0);
    Clock::lowFrameRate().add(rotation.get());
}

// Adds sparks above the card. The factors 0.618 and 0.755 spread them evenly, so that no two sparks have the
// same position.
void CardLight::addTwinkles(int count, Colour colour) {
    for (int i = 1; i <= count; ++i) {
        // Higher sparks are smaller. The first has `across` 0.618 and `up` 0.755, so it is about
        // 37 wide and stands at about (33, -223).
        const double across = std::fmod(i * 0.618, 1), up = std::fmod(i * 0.755, 1), size = 64 - 36 * up;
        const auto twinkle =
            add(light("spark", {size, size}, i % 2 ? 0xFFFFFF : colour), 280 * across - 140, -176 - 62 * up);
        pulse(twinkle.get(), twinkle->scale() * 0.35, 0.7 + across);
    }
}

void CardLight::flare() {
    const auto extra = add(make<Container>());
    for (int layer = 0; layer < 2; ++layer)
        extra->add(light("card", {360, 470}, edgeLight->tint()));
    extra->setScale(LANDING_SCALE);
    scaleTo(extra.get(), 1, LANDING_SECONDS, ease::out);
    // Read the normal strength before raising it, because the fade must return to it.
    const double normalAlpha = edgeLight->alpha();
    edgeLight->setAlpha(1);
    fadeTo(edgeLight.get(), normalAlpha, 0.3);
    fadeTo(extra.get(), 0, 0.3)->onComplete(extra.get(), &Container::dispose);
}

}  // namespace game::shop
