/*
 * Carries one drag from its start to a drop or a cancellation, and reports it to the source and
 * the targets by events. startDrag() cancels an earlier drag and stores the new one in
 * currentDrag(). After that, events of the dragging touch go through onTouch() to moveTo(), which
 * moves the avatar and chooses the target. A drop and a cancellation both end in finish(), which
 * disposes the drag. Listeners run in the middle of these steps and can cancel the drag, so
 * start(), onTouch() and moveTo() check isDisposed() before they go on.
 */
#include "engine/display/DragDrop.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Stage.h"

namespace engine {

namespace {

Ref<Drag>& currentDrag() {
    static Ref<Drag> drag;
    return drag;
}

// Adds an object before its children, and tests the children even if the point is outside the
// object's own content bounds. Only invisibility or the clip rules out a whole branch.
void collectTargets(DisplayObject& object, Point pointInParent, std::vector<Ref<DisplayObject>>& targets) {
    if (!object.isVisible())
        return;
    const Point local = object.matrix().inverse() * pointInParent;
    if (object.clip() && !object.clip()->contains(local))
        return;
    if (object.hasListener("dragEnter") && object.contentBounds().contains(local))
        targets.emplace_back(&object);
    if (auto* container = dynamic_cast<Container*>(&object))
        for (const auto& child : container->children())
            collectTargets(*child, local, targets);
}

double areaOnStage(const DisplayObject& object) {
    const Rect bounds = object.matrixToStage().bounds(object.contentBounds());
    return bounds.width * bounds.height;
}

std::vector<Ref<DisplayObject>> targetsAt(Stage& stage, Point position) {
    std::vector<Ref<DisplayObject>> targets;
    collectTargets(stage, position, targets);
    // Areas are compared as they appear on the stage, so a 10 by 10 object at scale 3 counts as
    // 900. If areas are equal, the stable sort keeps a parent before its child.
    std::stable_sort(targets.begin(), targets.end(),
                     [](const auto& a, const auto& b) { return areaOnStage(*a) < areaOnStage(*b); });
    return targets;
}

bool containsObject(const std::vector<Ref<DisplayObject>>& objects, const Ref<DisplayObject>& object) {
    return std::find(objects.begin(), objects.end(), object) != objects.end();
}

}  // namespace

// The event must carry a Drag. "dragComplete" carries a bool, so this can't be used there.
Drag& Drag::of(const Event& event) {
    return *event.data.as<Drag>();
}

Drag* Drag::current() {
    return currentDrag().get();
}

bool Drag::has(std::string_view key) const {
    return std::any_of(data.begin(), data.end(), [&](const auto& entry) { return entry.first == key; });
}

Value Drag::operator[](std::string_view key) const {
    const auto found =
        std::find_if(data.begin(), data.end(), [&](const auto& entry) { return entry.first == key; });
    return found == data.end() ? Value() : found->second;
}

void startDrag(DisplayObject* source, Touch& touch, Drag::Data data, Ref<DisplayObject> avatar,
               Point offset) {
    if (Drag* other = Drag::current())
        other->cancel();
    // Listeners called by cancel() may just have removed the source from the stage.
    if (!source->isOnStage())
        return;
    const Ref<Drag> drag = make<Drag>();
    drag->data = std::move(data);
    drag->avatar = std::move(avatar);
    drag->offset = offset;
    currentDrag() = drag;
    drag->start(source, touch);
}

void Drag::start(DisplayObject* source, Touch& newTouch) {
    source_ = source;
    touch = &newTouch;
    // Prevent lists from scrolling with this touch. The source itself can still treat the touch as a tap.
    touch->claim(source);
    source->stage()->on("touch", this, &Drag::onTouch);
    source->on("removedFromStage", this, &Drag::cancel);
    if (avatar) {
        avatar->setTouchable(false);
        source->stage()->add(avatar);
    }
    source->dispatch("dragStart", this);
    if (!isDisposed())
        moveTo(touch->position());
}

void Drag::onTouch(Event& event) {
    if (&Touch::of(event) != touch.get())
        return;
    Stage* stage = source_->stage();
    if (!stage || !touch->ended() || touch->isOver(*stage))
        moveTo(touch->position());
    else
        cancel();
    if (touch->ended() && !isDisposed())
        finish(target != nullptr);
}

void Drag::moveTo(Point position) {
    position_ = position;
    if (avatar)
        avatar->place(position.x + offset.x, position.y + offset.y);
    Stage* stage = source_->stage();
    const auto targets = stage ? targetsAt(*stage, position) : std::vector<Ref<DisplayObject>>();
    std::erase_if(refusingTargets, [&](const auto& object) { return !containsObject(targets, object); });
    // A target that the finger has left must not undo what the next one shows.
    if (!containsObject(targets, target))
        leaveTarget();
    if (isDisposed())
        return;
    for (const auto& candidate : targets) {
        // The list begins with the smallest object, so the candidates after the current target
        // can't replace it.
        if (candidate == target)
            return;
        if (containsObject(refusingTargets, candidate))
            continue;
        isAccepted = false;
        candidate->dispatch("dragEnter", this);
        if (isDisposed())
            return;
        // The old target gets "dragExit" only now that a smaller one has accepted. Refusals leave
        // it in place.
        if (isAccepted)
            return enterTarget(candidate.get());
        refusingTargets.push_back(candidate);
    }
    leaveTarget();
}

void Drag::enterTarget(DisplayObject* newTarget) {
    leaveTarget();
    target = newTarget;
    // The source already has this listener from start(), and must keep it when it is no longer the
    // target.
    if (target != source_)
        target->on("removedFromStage", this, &Drag::cancel);
}

void Drag::leaveTarget() {
    // Cleared before the event, so that a listener that cancels the drag doesn't cause a second
    // "dragExit".
    const Ref<DisplayObject> oldTarget = std::exchange(target, nullptr);
    if (!oldTarget)
        return;
    if (oldTarget != source_)
        oldTarget->off("removedFromStage", this, &Drag::cancel);
    oldTarget->dispatch("dragExit", this);
}

void Drag::cancel() {
    if (isDisposed())
        return;
    leaveTarget();
    finish(false);
}

void Drag::finish(bool dropped) {
    // currentDrag() may hold the last reference, but the drag is still needed as the data of
    // "dragDrop".
    const Ref<Drag> keepAlive(this);
    const Ref<DisplayObject> source = source_, dropTarget = target;
    if (currentDrag() == this)
        currentDrag() = nullptr;
    if (avatar)
        avatar->removeFromParent();
    // Dispose the drag before "dragDrop", so that a listener can't cancel it any more.
    dispose();
    if (dropped)
        dropTarget->dispatch("dragDrop", this);
    source->dispatch("dragComplete", dropped);
}

}  // namespace engine
