/*
 * Builds life numbers from digit pictures and lets them jump, drift and fade. fromPool() reuses an
 * idle number or makes one, reset() gives it its pictures and speed, and show() starts advance()
 * in every frame. When its time is over, advance() hands the number back to the pool, so nobody
 * has to dispose it. reset() must run before each show(), because show() changes the speed that
 * reset() has set.
 */
#include "game/modules/battle/board/BattleDamageNumber.h"

#include "engine/display/Stage.h"
#include "engine/time/Tween.h"
#include "game/controls/fighters/EveryFrame.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/modules/battle/BattleModel.h"

namespace game::battle {

namespace {

// The motion of a number, in pixels and seconds.
constexpr double X_VELOCITY = 100, Y_VELOCITY = 300, GRAVITY = 600, MOVE_SECONDS = 1;
/// The width by which each digit overlaps the previous one, in pixels.
constexpr double DIGIT_OVERLAP = 3;

std::vector<Ref<BattleDamageNumber>>& pool() {
    static std::vector<Ref<BattleDamageNumber>> idleNumbers;
    return idleNumbers;
}

// Returns the scale of a number, by the seconds since its start. The number begins small, so that it doesn't
// cover the flash of the hit.
double scaleAt(double seconds) {
    // The scale grows from 0.7 to 1.3 in 0.06 seconds, falls back to 1 at 0.14 seconds and stays
    // there.
    return seconds < 0.06 ? 0.7 + 0.6 * ease::out(seconds / 0.06)
                          : std::max(1.0, 1.3 - 0.3 * (seconds - 0.06) / 0.08);
}

}  // namespace

Ref<BattleDamageNumber> BattleDamageNumber::fromPool(int num, std::string_view color, bool isCrit) {
    if (pool().empty())
        pool().push_back(make<BattleDamageNumber>());
    const Ref<BattleDamageNumber> number = std::move(pool().back());
    pool().pop_back();
    number->reset(num, color, isCrit);
    return number;
}

void BattleDamageNumber::toPool(Ref<BattleDamageNumber> number) {
    if (number->motion)
        std::exchange(number->motion, nullptr)->dispose();
    number->disposeChildren();
    number->removeFromParent();
    pool().push_back(std::move(number));
}

void BattleDamageNumber::reset(int num, std::string_view color, bool isCrit) {
    disposeChildren();
    const std::string colourPrefix(num > 0 ? "gre" : num < 0 || color.empty() ? "red" : color);
    double right = 0;
    const auto append = [&](const std::string& name, double x) {
        const Ref<Image> image = add(make<Image>(optionalTexture("battle", name)), x, 0);
        image->setName(name);
        right = image->bounds().right();
    };
    if (num != 0)
        append(num > 0 ? "add" : "sub", 0);
    // The number is widened before `abs`, because the lowest int has no positive counterpart of
    // the same type.
    for (const char digit : std::to_string(std::abs(std::int64_t{num})))
        append(colourPrefix + digit, right - DIGIT_OVERLAP);

    // Measured before the star is added, so that the star is centred on the digits and doesn't
    // move the pivot.
    const Point middle = contentBounds().centre();
    setPivot(middle.x, middle.y);
    if (isCrit) {
        const Ref<Image> star = addAt(make<Image>(optionalTexture("battle", "baoji")), 0);
        star->place(middle.x - star->width() / 2, middle.y - star->height() / 2);
    }
    xVelocity = colourPrefix == "gre" ? 0 : X_VELOCITY;
    fullScale = isCrit ? 1.25 : 1;
}

void BattleDamageNumber::show(Container& parent, Point pos, int dir) {
    start = pos;
    elapsed = 0;
    xVelocity *= -dir;
    setAlpha(1);
    parent.add(this);
    updatePose();
    motion = everyFrame(this, &BattleDamageNumber::advance);
}

void BattleDamageNumber::advance(double seconds) {
    // Time runs at the battle speed: at a rate of 2, the whole motion takes half a second.
    elapsed += seconds * BattleModel::playRate;
    if (elapsed > MOVE_SECONDS)
        return toPool(this);
    if (elapsed > MOVE_SECONDS / 2)
        setAlpha(alpha() - seconds);
    updatePose();
}

void BattleDamageNumber::updatePose() {
    setScale(fullScale * scaleAt(elapsed));
    // The number is highest after 300 / 600 = 0.5 seconds, 150 - 75 = 75 pixels above its start.
    // After 1 second it is back at the starting height.
    Point pos{start.x + xVelocity * elapsed,
              start.y - Y_VELOCITY * elapsed + GRAVITY * elapsed * elapsed / 2};
    // Near the edge of the screen, the number stops before any part of it disappears.
    if (stage()) {
        // The bounds are in the parent's coordinates, like `pos`. Only the left, right and top
        // edges limit the number.
        const Rect screen = stage()->boundsIn(*parent());
        const double halfWidth = width() / 2, halfHeight = height() / 2;
        pos.x = std::clamp(pos.x, screen.x + halfWidth, screen.right() - halfWidth);
        pos.y = std::max(pos.y, screen.y + halfHeight);
    }
    place(pos.x, pos.y);
}

}  // namespace game::battle
