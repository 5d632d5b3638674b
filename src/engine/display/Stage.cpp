#include "engine/display/Stage.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/time/Clock.h"

namespace engine {

namespace {

// The layout is repeated at most this many times before one frame. Without this limit, two controls that
// always change each other's size would keep the program in validateAll() forever.
constexpr int MAX_VALIDATION_ROUNDS = 50;

// A second click belongs to a double click if it comes within this time after the first, and within this
// distance in stage units.
constexpr double MAX_DOUBLE_CLICK_SECONDS = 0.4;
constexpr double MAX_DOUBLE_CLICK_DISTANCE = 40;
// For this long after a tap, the stage checks whether another object has come to the position of the tap.
constexpr double TAP_WATCH_SECONDS = 10;

Stage* currentStage = nullptr;

bool isPending(const Ref<DelayedCall>& call) {
    return call && !call->isDone();
}

bool isWithin(const DisplayObject* object, const DisplayObject* ancestor) {
    while (object && object != ancestor)
        object = object->parent();
    return object;
}

int depthOf(const DisplayObject& object) {
    int depth = 0;
    for (const DisplayObject* ancestor = object.parent(); ancestor; ancestor = ancestor->parent())
        ++depth;
    return depth;
}

}  // namespace

Touch::Touch(int id, DisplayObject* target, Point position)
    : id_(id), target_(target), position_(position), start_(position) {
}

Touch& Touch::of(const Event& event) {
    return *event.data.as<Touch>();
}

bool Touch::isOver(const DisplayObject& object) const {
    Stage* stage = isCancelled ? nullptr : object.stage();
    const DisplayObject* hit = stage ? stage->hitTest(position_) : nullptr;
    while (hit && hit != &object)
        hit = hit->parent();
    return hit;
}

bool Touch::claim(Object* claimer) {
    if (isClaimedByOtherThan(claimer))
        return false;
    claimer_ = claimer;
    return true;
}

Stage::Stage(double width, double height) : size{0, 0, width, height} {
    currentStage = this;
}

Stage::~Stage() = default;

Stage* Stage::current() {
    return currentStage;
}

void Stage::setWidth(double width) {
    setSize(width, size.height);
}

void Stage::setHeight(double height) {
    setSize(size.width, height);
}

void Stage::setSize(double width, double height) {
    if (size.width == width && size.height == height)
        return;
    size = {0, 0, width, height};
    requestDrawing();
    dispatch("resize");
}

Touch* Stage::touchOf(std::int64_t fingerId) const {
    for (std::size_t i = 0; i < fingers.size(); ++i)
        if (fingers[i].systemId == fingerId)
            return touches_[i].get();
    return nullptr;
}

void Stage::touchBegan(std::int64_t fingerId, Point position) {
    if (touchOf(fingerId))
        endTouch(fingerId, true);
    int id = 0;
    while (std::any_of(fingers.begin(), fingers.end(), [&](const Finger& f) { return f.touchId == id; }))
        ++id;
    if (refusesTouchAt(position))
        return;
    DisplayObject* target = hitTest(position);
    auto touch = make<Touch>(id, target ? target : this, position);
    if (DisplayObject* listener = listenerAt(position))
        lastTap = {touch, listener, position, nullptr, listener, nullptr};
    fingers.push_back({fingerId, id});
    touches_.push_back(touch);
    dispatchTouch(*touch, Touch::Phase::Began);
}

void Stage::touchMoved(std::int64_t fingerId, Point position) {
    const Ref<Touch> touch(touchOf(fingerId));
    if (!touch || touch->position_ == position)
        return;
    touch->position_ = position;
    dispatchTouch(*touch, Touch::Phase::Moved);
}

void Stage::touchEnded(std::int64_t fingerId, Point position) {
    if (Touch* touch = touchOf(fingerId))
        touch->position_ = position;
    endTouch(fingerId, false);
}

void Stage::cancelTouches() {
    while (!fingers.empty())
        endTouch(fingers.back().systemId, true);
}

// Also forgets the last tap. Otherwise the stage would refuse a press on an object that was just scrolled
// under the pointer.
void Stage::turnWheel(Point position, double notches) {
    if (!touches_.empty())
        return;
    lastTap = {};
    if (const Ref<DisplayObject> target{hitTest(position)})
        target->bubble("wheel", notches);
}

void Stage::endTouch(std::int64_t fingerId, bool cancelled) {
    const Ref<Touch> touch(touchOf(fingerId));
    if (!touch)
        return;
    const auto index = std::find(touches_.begin(), touches_.end(), touch) - touches_.begin();
    touches_.erase(touches_.begin() + index);
    fingers.erase(fingers.begin() + index);
    touch->isCancelled = cancelled;
    // A touch that scrolled or dragged something was not a click.
    if (touch == lastTap.touch && !cancelled && !touch->claimer_ &&
        distance(touch->position_, touch->start_) <= MAX_DOUBLE_CLICK_DISTANCE) {
        lastTap.refusalTimer = after(MAX_DOUBLE_CLICK_SECONDS, this, [] {});
        lastTap.watchTimer = after(TAP_WATCH_SECONDS, this, [] {});
    }
    dispatchTouch(*touch, Touch::Phase::Ended);
}

void Stage::dispatchTouch(Touch& touch, Touch::Phase phase) {
    const Ref<Touch> keepAlive(&touch);
    touch.phase_ = phase;
    const bool reachesStage = touch.target() && contains(touch.target());
    const auto dispatchTo = [&](DisplayObject& object) {
        Event event("touch", keepAlive, true);
        event.continuesAfterErrors = true;
        object.dispatchEvent(event);
    };
    if (const Ref<DisplayObject> target{touch.target()})
        dispatchTo(*target);
    // When the target has left the stage, its event does not bubble to the stage. Listeners of the stage must
    // still learn that the touch has ended.
    if (!reachesStage)
        dispatchTo(*this);
}

bool Stage::DebouncedObject::isActive() const {
    return object && object->isOnStage() && !timer->isDone();
}

void Stage::debounce(DisplayObject* object, double seconds) {
    std::erase_if(debouncedObjects, [](const DebouncedObject& entry) { return !entry.isActive(); });
    debouncedObjects.push_back({object, after(seconds, object, [] {})});
}

bool Stage::isDebounced(const DisplayObject* object) const {
    for (; object; object = object->parent())
        for (const DebouncedObject& entry : debouncedObjects)
            if (entry.object.get() == object && entry.isActive())
                return true;
    return false;
}

bool Stage::refusesTouchAt(Point position) {
    return isDebounced(hitTest(position)) || isMeantForOldObject(position);
}

// Returns whether this touch was probably meant for the object of the last tap, although another object lies
// there now. If the object has only moved, and the touch reaches it, the result is false.
bool Stage::isMeantForOldObject(Point position) {
    const auto hasOtherObjectAt = [this](Point point) { return listenerAt(point) != lastTap.listener.get(); };
    return isPending(lastTap.refusalTimer) &&
           distance(position, lastTap.position) <= MAX_DOUBLE_CLICK_DISTANCE &&
           hasOtherObjectAt(lastTap.position) && hasOtherObjectAt(position);
}

DisplayObject* Stage::listenerAt(Point position) {
    for (DisplayObject* listener = hitTest(position); listener; listener = listener->parent()) {
        if (isWaitingCover(listener))
            return nullptr;
        if (listener->hasListener("touch"))
            return listener;
    }
    return this;
}

void Stage::addWaitingCover(DisplayObject* cover) {
    std::erase_if(waitingCovers,
                  [=](const auto& waitingCover) { return !waitingCover || waitingCover.get() == cover; });
    waitingCovers.emplace_back(cover);
}

bool Stage::isWaitingCover(const DisplayObject* object) const {
    return std::ranges::any_of(waitingCovers,
                               [=](const auto& waitingCover) { return waitingCover.get() == object; });
}

void Stage::noteContentChange(const DisplayObject* object) {
    // A finger that is still down was meant for the old content. Claim the touch, so that it does not count
    // as a tap.
    for (const auto& touch : touches_)
        if (isWithin(touch->target(), object))
            touch->claim(this);
    if (isWithin(lastTap.listener.get(), object))
        lastTap.listener = {};
    if (isWithin(lastTap.currentListener.get(), object))
        refuseTouchesBriefly();
}

void Stage::checkLastTapPosition() {
    if (!isPending(lastTap.watchTimer))
        return;
    DisplayObject* listener = listenerAt(lastTap.position);
    if (!listener || listener == lastTap.currentListener.get())
        return;
    lastTap.currentListener = listener;
    refuseTouchesBriefly();
}

void Stage::refuseTouchesBriefly() {
    if (isPending(lastTap.watchTimer))
        lastTap.refusalTimer = after(MAX_DOUBLE_CLICK_SECONDS, this, [] {});
}

bool Stage::isDebouncing() const {
    return std::any_of(debouncedObjects.begin(), debouncedObjects.end(),
                       [](const DebouncedObject& entry) { return entry.isActive(); });
}

void Stage::queueForValidation(DisplayObject* object) {
    validationQueue.emplace_back(object);
}

void Stage::validateAll() {
    for (int round = 0; !validationQueue.empty(); ++round) {
        if (round == MAX_VALIDATION_ROUNDS) {
            // The layout continues with the next frame.
            if (!std::exchange(hasLoggedEndlessLayout, true))
                log("layout does not come to rest");
            return;
        }
        auto batch = std::exchange(validationQueue, {});
        std::vector<std::pair<int, Ref<DisplayObject>>> byDepth;
        for (auto& object : batch)
            byDepth.emplace_back(depthOf(*object), std::move(object));
        std::stable_sort(byDepth.begin(), byDepth.end(),
                         [](const auto& a, const auto& b) { return a.first < b.first; });
        for (const auto& [depth, object] : byDepth)
            if (object->isOnStage())
                runGuarded([&] { object->validate(); });
    }
    hasLoggedEndlessLayout = false;
    checkLastTapPosition();
}

void Stage::onDispose() {
    if (currentStage == this)
        currentStage = nullptr;
    Container::onDispose();
}

}  // namespace engine
