/*
 * Centres a clip on the control's origin, turns it left or right, and moves the control over the
 * board. Once the figure is on the stage, the main clock drives advanceTime(), which advances the
 * clip first and then the current move. move() and fly() prepare the target, the remaining time
 * and the path; continueMove() takes the steps and raises MOVE_COMPLETE.
 */
#include "game/controls/Animation.h"

#include <cmath>
#include <numbers>

#include "game/manager/DataManager.h"
#include "game/records/common/AssetConfig.h"

namespace game {

namespace {

// Holds a weak reference, so that the clock does not keep a figure alive. The lock in advance()
// keeps the figure until its step is over, even if a listener drops it meanwhile.
class ActorMotion : public Animated {
public:
    explicit ActorMotion(Animation* actor) : actor(actor) {}

    void advance(double seconds) override {
        if (const Ref<Animation> animation = actor.lock())
            animation->advanceTime(seconds);
    }
    bool isDone() const override { return !actor || actor->isDisposed(); }

private:
    Weak<Animation> actor;
};

}  // namespace

Animation::Animation(std::string_view resID, KeyFrame defaultFrame, double fps, int dir, double scale)
    : mc_(make<MultiStateMovieClip>(std::move(defaultFrame), fps)), dir_(dir) {
    const auto found = DataManager::battleAssetConfig.find(resID);
    if (found != DataManager::battleAssetConfig.end())
        pictureOffset = found->second;
    setTouchable(false);
    setScale(scale);
    add(mc_.get());
    mc_->on("complete", this, [this] { dispatch("complete"); });
    applyDirection();
    on("resize", this, &Animation::measureHitArea);
    setSize(mc_->actualWidth(), mc_->actualHeight());
    // With `on` instead of `once`, a figure that leaves the stage and returns would join the clock
    // twice and run at double speed.
    once("addedToStage", this, &Animation::joinClock);
}

Animation::~Animation() = default;

void Animation::joinClock() {
    motion = make<ActorMotion>(this);
    Clock::main().add(motion.get());
}

void Animation::setDir(int dir) {
    if (dir_ == dir)
        return;
    dir_ = dir;
    applyDirection();
}

// Turns the picture to the left or right and places it. The offset is divided by the scale, so that it moves
// small and large figures by the same distance on the board.
void Animation::applyDirection() {
    mc_->setScaleX(dir_);
    // A mirrored clip extends to the left of its position. With a width of 100 it is placed at -50
    // facing right and at 50 facing left, and covers -50 to 50 both times.
    const double x = -mc_->actualWidth() / 2 * dir_, y = -mc_->actualHeight() / 2;
    if (pictureOffset)
        mc_->place(std::trunc(x + pictureOffset->offsetX * dir_ / scaleX()),
                   std::trunc(y + pictureOffset->offsetY / scaleY()));
    else
        mc_->place(x, y);
}

void Animation::playFrame(std::string_view name) {
    mc_->playFrame(name);
    const Point textureOffset =
        pictureOffset ? Point{pictureOffset->offsetX, pictureOffset->offsetY} : Point();
    mc_->place((textureOffset.x - mc_->actualWidth() / 2) * dir_, textureOffset.y - mc_->actualHeight() / 2);
}

void Animation::measureHitArea() {
    const Texture* texture = mc_->texture();
    if (!texture)
        return;
    const Rect& frame = texture->untrimmedFrame();
    const Rect& pixels = texture->pageRegion();
    // Mirroring turns a span from 10 to 70 into -70 to -10, so the left edge is -10 - 60.
    const double left = dir_ > 0 ? frame.x : -frame.x - pixels.width;
    hitArea = {mc_->x() + left, mc_->y() + frame.y, pixels.width, pixels.height};
}

DisplayObject* Animation::hitTest(Point localPoint) {
    return isVisible() && isTouchable() && hitArea.contains(localPoint) ? this : nullptr;
}

// Moving -------------------------------------------------------------------------------------------------

void Animation::move(Point to, double speed, bool autoRotate) {
    const Point path = to - currPos();
    const double length = distance(to, currPos());
    target = to;
    timeLeft = length / speed;
    // A move to the current position would divide by zero here. It still ends with MOVE_COMPLETE,
    // at the next step.
    velocity = length > 0 ? path * (speed / length) : Point();
    isWalking_ = true;
    isFlying = false;
    if (autoRotate && length > 0)
        setRotation(std::atan(path.y / path.x) * 180 / std::numbers::pi);
}

void Animation::fly(Point to, double speed, double height) {
    flightStart = currPos();
    const double horizontalDistance = std::trunc(to.x - flightStart.x);
    // A distance of 160 gives 44 * (1 - 80 / 160) = 22. Halfway, the curve yields -22 + 44 = 22.
    const double arcHeight =
        horizontalDistance == 0 ? 0
                                : std::max(0.0, std::trunc(height * (1 - 80 / std::abs(horizontalDistance))));
    arcCurvature = arcHeight > 0 ? -4 * arcHeight / (horizontalDistance * horizontalDistance) : 0;
    arcSlope = arcHeight > 0 ? 4 * arcHeight / horizontalDistance : 0;
    // move() clears isFlying, so the flag must be set after this call.
    move(to, arcHeight > 0 ? speed : SPEED);
    isFlying = arcHeight > 0;
}

void Animation::advanceTime(double seconds) {
    mc_->advance(seconds);
    // A listener of "complete" may have disposed the figure while the clip advanced.
    if (isWalking_ && !isDisposed())
        continueMove(seconds);
}

void Animation::continueMove(double seconds) {
    timeLeft -= seconds;
    if (timeLeft > 0) {
        place(x() + velocity.x * seconds, y() + velocity.y * seconds);
        const double flownDistance = std::trunc(x() - flightStart.x);
        if (isFlying)
            setY(flightStart.y -
                 std::trunc(arcCurvature * flownDistance * flownDistance + arcSlope * flownDistance));
        return;
    }
    // The flags are cleared before the event, so that a listener can start the next move at once.
    isWalking_ = isFlying = false;
    place(target.x, target.y);
    dispatch(MOVE_COMPLETE);
}

void Animation::onDispose() {
    motion = nullptr;
    data_ = {};
    pictureOffset = nullptr;
    Control::onDispose();
}

}  // namespace game
