/*
 * Draws a pack being torn open from the time alone: the owner passes the seconds, and three steps
 * set the paper, the rip and the burst of light. Nothing is carried over from the previous frame,
 * so frames may be skipped or repeated. The pack stretches until 0.10 s and tears until 0.32 s;
 * then the strip flies off, light bursts out, and the rest has faded by 0.88 s.
 */
#include "game/modules/shop/parts/TornPack.h"

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game::shop {

namespace {

constexpr double RIP_START_SECONDS = 0.10;
constexpr double RIP_END_SECONDS = 0.32;
/// The distance from the middle of the picture to the edge of the paper. The picture is wider, because it
/// contains a shadow.
constexpr double PAPER_EDGE_X = 107;
constexpr Colour WARM_LIGHT = 0xFFD890;

}  // namespace

TornPack::TornPack(int pictureNumber) {
    setTouchable(false);
    const std::string number = std::to_string(pictureNumber);
    paper = add(make<Container>());
    closedPack = paper->add(picture("shop/bigger-package" + number, PICTURE_ATLAS), -WIDTH / 2, -HEIGHT);
    lowerPart = paper->add(picture("pack/rest-" + number, PICTURE_ATLAS), -WIDTH / 2, -HEIGHT);
    topStrip = paper->add(picture("pack/top-" + number, PICTURE_ATLAS));
    // The strip turns about the right edge of the paper at the height of the tear, where the rip
    // ends. In the picture this is (115 + 107, 320 - 278) = (222, 42).
    topStrip->setPivot(WIDTH / 2 + PAPER_EDGE_X, HEIGHT + OPENING_Y);

    // The lights are not children of `paper`, so its stretch does not move them. The factor 1.05
    // matches the full stretch and puts them at the raised opening, about -292.
    const auto lights = add(make<Lights>(), 0, OPENING_Y * 1.05);
    tornArea = lights->add(make<Container>());
    tearLight = tornArea->add(light("streak", {520, 70}, WARM_LIGHT));
    tipLight = lights->add(light("spark", {130, 130}, 0xFFFFFF));
    glow = lights->add(light("glow", {560, 460}, WARM_LIGHT));
    spark = lights->add(light("spark", {420, 420}, 0xFFF4DC));
    ring = lights->add(light("ring", {140, 140}, WARM_LIGHT));
    showAt(0);
}

void TornPack::showAt(double time) {
    showPaper(time);
    showRip(time);
    showLightBurst(time);
}

void TornPack::showPaper(double time) {
    paper->setScaleY(1 + 0.05 * ease::out(phaseProgress(time, 0, RIP_START_SECONDS)));
    closedPack->setVisible(time <= RIP_START_SECONDS);
    setAllVisible(time > RIP_START_SECONDS, lowerPart, topStrip);
    lowerPart->setAlpha(1 - phaseProgress(time, 0.62, DURATION_SECONDS));

    const double stripProgress = phaseProgress(time, RIP_END_SECONDS, RIP_END_SECONDS + 0.36);
    topStrip->setRotation(10 * phaseProgress(time, RIP_START_SECONDS, RIP_END_SECONDS) + 130 * stripProgress);
    topStrip->place(PAPER_EDGE_X + 150 * stripProgress, OPENING_Y - 60 * ease::out(stripProgress));
    topStrip->setAlpha(1 - ease::in(stripProgress));
}

void TornPack::showRip(double time) {
    const double progress = phaseProgress(time, RIP_START_SECONDS, RIP_END_SECONDS),
                 tipX = PAPER_EDGE_X * (2 * progress - 1);
    // The right edge of the clip follows the tip. Halfway through the rip, tipX is 0 and the width
    // is 137, so the clip spans -137 to 0.
    tornArea->setClip(
        Rect{-PAPER_EDGE_X - 30, -40, progress < 1 ? tipX + PAPER_EDGE_X + 30 : 2 * PAPER_EDGE_X + 60, 80});
    tearLight->setAlpha(progress > 0 ? 1 - phaseProgress(time, RIP_END_SECONDS, 0.55) : 0);
    tipLight->setVisible(progress > 0 && progress < 1);
    tipLight->setX(tipX);
    tipLight->setRotation(90 * progress);
}

void TornPack::showLightBurst(double time) {
    const double secondsSinceRip = time - RIP_END_SECONDS;
    // Reaches its peak at 0.42 s and is gone at 0.77 s.
    const double strength =
        phaseProgress(secondsSinceRip, 0, 0.1) * (1 - phaseProgress(secondsSinceRip, 0.1, 0.45));
    glow->setAlpha(strength);
    spark->setAlpha(strength);
    const double spread = phaseProgress(secondsSinceRip, 0, 0.4), size = 140 + 500 * ease::out(spread);
    resizeLight(*ring, {size, size});
    ring->setAlpha(secondsSinceRip > 0 ? 0.8 * (1 - spread) : 0);
}

}  // namespace game::shop
