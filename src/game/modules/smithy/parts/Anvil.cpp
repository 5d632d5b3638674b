/*
 * Plays the effects around the slot with short tweens that run side by side. Rings, sparks and
 * smoke are new pictures for each effect, and animateAndRemove() disposes of them at the end. The
 * slot, the fire and the gain text are reused, so their effects must lead back to the normal state
 * or reset it at the next start.
 */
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

constexpr double FIRE_ALPHA = 0.5;
constexpr int SPARK_COUNT = 7;

/// Calls `update` in every frame with the share of the time that has passed, from 0 to 1. At the end, removes
/// the picture.
Ref<Tween> animateAndRemove(const Ref<Image>& picture, double seconds,
                            std::function<void(Image&, double)> update) {
    const auto pictureTween = tween(picture.get(), seconds);
    // The start value is 0 and the target is 1, so the tweened number is itself the share.
    pictureTween->animate([] { return 0.0; },
                          [image = picture.get(), update](double share) { update(*image, share); }, 1);
    pictureTween->onComplete(picture.get(), [image = picture.get()] { image->dispose(); });
    return pictureTween;
}

}  // namespace

void showSuccessAnimation() {
    // In a game 1000 pixels wide, x is (1000 - 500) / 2 - 50 = 200.
    EffectManager::showEffect("strengthen-succ", (GameConfig::gameWidth - 500) / 2 - 50,
                              (GameConfig::gameHeight - 200) / 2, 20, "smithy");
}

void Anvil::initialize() {
    // The light is added before the slot and therefore lies behind it.
    fireLight = add(light("glow", {300, 260}, 0xFFA040, FIRE_ALPHA));
    // With the pivot in its middle, the slot grows evenly to all sides in playSuccess().
    add(slot)->setPivot(IconCell::SLOT_SIZE / 2, IconCell::SLOT_SIZE / 2);
}

void Anvil::showStrengthened() {
    playSuccess();
    addRing(0xFFB040, 0);
}

void Anvil::showBreakthrough(Colour colour) {
    playSuccess();
    addRing(colour, 0);
    addRing(colour, 0.12);
}

void Anvil::playSuccess() {
    showSuccessAnimation();
    changeBrightness(2 / 60.0, 1);
    scaleTo(slot.get(), 1.14, 0.12, ease::out)->onComplete(this, [this] { scaleTo(slot.get(), 1, 0.18); });
    for (int number = 0; number < SPARK_COUNT; ++number)
        addSpark(number);
}

void Anvil::addRing(Colour colour, double delay) {
    // The ring starts with an alpha of 0, so a delayed ring stays invisible until its tween
    // begins.
    const auto ring = add(light("ring", {210, 210}, colour, 0));
    animateAndRemove(ring, 0.35, [fullScale = ring->scale()](Image& image, double share) {
        // The picture measures 210 pixels at full scale, so the ring grows from 90 to 210 pixels.
        image.setScale(fullScale * (90 + 120 * ease::out(share)) / 210);
        image.setAlpha(1 - share * share);
    })->setDelay(delay);
}

void Anvil::addSpark(int sparkIndex) {
    // Spark 0 flies 78 pixels to the left, spark 3 straight up and spark 6 78 pixels to the right.
    // The remainder makes the heights look irregular: 40, 77, 63, 49 and so on, the same each
    // time.
    const double side = (sparkIndex - SPARK_COUNT / 2) * 26, height = 40 + sparkIndex * 37 % 51;
    animateAndRemove(add(light("spark", {30, 30}, 0xFFE8B0, 0)), 0.6, [=](Image& spark, double share) {
        // The sine peaks at about 65% of the time, so the spark rises and then falls back a
        // little.
        spark.place(side * share, -20 - height * std::sin(share * 2.4));
        spark.setAlpha(1 - share * share);
    });
}

void Anvil::showFailure() {
    changeBrightness(0.9, -0.35);
    // The fire needs 0.1 + 0.8 seconds, as long as the slot stays dark.
    fadeTo(fireLight.get(), 0.15, 0.1)->onComplete(this, [this] {
        fadeTo(fireLight.get(), FIRE_ALPHA, 0.8);
    });
    const auto shake = [this](double share) {
        // Two swings that become weaker. The factor 1 - share is 0 at the end, which puts the slot
        // back at x = 0.
        slot->setX(-4 * (1 - share) * std::sin(share * 4 * std::numbers::pi));
    };
    tween(this, 0.25)->animate([] { return 0.0; }, shake, 1);

    const auto smoke = add(picture("light/glow", "lights"), -45, -80, 90, 70);
    smoke->setTint(0x606060);
    smoke->setTouchable(false);
    animateAndRemove(smoke, 0.7, [](Image& image, double share) {
        image.setY(-80 - 30 * share);
        image.setAlpha(1 - share);
    });
}

void Anvil::changeBrightness(double seconds, double brightness) {
    // Otherwise the removal planned by an earlier effect would end the new one too soon.
    if (pendingFilterRemoval)
        pendingFilterRemoval->cancel();
    slot->setFilter(ColourFilter::brightness(brightness));
    pendingFilterRemoval = after(seconds, this, [this] { slot->setFilter(nullptr); });
}

void GainLabel::initialize() {
    setTouchable(false);
    iconText = add(make<AddImageLabel>());
    iconText->setTextFormat(textFormat(24, 0x8AFF00, true));
}

void GainLabel::show(const EquipData& piece) {
    // An old tween would go on moving and fading the text that is reused here.
    if (riseTween)
        riseTween->cancel();
    const Stat* stat = statOf(piece);
    const int gain = stat ? piece.*stat->gainField : 0;
    // A gain other than 0 implies that stat is not null, so its icon can be read.
    iconText->setText(
        gain == 0 ? "" : std::string(" #!") + stat->icon + "##!plus##!" + std::to_string(gain) + "##!up#");
    // The width must fit the new text before it is used for centring.
    iconText->validate();
    iconText->place(-iconText->width() / 2, 0);
    iconText->setAlpha(1);
    riseTween = fadeTo(iconText.get(), 0, 2);
    riseTween->animate(&DisplayObject::y, &DisplayObject::setY, -50);
    setScale(0.8);
    scaleTo(this, 1, 0.15, ease::outBack);
}

}  // namespace game::smithy
