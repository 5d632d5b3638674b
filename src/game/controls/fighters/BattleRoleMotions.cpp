// The motions of a unit, and the dust and light that go with them.
#include <cmath>

#include "engine/time/Tween.h"
#include "game/controls/fighters/BattleRoleAnimation.h"
#include "game/controls/fighters/Motes.h"

namespace game {

using Motion = FighterBody::Motion;

namespace {

constexpr double DASH_FACTOR = 5;
constexpr int DASH_SHADOWS = 5;
/// The time at which a thrown body lands, in the key frames of FighterBody.
constexpr double LANDING = 0.12;
/// The time at which an attack hits, in the key frames of FighterBody, and how long a dart flies before that.
constexpr double CONTACT = 0.5, DART_FLIGHT = 0.13;
/// How long the figures pause when a hit lands. The key frames of FighterBody already contain the normal
/// pause.
constexpr double PAUSE = 0.06, CRITICAL_PAUSE = 0.09;

}  // namespace

void BattleRoleAnimation::setSurroundings(Motes* groundMotes, Motes* airMotes) {
    ground = groundMotes;
    air = airMotes;
}

void BattleRoleAnimation::setDir(int dir) {
    Animation::setDir(dir);
    ownBody->setFacing(dir);
}

void BattleRoleAnimation::arrive() {
    ownBody->play(Motion::Arrive, rate);
    followBody();
}

// Moving between cells --------------------------------------------------------------------------------------

void BattleRoleAnimation::setOut(Motion motion) {
    hideShadow();
    playFrame(AnimationStatus::WALK);
    ownBody->play(motion, rate);
    isTravelling = true;
    setOutFrom = currPos();
    puffs = 0;
}

void BattleRoleAnimation::walk(Point target, double speed) {
    setOut(Motion::Hop);
    move(target, speed);
}

void BattleRoleAnimation::leap(Point target, double speed) {
    setOut(Motion::Leap);
    fly(target, speed);
    leaveDust(1e9);
}

void BattleRoleAnimation::shadowMove(Point target, double speed) {
    setOut(Motion::Rest);
    stop();
    showShadow();
    move(target, DASH_FACTOR * speed);
}

void BattleRoleAnimation::throwBack(Point target, double speed) {
    move(target, speed);
    setOutFrom = currPos();
    puffs = 0;
    // Play the motion at a speed at which the body lands when the unit arrives, whatever the distance.
    ownBody->play(Motion::Thrown, LANDING / std::max(0.01, secondsToArrive()));
    ownBody->setTrail(true);
    if (air)
        air->star(currPos() + Point{30.0 * dir(), -4}, 0.5);
}

void BattleRoleAnimation::onArrived() {
    if (ownBody->motion() == Motion::Thrown)
        ownBody->play(Motion::Thrown, rate, LANDING);
    if (!std::exchange(isTravelling, false))
        return;
    hideShadow();
    if (ownBody->motion() != Motion::Thrown)
        ownBody->play(Motion::Settle, rate);
    if (ground)
        ground->dust(feet() - Point{34.0 * dir(), 0}, 2, 7, 0.75, -30.0 * dir());
    standAgain();
}

void BattleRoleAnimation::showShadow() {
    if (!dashShadows) {
        dashShadows = add(make<Container>());
        for (int i = 1; i <= DASH_SHADOWS; ++i)
            dashShadows->add(make<Image>(mc()->texture()))->setAlpha(1 - 0.19 * i);
    }
    double behind = 0;
    for (const Ref<DisplayObject>& image : dashShadows->children()) {
        behind += 20;
        image->place(mc()->x() - behind * dir(), mc()->y());
        image->setScaleX(dir());
    }
    dashShadows->setVisible(true);
}

void BattleRoleAnimation::hideShadow() {
    if (!dashShadows || !dashShadows->isVisible())
        return;
    dashShadows->setVisible(false);
    if (filterMap.empty() || filterMap.back()->filter != "gray")
        play();
}

// Attacks and hits ------------------------------------------------------------------------------------------

void BattleRoleAnimation::attack(bool isNear) {
    isAttacking = true;
    aim.reset();
    playFrame(AnimationStatus::ATTACK);
    ownBody->play(isNear ? Motion::Strike : Motion::Shoot, rate);
}

void BattleRoleAnimation::aimAt(Point target) {
    aim = target;
    if (ownBody->motion() == Motion::Shoot)
        ownBody->play(Motion::Shoot, rate * CONTACT / (CONTACT - DART_FLIGHT));
    else
        ownBody->setSlope(std::clamp((target.y - y()) / 70, -2.0, 2.0));
}

void BattleRoleAnimation::turnRound() {
    if (!std::exchange(isInvert, true))
        setDir(-dir());
}

void BattleRoleAnimation::giveUpAttack() {
    if (std::exchange(isAttacking, false))
        standAgain();
}

void BattleRoleAnimation::onClipComplete() {
    giveUpAttack();
}

void BattleRoleAnimation::standAgain() {
    if (std::exchange(isInvert, false))
        setDir(-dir());
    playFrame(AnimationStatus::STAND);
}

// Moves the pivot and not the position, because the unit may begin to walk at the same time.
void BattleRoleAnimation::shake() {
    if (tweenShake)
        tweenShake->dispose();
    tweenShake = tween(this, 0.1, ease::inOut)
                     ->animate([] { return 0.0; }, [this](double x) { setPivot(x, 0); }, 5.0 * dir())
                     ->setRepeat(2)
                     ->setReverse();
}

void BattleRoleAnimation::recoil(bool isCritical) {
    if (ownBody->motion() != Motion::Thrown)
        ownBody->play(Motion::Struck, rate);
    ownBody->flash();
    holdStill(isCritical);
    if (ground)
        ground->groundLight(feet() + Point{20.0 * dir(), -14});
    if (ground && isCritical)
        ground->ring(feet(), 1.3);
    if (air && isCritical)
        air->stones(feet() - Point{0, 12}, -dir());
    if (air)
        air->sparks(currPos() + Point{24.0 * dir(), -4}, -dir(), isCritical ? 22 : 12,
                    isCritical ? 760 : 560);
}

void BattleRoleAnimation::holdStill(bool isCritical) {
    stillFor = (isCritical ? CRITICAL_PAUSE : PAUSE) / rate;
    ownBody->hold(stillFor - PAUSE / rate);
}

void BattleRoleAnimation::fall() {
    ownBody->play(Motion::Fall, rate);
}

// Every frame -----------------------------------------------------------------------------------------------

void BattleRoleAnimation::advanceTime(double seconds) {
    ownBody->advance(seconds);
    accompany();
    const double still = std::min(stillFor, seconds);
    stillFor -= still;
    Animation::advanceTime(isWalking() ? seconds : seconds - still);
    if (isDisposed())
        return;
    if (ownBody->motion() == Motion::Hop) {
        ownBody->hop(distance(setOutFrom, currPos()));
        leaveDust(48);
    } else if (isWalking() && ownBody->motion() != Motion::Leap) {
        leaveDust(24);
    }
    followBody();
}

// The shadow stays on the ground. It becomes smaller and paler as the body rises.
void BattleRoleAnimation::followBody() {
    if (!imgShadow)
        return;
    const double flight = ownBody->motion() == Motion::Leap ? std::max(0.0, setOutFrom.y - y()) : 0;
    const double up = ownBody->pose().up + flight;
    imgShadow->place(ownBody->pose().forward * dir(), 21 + flight);
    imgShadow->setScaleX(1 - up / 260);
    imgShadow->setAlpha(1 - up / 150);
}

void BattleRoleAnimation::leaveDust(double everyPixels) {
    if (!ground || distance(setOutFrom, currPos()) < puffs * everyPixels)
        return;
    ++puffs;
    ground->dust(feet() - Point{34.0 * dir(), 0}, 2, 6, 0.7, -24.0 * dir());
}

void BattleRoleAnimation::accompany() {
    if (!ground || !air)
        return;
    const auto at = [&](Motion motion, double moment) {
        return ownBody->motion() == motion && ownBody->hasJustPassed(moment);
    };
    if (at(Motion::Arrive, 0.1)) {
        ground->ring(feet(), 1.15);
        ground->groundLight(feet());
        ground->sparks(feet() - Point{0, 24}, 0, 14, 560);
        for (const int side : {-1, 1})
            air->dust(feet() + Point{38.0 * side, 2}, 3, 10, 0.8, 110.0 * side);
    }
    if (at(Motion::Struck, 0.12) || at(Motion::Thrown, 0.14))
        ground->dust(feet() - Point{38.0 * dir(), 0}, 3, 10, 0.85, -60.0 * dir());
    if (at(Motion::Fall, 0.38))
        air->dust(feet() + Point{-20.0 * dir(), 4}, 7, 38, 0.95);
    accompanyAttack();
}

void BattleRoleAnimation::accompanyAttack() {
    const Point ahead = currPos() + Point{44.0 * dir(), -6};
    if (ownBody->motion() == Motion::Shoot) {
        if (ownBody->hasJustPassed(0.2))
            air->gather(ahead, (aim ? 0.22 : 0.3) / rate);
        if (ownBody->hasJustPassed(CONTACT)) {
            air->star(ahead, 0.42);
            if (aim)
                air->dart(ahead, *aim, DART_FLIGHT / rate);
        }
    } else if (ownBody->motion() == Motion::Strike) {
        const Point blade = ahead + Point{14.0 * dir(), (aim ? (aim->y - y()) * 0.8 : 0) - 6};
        // The higher the quality of the unit, the wider its stroke.
        const double reach = 1 + 0.17 * std::clamp(quality - 3, 0, 3);
        if (ownBody->hasJustPassed(0.45)) {
            ownBody->setTrail(true);
            air->smear(blade, dir(), reach, 0.05 / rate);
            ground->dust(feet() - Point{30.0 * dir(), 0}, 3, 9, 0.6, -90.0 * dir());
        }
        if (ownBody->hasJustPassed(CONTACT))
            air->slash(blade, dir(), reach);
        if (ownBody->hasJustPassed(0.55))
            ownBody->setTrail(false);
    }
}

}  // namespace game
