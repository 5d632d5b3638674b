#include "game/controls/Animation.h"

#include <cmath>
#include <numbers>

#include "game/manager/DataManager.h"
#include "game/records/common/AssetConfig.h"

namespace game {

namespace {

class ActorMotion : public Animated {
public:
    explicit ActorMotion(Animation* actor) : actor(actor) {}

    void advance(double seconds) override {
        if (const Ref<Animation> held = actor.lock())
            held->advanceTime(seconds);
    }
    bool isDone() const override { return !actor || actor->isDisposed(); }

private:
    Weak<Animation> actor;
};

}  // namespace

Animation::Animation(std::string_view resID, KeyFrame defaultFrame, double fps, int dir, double scale)
    : clip(make<MultiStateMovieClip>(std::move(defaultFrame), fps)), facing(dir) {
    const auto found = DataManager::battleAssetConfig.find(resID);
    if (found != DataManager::battleAssetConfig.end())
        offset = found->second;
    setTouchable(false);
    setScale(scale);
    add(clip.get());
    clip->on("complete", this, [this] { dispatch("complete"); });
    face();
    on("resize", this, &Animation::measureHitArea);
    setSize(clip->actualWidth(), clip->actualHeight());
    once("addedToStage", this, &Animation::joinClock);
}

Animation::~Animation() = default;

void Animation::joinClock() {
    motion = make<ActorMotion>(this);
    Clock::main().add(motion.get());
}

void Animation::setDir(int dir) {
    if (facing == dir)
        return;
    facing = dir;
    face();
}

// The offsets are pixels of the board. Divide them by the scale, so that they are the same for small and
// large figures.
void Animation::face() {
    clip->setScaleX(facing);
    const double x = -clip->actualWidth() / 2 * facing, y = -clip->actualHeight() / 2;
    if (offset)
        clip->place(std::trunc(x + offset->offsetX * facing / scaleX()),
                    std::trunc(y + offset->offsetY / scaleY()));
    else
        clip->place(x, y);
}

void Animation::playFrame(std::string_view name) {
    clip->playFrame(name);
    const Point moved = offset ? Point{offset->offsetX, offset->offsetY} : Point();
    clip->place((moved.x - clip->actualWidth() / 2) * facing, moved.y - clip->actualHeight() / 2);
}

void Animation::measureHitArea() {
    const Texture* texture = clip->texture();
    if (!texture)
        return;
    const Rect& frame = texture->untrimmed();
    const Rect& pixels = texture->pageRegion();
    const double left = facing > 0 ? frame.x : -frame.x - pixels.width;
    hitArea = {clip->x() + left, clip->y() + frame.y, pixels.width, pixels.height};
}

DisplayObject* Animation::hitTest(Point own) {
    return isVisible() && isTouchable() && hitArea.contains(own) ? this : nullptr;
}

// Moving -------------------------------------------------------------------------------------------------

void Animation::move(Point to, double speed, bool autoRotate) {
    const Point way = to - currPos();
    const double length = distance(to, currPos());
    target = to;
    timeLeft = length / speed;
    velocity = length > 0 ? way * (speed / length) : Point();
    walking = true;
    flying = false;
    if (autoRotate && length > 0)
        setRotation(std::atan(way.y / way.x) * 180 / std::numbers::pi);
}

void Animation::fly(Point to, double speed, double height) {
    start = currPos();
    const double way = std::trunc(to.x - start.x);
    const double top = way == 0 ? 0 : std::max(0.0, std::trunc(height * (1 - 80 / std::abs(way))));
    bend = top > 0 ? -4 * top / (way * way) : 0;
    rise = top > 0 ? 4 * top / way : 0;
    move(to, top > 0 ? speed : SPEED);
    flying = top > 0;
}

void Animation::advanceTime(double seconds) {
    clip->advance(seconds);
    if (walking && !isDisposed())
        walk(seconds);
}

void Animation::walk(double seconds) {
    timeLeft -= seconds;
    if (timeLeft > 0) {
        place(x() + velocity.x * seconds, y() + velocity.y * seconds);
        const double way = std::trunc(x() - start.x);
        if (flying)
            setY(start.y - std::trunc(bend * way * way + rise * way));
        return;
    }
    walking = flying = false;
    place(target.x, target.y);
    dispatch(MOVE_COMPLETE);
}

void Animation::onDispose() {
    motion = nullptr;
    ownData = {};
    offset = nullptr;
    Control::onDispose();
}

}  // namespace game
