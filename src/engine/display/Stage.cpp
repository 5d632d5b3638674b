#include "engine/display/Stage.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/time/Clock.h"

namespace engine {

namespace {

// Two controls that always change each other's size would otherwise stop the program.
constexpr int MOST_VALIDATION_ROUNDS = 50;

// A second click belongs to a double click if it comes within this time after the first, and within this
// distance in stage units.
constexpr double DOUBLE_CLICK_SECONDS = 0.4;
constexpr double DOUBLE_CLICK_REACH = 40;
// Even with a slow connection, the answer to a tap usually changes the screen within this time.
constexpr double SLOWEST_ANSWER_SECONDS = 10;

Stage* shown = nullptr;

bool isWaiting(const Ref<DelayedCall>& call) {
    return call && !call->isDone();
}

bool isWithin(const DisplayObject* object, const DisplayObject* outer) {
    while (object && object != outer)
        object = object->parent();
    return object;
}

int depthOf(const DisplayObject& object) {
    int depth = 0;
    for (const DisplayObject* above = object.parent(); above; above = above->parent())
        ++depth;
    return depth;
}

}  // namespace

Touch::Touch(int id, DisplayObject* target, Point position)
    : number(id), owner(target), place(position), first(position) {
}

Touch& Touch::of(const Event& event) {
    return *event.data.as<Touch>();
}

bool Touch::isOver(const DisplayObject& object) const {
    Stage* stage = cancelled ? nullptr : object.stage();
    const DisplayObject* hit = stage ? stage->hitTest(place) : nullptr;
    while (hit && hit != &object)
        hit = hit->parent();
    return hit;
}

bool Touch::claim(Object* by) {
    if (isLostTo(by))
        return false;
    claimant = by;
    return true;
}

Stage::Stage(double width, double height) : size{0, 0, width, height} {
    shown = this;
}

Stage::~Stage() = default;

Stage* Stage::current() {
    return shown;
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

Touch* Stage::touchOf(std::int64_t finger) const {
    for (std::size_t i = 0; i < fingers.size(); ++i)
        if (fingers[i].system == finger)
            return active[i].get();
    return nullptr;
}

void Stage::touchBegan(std::int64_t finger, Point position) {
    if (touchOf(finger))
        end(finger, true);
    int id = 0;
    while (std::any_of(fingers.begin(), fingers.end(), [&](const Finger& f) { return f.id == id; }))
        ++id;
    if (refusesTouchAt(position))
        return;
    DisplayObject* target = hitTest(position);
    auto touch = make<Touch>(id, target ? target : this, position);
    if (DisplayObject* hearer = hearerAt(position))
        lastTap = {touch, hearer, position, nullptr, hearer, nullptr};
    fingers.push_back({finger, id});
    active.push_back(touch);
    raise(*touch, Touch::Phase::Began);
}

void Stage::touchMoved(std::int64_t finger, Point position) {
    const Ref<Touch> touch(touchOf(finger));
    if (!touch || touch->place == position)
        return;
    touch->place = position;
    raise(*touch, Touch::Phase::Moved);
}

void Stage::touchEnded(std::int64_t finger, Point position) {
    if (Touch* touch = touchOf(finger))
        touch->place = position;
    end(finger, false);
}

void Stage::cancelTouches() {
    while (!fingers.empty())
        end(fingers.back().system, true);
}

// The player scrolls to bring new objects under the pointer. So the next press must be accepted at once.
void Stage::turnWheel(Point position, double notches) {
    if (!active.empty())
        return;
    lastTap = {};
    if (const Ref<DisplayObject> target{hitTest(position)})
        target->bubble("wheel", notches);
}

void Stage::end(std::int64_t finger, bool cancelled) {
    const Ref<Touch> touch(touchOf(finger));
    if (!touch)
        return;
    const auto at = std::find(active.begin(), active.end(), touch) - active.begin();
    active.erase(active.begin() + at);
    fingers.erase(fingers.begin() + at);
    touch->cancelled = cancelled;
    // A touch that scrolled or dragged something was not a click.
    if (touch == lastTap.touch && !cancelled && !touch->claimant &&
        distance(touch->place, touch->first) <= DOUBLE_CLICK_REACH) {
        lastTap.wait = after(DOUBLE_CLICK_SECONDS, this, [] {});
        lastTap.watch = after(SLOWEST_ANSWER_SECONDS, this, [] {});
    }
    raise(*touch, Touch::Phase::Ended);
}

void Stage::raise(Touch& touch, Touch::Phase phase) {
    const Ref<Touch> held(&touch);
    touch.current = phase;
    const bool reachesStage = touch.target() && contains(touch.target());
    const auto tell = [&](DisplayObject& object) {
        Event event("touch", held, true);
        event.survivesErrors = true;
        object.dispatchEvent(event);
    };
    if (const Ref<DisplayObject> target{touch.target()})
        tell(*target);
    // When the target has left the stage, its event does not bubble to the stage. Listeners of the stage must
    // still learn that the touch has ended.
    if (!reachesStage)
        tell(*this);
}

bool Stage::Debounced::lasts() const {
    return object && object->isOnStage() && !wait->isDone();
}

void Stage::debounce(DisplayObject* object, double seconds) {
    std::erase_if(debounced, [](const Debounced& one) { return !one.lasts(); });
    debounced.push_back({object, after(seconds, object, [] {})});
}

bool Stage::isDebounced(const DisplayObject* object) const {
    for (; object; object = object->parent())
        for (const Debounced& one : debounced)
            if (one.object.get() == object && one.lasts())
                return true;
    return false;
}

bool Stage::refusesTouchAt(Point position) {
    return isDebounced(hitTest(position)) || isSecondHalf(position);
}

// Returns whether this touch was probably meant for the object of the last tap, although another object lies
// there now. If the object has only moved, and the touch reaches it, the result is false.
bool Stage::isSecondHalf(Point position) {
    const auto isAnother = [this](Point place) { return hearerAt(place) != lastTap.heard.get(); };
    return isWaiting(lastTap.wait) && distance(position, lastTap.place) <= DOUBLE_CLICK_REACH &&
           isAnother(lastTap.place) && isAnother(position);
}

DisplayObject* Stage::hearerAt(Point position) {
    for (DisplayObject* hearer = hitTest(position); hearer; hearer = hearer->parent()) {
        if (isWaitingCover(hearer))
            return nullptr;
        if (hearer->hasListener("touch"))
            return hearer;
    }
    return this;
}

void Stage::addWaitingCover(DisplayObject* cover) {
    std::erase_if(waitingCovers, [=](const auto& one) { return !one || one.get() == cover; });
    waitingCovers.emplace_back(cover);
}

bool Stage::isWaitingCover(const DisplayObject* object) const {
    return std::ranges::any_of(waitingCovers, [=](const auto& one) { return one.get() == object; });
}

void Stage::standsForAnother(const DisplayObject* object) {
    // A finger that is still down was meant for the old content. Claim the touch, so that it does not count
    // as a tap.
    for (const auto& touch : active)
        if (isWithin(touch->target(), object))
            touch->claim(this);
    if (isWithin(lastTap.heard.get(), object))
        lastTap.heard = {};
    if (isWithin(lastTap.under.get(), object))
        refuseNewcomer();
}

void Stage::watchLastTap() {
    if (!isWaiting(lastTap.watch))
        return;
    DisplayObject* under = hearerAt(lastTap.place);
    if (!under || under == lastTap.under.get())
        return;
    lastTap.under = under;
    refuseNewcomer();
}

void Stage::refuseNewcomer() {
    if (isWaiting(lastTap.watch))
        lastTap.wait = after(DOUBLE_CLICK_SECONDS, this, [] {});
}

bool Stage::isDebouncing() const {
    return std::any_of(debounced.begin(), debounced.end(), [](const Debounced& one) { return one.lasts(); });
}

void Stage::awaitValidation(DisplayObject* object) {
    waiting.emplace_back(object);
}

void Stage::validateAll() {
    for (int round = 0; !waiting.empty(); ++round) {
        if (round == MOST_VALIDATION_ROUNDS) {
            // The layout continues with the next frame.
            if (!std::exchange(restless, true))
                log("layout does not come to rest");
            return;
        }
        auto ready = std::exchange(waiting, {});
        std::vector<std::pair<int, Ref<DisplayObject>>> byDepth;
        for (auto& object : ready)
            byDepth.emplace_back(depthOf(*object), std::move(object));
        std::stable_sort(byDepth.begin(), byDepth.end(),
                         [](const auto& a, const auto& b) { return a.first < b.first; });
        for (const auto& [depth, object] : byDepth)
            if (object->isOnStage())
                guarded([&] { object->validate(); });
    }
    restless = false;
    watchLastTap();
}

void Stage::onDispose() {
    if (shown == this)
        shown = nullptr;
    Container::onDispose();
}

}  // namespace engine
