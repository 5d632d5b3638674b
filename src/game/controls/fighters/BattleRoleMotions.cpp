// The motions of a unit, and the dust and light that go with them.
#include <cmath>

#include "engine/time/Tween.h"
#include "game/controls/fighters/BattleRoleAnimation.h"
#include "game/controls/fighters/ParticleLayer.h"

namespace game {

using Motion = FighterBody::Motion;

namespace {

constexpr double DASH_SPEED_FACTOR = 5;
// Each copy is paler by 0.19, from an alpha of 0.81 for the nearest to 0.05 for the fifth. A sixth
// would get a negative alpha.
constexpr int DASH_COPY_COUNT = 5;
/// The time at which a thrown body lands, in the key frames of FighterBody.
constexpr double LANDING_TIME = 0.12;
/// The time at which an attack hits, in the key frames of FighterBody.
constexpr double HIT_TIME = 0.5;
/// How long a dart flies before it hits.
constexpr double DART_SECONDS = 0.13;
/// How long the figures pause when a hit lands. The key frames of FighterBody already contain the normal
/// pause.
constexpr double HIT_PAUSE_SECONDS = 0.06, CRITICAL_PAUSE_SECONDS = 0.09;

}  // namespace

void BattleRoleAnimation::setEffectLayers(ParticleLayer* groundParticles, ParticleLayer* airParticles) {
    groundLayer = groundParticles;
    airLayer = airParticles;
}

void BattleRoleAnimation::setDir(int dir) {
    Animation::setDir(dir);
    // The body keeps a facing of its own, which must always match the direction of the unit.
    body_->setFacing(dir);
}

void BattleRoleAnimation::arrive() {
    body_->play(Motion::Arrive, rate);
    // Fit the shadow to the first pose at once, without waiting for the next advanceTime().
    updateShadow();
}

// Moving between cells --------------------------------------------------------------------------------------

void BattleRoleAnimation::startMove(Motion motion) {
    // Ends an earlier dash that may still be under way, and lets its clip play again. Call
    // startMove() before the actual move, because it records the starting point for the dust, the
    // hop and the height of a leap.
    hideShadow();
    playFrame(AnimationStatus::WALK);
    body_->play(motion, rate);
    isTravelling = true;
    moveStart = currPos();
    dustCount = 0;
}

void BattleRoleAnimation::walk(Point target, double speed) {
    startMove(Motion::Hop);
    move(target, speed);
}

void BattleRoleAnimation::leap(Point target, double speed) {
    startMove(Motion::Leap);
    fly(target, speed);
    // `dustCount` is 0 here, so the required distance is 0 too, and one puff appears at the
    // take-off. advanceTime() adds none during a leap.
    leaveDust(1e9);
}

void BattleRoleAnimation::shadowMove(Point target, double speed) {
    startMove(Motion::Rest);
    stop();
    // Show the copies after startMove(), which hides them. The clip stands still until
    // hideShadow() plays it again.
    showShadow();
    move(target, DASH_SPEED_FACTOR * speed);
}

void BattleRoleAnimation::throwBack(Point target, double speed) {
    // Start the move first, because secondsToArrive() depends on it. A flight of 0.24 seconds
    // gives a playing speed of 0.12 / 0.24 = 0.5. The lower limit of 0.01 seconds prevents a
    // division by zero and caps the speed at 12.
    move(target, speed);
    moveStart = currPos();
    dustCount = 0;
    // Play the motion at a speed at which the body lands when the unit arrives, whatever the distance.
    body_->play(Motion::Thrown, LANDING_TIME / std::max(0.01, secondsToArrive()));
    body_->setTrail(true);
    if (airLayer)
        airLayer->addStar(currPos() + Point{30.0 * dir(), -4}, 0.5);
}

void BattleRoleAnimation::onArrived() {
    // The flight was played at a speed that suited its distance. From the landing on, the motion
    // continues at the speed of the battle.
    if (body_->motion() == Motion::Thrown)
        body_->play(Motion::Thrown, rate, LANDING_TIME);
    // throwBack() doesn't set this flag, so a plain throw ends here. A unit that was thrown in the
    // middle of its own move goes on, and the next check keeps its Thrown motion.
    if (!std::exchange(isTravelling, false))
        return;
    hideShadow();
    if (body_->motion() != Motion::Thrown)
        body_->play(Motion::Settle, rate);
    // Leave the dust before returnToStand(), which can turn the unit round and so change dir().
    if (groundLayer)
        groundLayer->addDust(feet() - Point{34.0 * dir(), 0}, 2, 7, 0.75, -30.0 * dir());
    returnToStand();
}

void BattleRoleAnimation::showShadow() {
    // The copies are made at the first dash and kept. Later dashes only place them again, 20 to
    // 100 pixels behind the figure.
    if (!dashCopies) {
        dashCopies = add(make<Container>());
        for (int i = 1; i <= DASH_COPY_COUNT; ++i)
            dashCopies->add(make<Image>(mc()->texture()))->setAlpha(1 - 0.19 * i);
    }
    double offsetBehind = 0;
    for (const Ref<DisplayObject>& image : dashCopies->children()) {
        offsetBehind += 20;
        image->place(mc()->x() - offsetBehind * dir(), mc()->y());
        image->setScaleX(dir());
    }
    dashCopies->setVisible(true);
}

void BattleRoleAnimation::hideShadow() {
    if (!dashCopies || !dashCopies->isVisible())
        return;
    dashCopies->setVisible(false);
    // A gray unit must stay frozen, so its clip isn't started again.
    if (tintingBuffs.empty() || tintingBuffs.back()->filter != "gray")
        play();
}

// Attacks and hits ------------------------------------------------------------------------------------------

void BattleRoleAnimation::attack(bool isNear) {
    isAttacking = true;
    // Forget the previous target, so that it can't steer this attack. For the same reason aimAt()
    // has to come after attack().
    aimPoint.reset();
    playFrame(AnimationStatus::ATTACK);
    body_->play(isNear ? Motion::Strike : Motion::Shoot, rate);
}

void BattleRoleAnimation::aimAt(Point target) {
    aimPoint = target;
    // A target 35 pixels lower gives a slope of 0.5. From 140 pixels on, the slope stays at 2.
    if (body_->motion() != Motion::Shoot)
        return body_->setStrikeSlope(std::clamp((target.y - y()) / 70, -2.0, 2.0));
    // The dart must leave earlier, so that it hits in time. One picture takes as long as its flight.
    mc()->setFrame(1);
    // The factor is 0.5 / 0.37, about 1.35. At normal speed the dart leaves after 0.37 seconds and
    // flies for 0.13, so it hits at 0.5 seconds, when an unaimed shot reaches its hit time.
    body_->play(Motion::Shoot, rate * HIT_TIME / (HIT_TIME - DART_SECONDS));
}

void BattleRoleAnimation::faceBackwards() {
    // A second call must not turn the unit forwards again. returnToStand() clears the flag and
    // turns it back.
    if (!std::exchange(isInvert, true))
        setDir(-dir());
}

void BattleRoleAnimation::endAttack() {
    // The flag makes sure that an attack ends only once, whether endAttack() or the end of the
    // clip comes first.
    if (std::exchange(isAttacking, false))
        returnToStand();
}

void BattleRoleAnimation::onClipComplete() {
    endAttack();
}

void BattleRoleAnimation::returnToStand() {
    if (std::exchange(isInvert, false))
        setDir(-dir());
    playFrame(AnimationStatus::STAND);
}

// Moves the pivot and not the position, because the unit can begin to walk at the same time.
void BattleRoleAnimation::shake() {
    // Two tweens would both set the pivot, so the old one has to go first.
    if (shakeTween)
        shakeTween->dispose();
    shakeTween = tween(this, 0.1, ease::inOut)
                     ->animate([] { return 0.0; }, [this](double x) { setPivot(x, 0); }, 5.0 * dir())
                     ->setRepeat(2)
                     ->setReverse();
}

void BattleRoleAnimation::showHit(bool isCritical) {
    // A unit that is being thrown keeps that motion, because onArrived() needs it for the landing.
    if (body_->motion() != Motion::Thrown)
        body_->play(Motion::Struck, rate);
    body_->flash();
    pauseForHit(isCritical);
    if (groundLayer)
        groundLayer->addGroundLight(feet() + Point{20.0 * dir(), -14});
    if (groundLayer && isCritical)
        groundLayer->addRing(feet(), 1.3);
    if (airLayer && isCritical)
        airLayer->addStones(feet() - Point{0, 12}, -dir());
    if (airLayer)
        airLayer->addSparks(currPos() + Point{24.0 * dir(), -4}, -dir(), isCritical ? 22 : 12,
                            isCritical ? 760 : 560);
}

void BattleRoleAnimation::pauseForHit(bool isCritical) {
    // At rate 1 a normal hit stops the clip for 0.06 seconds and adds nothing to the body's own
    // pause. A critical hit stops the clip for 0.09 seconds and the body for an extra 0.03. At
    // rate 2 these times are halved.
    pauseSecondsLeft = (isCritical ? CRITICAL_PAUSE_SECONDS : HIT_PAUSE_SECONDS) / rate;
    body_->pause(pauseSecondsLeft - HIT_PAUSE_SECONDS / rate);
}

void BattleRoleAnimation::fall() {
    // A unit can die while it attacks.
    playFrame(AnimationStatus::STAND);
    body_->play(Motion::Fall, rate);
}

// Every frame -----------------------------------------------------------------------------------------------

void BattleRoleAnimation::advanceTime(double seconds) {
    // The body gets the full time, since it handles its own pause. The effects follow directly,
    // because they ask which moments this step has just passed.
    body_->advance(seconds);
    addMotionEffects();
    // A pause can end within a frame. With 0.01 seconds left and a frame of 0.05, the clip still
    // advances by 0.04.
    const double pausedSeconds = std::min(pauseSecondsLeft, seconds);
    pauseSecondsLeft -= pausedSeconds;
    // A walking unit gets the full time, so that a hit doesn't delay its arrival.
    Animation::advanceTime(isWalking() ? seconds : seconds - pausedSeconds);
    if (isDisposed())
        return;
    if (body_->motion() == Motion::Hop) {
        // The hop follows the distance covered and not the time, so it fits any speed.
        body_->showHop(distance(moveStart, currPos()));
        leaveDust(48);
    } else if (isWalking() && body_->motion() != Motion::Leap) {
        leaveDust(24);
    }
    updateShadow();
}

// The shadow stays on the ground. The higher the body is, the smaller and paler is its shadow.
void BattleRoleAnimation::updateShadow() {
    if (!imgShadow)
        return;
    // A leap changes the position of the unit itself. If it started at y = 300 and is now at 260,
    // the shadow is drawn 40 pixels lower within the unit and so stays on the ground.
    const double flightHeight = body_->motion() == Motion::Leap ? std::max(0.0, moveStart.y - y()) : 0;
    const double height = body_->pose().up + flightHeight;
    imgShadow->place(body_->pose().forward * dir(), feetY() - 16 + flightHeight);
    // At a height of 52 the shadow has 0.8 of its width and an alpha of about 0.65.
    imgShadow->setScaleX(1 - height / 260);
    imgShadow->setAlpha(1 - height / 150);
}

void BattleRoleAnimation::leaveDust(double pixelsBetweenPuffs) {
    // Puffs are due at 0, 1, 2 and more times the spacing, for example at 0, 48 and 96 pixels.
    // Each call leaves one at most.
    if (!groundLayer || distance(moveStart, currPos()) < dustCount * pixelsBetweenPuffs)
        return;
    ++dustCount;
    groundLayer->addDust(feet() - Point{34.0 * dir(), 0}, 2, 6, 0.7, -24.0 * dir());
}

void BattleRoleAnimation::addMotionEffects() {
    // addAttackEffects() uses both layers without a test of its own and relies on this one.
    if (!groundLayer || !airLayer)
        return;
    const auto hasPassed = [&](Motion motion, double moment) {
        return body_->motion() == motion && body_->hasJustPassed(moment);
    };
    if (hasPassed(Motion::Arrive, 0.1)) {
        groundLayer->addRing(feet(), 1.15);
        groundLayer->addGroundLight(feet());
        groundLayer->addSparks(feet() - Point{0, 24}, 0, 14, 560);
        for (const int side : {-1, 1})
            airLayer->addDust(feet() + Point{38.0 * side, 2}, 3, 10, 0.8, 110.0 * side);
    }
    if (hasPassed(Motion::Struck, 0.12) || hasPassed(Motion::Thrown, 0.14))
        groundLayer->addDust(feet() - Point{38.0 * dir(), 0}, 3, 10, 0.85, -60.0 * dir());
    if (hasPassed(Motion::Fall, 0.38))
        airLayer->addDust(feet() + Point{-20.0 * dir(), 4}, 7, 38, 0.95);
    addAttackEffects();
}

void BattleRoleAnimation::addAttackEffects() {
    const Point ahead = currPos() + Point{44.0 * dir(), -6};
    // The unit's `res` decides whether its strikes and darts appear on the ground layer or on the
    // air layer.
    const auto strikeLayer = [this] {
        return ParticleLayer::breaksGround(res) ? groundLayer.get() : airLayer.get();
    };
    if (body_->motion() == Motion::Shoot) {
        // The light gathers until the shot at 0.5, which is 0.3 seconds away. An aimed shot plays
        // about 1.35 times as fast, which leaves 0.22.
        if (body_->hasJustPassed(0.2))
            airLayer->addGatheringLight(ahead, (aimPoint ? 0.22 : 0.3) / rate);
        if (body_->hasJustPassed(HIT_TIME)) {
            airLayer->addStar(ahead, 0.42);
            if (aimPoint)
                strikeLayer()->addDart(res, ahead, *aimPoint, DART_SECONDS / rate);
        }
    } else if (body_->motion() == Motion::Strike) {
        // The stroke follows a target in another row for 0.8 of the height difference: 50 pixels
        // lower moves it down by 40. Below, `reach` is 1 up to quality 3, then 1.17, 1.34, and
        // 1.51 from quality 6 on.
        const Point blade = ahead + Point{14.0 * dir(), (aimPoint ? (aimPoint->y - y()) * 0.8 : 0) - 6};
        // The higher the quality of the unit, the wider its stroke.
        const double reach = 1 + 0.17 * std::clamp(quality - 3, 0, 3);
        // The start of the stroke lasts 0.05 seconds at normal speed, so it ends just as the hit
        // at 0.5 begins. The trail covers the time from 0.45 to 0.55.
        if (body_->hasJustPassed(0.45)) {
            body_->setTrail(true);
            strikeLayer()->addStrikeStart(res, blade, dir(), reach, 0.05 / rate);
            groundLayer->addDust(feet() - Point{30.0 * dir(), 0}, 3, 9, 0.6, -90.0 * dir());
        }
        if (body_->hasJustPassed(HIT_TIME))
            strikeLayer()->addStrike(res, blade, dir(), reach);
        if (body_->hasJustPassed(0.55))
            body_->setTrail(false);
    }
}

}  // namespace game
