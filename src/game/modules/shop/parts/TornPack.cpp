#include "game/modules/shop/parts/TornPack.h"

#include "engine/time/Tween.h"
#include "game/controls/Create.h"

namespace game::shop {

namespace {

constexpr double RIP_BEGINS = 0.10;
constexpr double RIP_ENDS = 0.32;
/// The distance from the middle of the picture to the edge of the paper. The picture is wider, because it
/// contains a shadow.
constexpr double EDGE = 107;
constexpr Colour WARM = 0xFFD890;

}  // namespace

TornPack::TornPack(int face) {
    setTouchable(false);
    const std::string number = std::to_string(face);
    paper = add(make<Container>());
    whole = paper->add(picture("shop/bigger-package" + number, PICTURES), -WIDTH / 2, -HEIGHT);
    rest = paper->add(picture("pack/rest-" + number, PICTURES), -WIDTH / 2, -HEIGHT);
    strip = paper->add(picture("pack/top-" + number, PICTURES));
    strip->setPivot(WIDTH / 2 + EDGE, HEIGHT + MOUTH);

    const auto lights = add(make<Lights>(), 0, MOUTH * 1.05);
    ripped = lights->add(make<Container>());
    rip = ripped->add(light("streak", {520, 70}, WARM));
    head = lights->add(light("spark", {130, 130}, 0xFFFFFF));
    glow = lights->add(light("glow", {560, 460}, WARM));
    spark = lights->add(light("spark", {420, 420}, 0xFFF4DC));
    ring = lights->add(light("ring", {140, 140}, WARM));
    show(0);
}

void TornPack::show(double time) {
    showPaper(time);
    showRip(time);
    showOutburst(time);
}

void TornPack::showPaper(double time) {
    paper->setScaleY(1 + 0.05 * ease::out(phase(time, 0, RIP_BEGINS)));
    whole->setVisible(time <= RIP_BEGINS);
    setAllVisible(time > RIP_BEGINS, rest, strip);
    rest->setAlpha(1 - phase(time, 0.62, SECONDS));

    const double flown = phase(time, RIP_ENDS, RIP_ENDS + 0.36);
    strip->setRotation(10 * phase(time, RIP_BEGINS, RIP_ENDS) + 130 * flown);
    strip->place(EDGE + 150 * flown, MOUTH - 60 * ease::out(flown));
    strip->setAlpha(1 - ease::in(flown));
}

void TornPack::showRip(double time) {
    const double done = phase(time, RIP_BEGINS, RIP_ENDS), tip = EDGE * (2 * done - 1);
    ripped->setClip(Rect{-EDGE - 30, -40, done < 1 ? tip + EDGE + 30 : 2 * EDGE + 60, 80});
    rip->setAlpha(done > 0 ? 1 - phase(time, RIP_ENDS, 0.55) : 0);
    head->setVisible(done > 0 && done < 1);
    head->setX(tip);
    head->setRotation(90 * done);
}

void TornPack::showOutburst(double time) {
    const double since = time - RIP_ENDS;
    const double strength = phase(since, 0, 0.1) * (1 - phase(since, 0.1, 0.45));
    glow->setAlpha(strength);
    spark->setAlpha(strength);
    const double spread = phase(since, 0, 0.4), size = 140 + 500 * ease::out(spread);
    stretch(*ring, {size, size});
    ring->setAlpha(since > 0 ? 0.8 * (1 - spread) : 0);
}

}  // namespace game::shop
