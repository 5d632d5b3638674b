/*
 * Moves one picture through tables of key poses. play() chooses a table and sets the clock,
 * advance() moves the clock on, poseAt() mixes the two key poses around that time, and applyPose()
 * turns the result into position, rotation and scale. Walking needs no clock: showHop() calculates
 * its pose from a distance, and advance() leaves the pose alone during Hop and Rest. Facing and
 * figure scale are kept apart from the pose, so a change to either just applies the current pose
 * again.
 */
#include "game/controls/fighters/FighterBody.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <span>

#include "engine/display/Filter.h"
#include "engine/time/Tween.h"

namespace game {

namespace {

using Pose = FighterBody::Pose;
using Motion = FighterBody::Motion;

/// A key frame: the pose at a time in seconds, and the easing that leads to it.
struct KeyPose {
    // The times of a table must begin at 0 and rise strictly: poseAt() searches by them, divides
    // by the gap between two of them and reads the key before the one it finds.
    double time;
    Pose pose;
    Easing easing = ease::linear;
};

// clang-format off
//                      time  forward up lean  wide  tall
constexpr KeyPose REST[]{  {0.00, {}}};
constexpr KeyPose ARRIVE[]{{0.00, {  0, 56,   0, 0.84, 1.22}},
                       {0.10, {  0,  0,   0, 0.90, 1.18}, ease::in},
                       {0.12, {  0,  0,   0, 1.26, 0.70}},
                       {0.20, {  0,  7,   0, 0.94, 1.09}, ease::out},
                       {0.30, {},                         ease::in}};
// Ends in a lean and not upright, because advance() holds the last pose of a leap until another
// motion is played.
constexpr KeyPose LEAP[]{  {0.00, {  0,  0, -10, 0.92, 1.12}},
                       {0.50, {  0,  0,  12, 1.00, 1.00}}};
constexpr KeyPose SETTLE[]{{0.00, {  0,  0,   3, 1.09, 0.88}},
                       {0.08, {},                         ease::out}};
constexpr KeyPose STRIKE[]{{0.00, {}},
                       {0.30, {-14,  0, -15, 1.07, 0.90}, ease::out},  // swings back
                       {0.42, {-17,  0, -18, 1.10, 0.86}},  // waits a moment
                       {0.50, { 36,  5,  15, 1.16, 0.94}, ease::in},  // hits
                       {0.56, { 38,  5,  16, 1.16, 0.94}},
                       {0.80, {},                         ease::inOut}};
constexpr KeyPose SHOOT[]{ {0.00, {}},
                       {0.40, { -7,  0, -13, 1.05, 0.93}, ease::out},
                       {0.50, {  9,  3,   9, 1.06, 1.00}, ease::in},  // shoots
                       {0.60, { -5,  0,  -6, 0.97, 1.03}, ease::out},
                       {0.80, {},                         ease::inOut}};
constexpr KeyPose STRUCK[]{{0.00, {-13,  4, -17, 0.90, 1.07}},  // begins in this pose
                       {0.06, {-15,  4, -18, 0.90, 1.07}},
                       {0.16, { -7,  0,  -6, 1.08, 0.92}, ease::out},
                       {0.30, {},                         ease::outBack}};
constexpr KeyPose THROWN[]{{0.00, {  0,  4, -10, 1.00, 1.00}},
                       {0.06, {  0, 13, -24, 1.12, 0.93}, ease::out},
                       {0.12, {  0,  0, -15, 1.16, 0.82}, ease::in},   // lands
                       {0.18, { -5,  0, -13, 1.14, 0.85}},
                       {0.42, {},                         ease::outBack}};
constexpr KeyPose FALL[]{  {0.00, {-11,  4, -15, 0.92, 1.06}},
                       {0.14, { -3,  0,   5, 1.08, 0.90}, ease::out},  // tries to stand
                       {0.26, {-12, 30,   0, 0.97, 1.04}, ease::out},
                       {0.38, {-20,  0,   0, 1.00, 1.00}, ease::in},   // lies on its back
                       {0.40, {-20,  0,   0, 1.12, 0.80}},
                       {0.48, {-20,  0,   0, 1.00, 1.00}, ease::outBack}};
// clang-format on

constexpr double ROLL_START_TIME = 0.14, ROLL_END_TIME = 0.38;
constexpr double HOP_LENGTH = 48;

std::span<const KeyPose> keysOf(Motion motion) {
    switch (motion) {
        case Motion::Arrive:
            return ARRIVE;
        case Motion::Leap:
            return LEAP;
        case Motion::Settle:
            return SETTLE;
        case Motion::Strike:
            return STRIKE;
        case Motion::Shoot:
            return SHOOT;
        case Motion::Struck:
            return STRUCK;
        case Motion::Thrown:
            return THROWN;
        case Motion::Fall:
            return FALL;
        // Hop has no keys of its own. It begins upright, and showHop() supplies its poses.
        default:
            return REST;
    }
}

// Finds the first key later than `time` and mixes it with the one before. A leap at 0.25 is
// halfway between its keys, so its lean is 1 degree, between -10 and 12. After the last key, the
// last pose stays. The time must not be below 0, because no key comes before the first.
Pose poseAt(std::span<const KeyPose> keys, double time) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &KeyPose::time);
    if (next == keys.end())
        return keys.back().pose;
    const KeyPose& previous = *(next - 1);
    const double share = next->easing((time - previous.time) / (next->time - previous.time));
    const auto mix = [&](double Pose::*part) {
        return std::lerp(previous.pose.*part, next->pose.*part, share);
    };
    return {mix(&Pose::forward), mix(&Pose::up), mix(&Pose::lean), mix(&Pose::wide), mix(&Pose::tall)};
}

}  // namespace

FighterBody::FighterBody(Ref<Image> figure) : figure(add(std::move(figure))) {
    // Even the neutral pose must be applied: it puts both pivot and position at the feet, which
    // cancel each other out and leave the figure in its place.
    applyPose({});
}

void FighterBody::play(Motion motion, double newRate, double startTime) {
    if (motion_ == Motion::Fall)
        return;
    motion_ = motion;
    rate = newRate;
    // With both times equal, hasJustPassed() does not report the start time or the moments skipped
    // before it.
    lastTime = time = startTime;
    // Pause, slope and trail belong to one motion, so callers must set them after play() and not
    // before.
    pauseSecondsLeft = strikeSlope = 0;
    setTrail(false);
    applyPose(poseAt(keysOf(motion), time));
}

// One step is 48 pixels long. At 24 the body is 11 pixels up and leans 14 degrees; at 48 it is
// down again and squashed. The next step leans the other way, to -4 degrees at 72.
void FighterBody::showHop(double distance) {
    // Above 0 the figure steps with one foot, below 0 with the other.
    const double step = std::sin(distance / HOP_LENGTH * std::numbers::pi), high = std::abs(step),
                 low = std::pow(1 - high, 4);
    applyPose({0, 11 * high, 5 + 9 * step, 1 + 0.09 * low - 0.03 * high, 1 - 0.12 * low + 0.05 * high});
}

void FighterBody::advance(double seconds) {
    // This and the overlay come before the return below, so that a flash also ends, and an overlay
    // also follows its figure, while the unit rests or walks.
    if (whiteFramesLeft > 0 && --whiteFramesLeft == 0)
        setFilter(nullptr);
    updateOverlay();
    if (motion_ == Motion::Rest || motion_ == Motion::Hop)
        return;
    // A pause can end within a frame. With 0.02 seconds left in a frame of 0.05, the motion still
    // advances by 0.03 times its rate. The pause itself is not scaled by the rate.
    const double pausedSeconds = std::min(pauseSecondsLeft, seconds);
    pauseSecondsLeft -= pausedSeconds;
    // The same tiny tolerance is in hasJustPassed(). Together they make a moment on the border of
    // two frames count once, and none count during a pause.
    lastTime = time + 1e-9;
    time += (seconds - pausedSeconds) * rate;
    applyPose(poseAt(keysOf(motion_), time));
    const bool keepsLastPose = motion_ == Motion::Fall || motion_ == Motion::Leap;
    // Testing the previous time keeps the motion for one more frame after its end. A caller can
    // thus still see which motion it was when its last moment has just passed.
    if (!keepsLastPose && lastTime > keysOf(motion_).back().time)
        play(Motion::Rest);
}

void FighterBody::flash() {
    static const Ref<Filter> WHITE = ColourFilter::brightness(0.75);
    setFilter(WHITE);
    whiteFramesLeft = 2;
}

void FighterBody::setFacing(int dir) {
    facing = dir;
    updateOverlay();
    applyPose(pose_);
}

void FighterBody::setFigureScale(double scale) {
    figureScale = scale;
    applyPose(pose_);
}

// The side of the copies depends on the current motion, so play() must come first. The copies keep
// the texture that the figure has now.
void FighterBody::setTrail(bool isShown) {
    if (trail)
        std::exchange(trail, nullptr)->dispose();
    if (!isShown)
        return;
    // The copies are behind a unit that attacks, because it moves forwards. They are in front of a unit that
    // is thrown back.
    const double step = motion_ == Motion::Thrown ? 12 * facing : -12 * facing;
    trail = addAt(make<Container>(), 0);
    // The farthest copy is added first and lies at the back. The copies are 36, 24 and 12 pixels
    // away, with an alpha of 0.08, 0.20 and 0.32.
    for (int i = 3; i >= 1; --i) {
        const Ref<Image> ghost =
            trail->add(make<Image>(figure->texture()), figure->x() + step * i, figure->y());
        ghost->setScaleX(facing);
        ghost->setAlpha(0.44 - 0.12 * i);
    }
}

void FighterBody::setColourOverlay(std::optional<Colour> colour) {
    if (colourOverlay)
        std::exchange(colourOverlay, nullptr)->dispose();
    if (!colour)
        return;
    colourOverlay = add(make<Image>(figure->texture()));
    colourOverlay->setTint(*colour);
    colourOverlay->setAlpha(0.8);
    updateOverlay();
}

void FighterBody::updateOverlay() {
    if (!colourOverlay)
        return;
    // The figure can change its texture or position after the overlay is made, so both are copied
    // again in each frame.
    colourOverlay->setTexture(figure->texture());
    colourOverlay->place(figure->x(), figure->y());
    colourOverlay->setScaleX(facing);
}

// The roll runs between the second and fourth keys of FALL, so these times must change together.
// At 0.26 the angle is -90; after 0.38 it stays at -180.
double FighterBody::rollAngle() const {
    return motion_ == Motion::Fall
               ? -180 * std::clamp((time - ROLL_START_TIME) / (ROLL_END_TIME - ROLL_START_TIME), 0.0, 1.0)
               : 0;
}

double FighterBody::figureHeight() const {
    const Texture* texture = figure->texture();
    return texture ? FEET - figure->y() - texture->untrimmedFrame().y : 0;
}

// The body leans around its feet, but rolls around its middle.
void FighterBody::applyPose(const Pose& pose) {
    pose_ = pose;
    // While the body rolls, its pivot moves up to the middle, and place() below moves it up by the
    // same amount in scaled pixels. For a figure 100 pixels high, the pivot is at -13 and the
    // position is 50 scaled pixels above the feet. Without this balance, the figure would jump
    // when the roll begins.
    const double middle = rollAngle() == 0 ? 0 : figureHeight() / 2;
    setPivot(0, FEET - middle);
    // Follow the slope only in the forward part of a strike. While the body swings back, it stays in its row.
    place(pose.forward * facing,
          FEET + strikeSlope * std::max(0.0, pose.forward) - pose.up - middle * pose.tall * figureScale);
    setRotation((pose.lean + rollAngle()) * facing);
    // Facing mirrors only the way and the angle. The scale stays positive, so the body does not
    // mirror its picture here.
    setScaleX(pose.wide * figureScale);
    setScaleY(pose.tall * figureScale);
}

}  // namespace game
