#include "game/modules/smithy/parts/Anvil.h"

#include <cmath>
#include <numbers>

#include "engine/display/Filter.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/manager/EffectManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/smithy/ForgeRules.h"

namespace game::smithy {

namespace {

constexpr double FIRE = 0.5;
constexpr int SPARKS = 7;

/// Calls `update` in every frame with the share of the time that has passed, from 0 to 1. At the end, removes
/// the picture.
Ref<Tween> liveFor(const Ref<Image>& picture, double seconds, std::function<void(Image&, double)> look) {
    const auto life = tween(picture.get(), seconds);
    life->animate([] { return 0.0; }, [shown = picture.get(), look](double share) { look(*shown, share); },
                  1);
    life->onComplete(picture.get(), [shown = picture.get()] { shown->dispose(); });
    return life;
}

}  // namespace

void showSuccessAnimation() {
    EffectManager::showEffect("strengthen-succ", (GameConfig::gameWidth - 500) / 2 - 50,
                              (GameConfig::gameHeight - 200) / 2, 20, "smithy");
}

void Anvil::initialize() {
    fire = add(light("glow", {300, 260}, 0xFFA040, FIRE));
    add(slot)->setPivot(IconCell::PLACE / 2, IconCell::PLACE / 2);
}

void Anvil::showStroke() {
    flash();
    sendRing(0xFFB040, 0);
}

void Anvil::showBreakthrough(Colour colour) {
    flash();
    sendRing(colour, 0);
    sendRing(colour, 0.12);
}

void Anvil::flash() {
    showSuccessAnimation();
    filterFor(2 / 60.0, 1);
    scaleTo(slot.get(), 1.14, 0.12, ease::out)->onComplete(this, [this] { scaleTo(slot.get(), 1, 0.18); });
    for (int number = 0; number < SPARKS; ++number)
        throwSpark(number);
}

void Anvil::sendRing(Colour colour, double delay) {
    const auto ring = add(light("ring", {210, 210}, colour, 0));
    liveFor(ring, 0.35, [full = ring->scale()](Image& shown, double share) {
        shown.setScale(full * (90 + 120 * ease::out(share)) / 210);
        shown.setAlpha(1 - share * share);
    })->setDelay(delay);
}

void Anvil::throwSpark(int number) {
    const double side = (number - SPARKS / 2) * 26, height = 40 + number * 37 % 51;
    liveFor(add(light("spark", {30, 30}, 0xFFE8B0, 0)), 0.6, [=](Image& spark, double share) {
        spark.place(side * share, -20 - height * std::sin(share * 2.4));
        spark.setAlpha(1 - share * share);
    });
}

void Anvil::showMiss() {
    filterFor(0.9, -0.35);
    fadeTo(fire.get(), 0.15, 0.1)->onComplete(this, [this] { fadeTo(fire.get(), FIRE, 0.8); });
    const auto shake = [this](double share) {
        slot->setX(-4 * (1 - share) * std::sin(share * 4 * std::numbers::pi));
    };
    tween(this, 0.25)->animate([] { return 0.0; }, shake, 1);

    const auto puff = add(picture("light/glow", "lights"), -45, -80, 90, 70);
    puff->setTint(0x606060);
    puff->setTouchable(false);
    liveFor(puff, 0.7, [](Image& shown, double share) {
        shown.setY(-80 - 30 * share);
        shown.setAlpha(1 - share);
    });
}

void Anvil::filterFor(double seconds, double brightness) {
    if (unfiltering)
        unfiltering->cancel();
    slot->setFilter(ColourFilter::brightness(brightness));
    unfiltering = after(seconds, this, [this] { slot->setFilter(nullptr); });
}

void GainLabel::initialize() {
    setTouchable(false);
    signs = add(make<AddImageLabel>());
    signs->setTextFormat(textFormat(24, 0x8AFF00, true));
}

void GainLabel::show(const EquipData& piece) {
    if (rising)
        rising->cancel();
    const Stat* stat = statOf(piece);
    const int gain = stat ? piece.*stat->gain : 0;
    signs->setText(
        gain == 0 ? "" : std::string(" #!") + stat->icon + "##!plus##!" + std::to_string(gain) + "##!up#");
    signs->validate();
    signs->place(-signs->width() / 2, 0);
    signs->setAlpha(1);
    rising = fadeTo(signs.get(), 0, 2);
    rising->animate(&DisplayObject::y, &DisplayObject::setY, -50);
    setScale(0.8);
    scaleTo(this, 1, 0.15, ease::outBack);
}

}  // namespace game::smithy
