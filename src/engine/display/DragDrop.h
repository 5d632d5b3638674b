// Drag and drop: the player moves something with the finger from one object to another.
//
//     startDrag(this, touch, {{"card", card}}, avatar, {-52, -71});      // when the touch has begun
//     deck->on("dragEnter", this, [](Event& event) {
//         if (Drag::of(event).has("card"))
//             Drag::of(event).accept();
//     });
//     deck->on("dragDrop", this, &LanternView::onDrop);
#pragma once

#include "engine/display/Touch.h"

namespace engine {

/// What the player drags with a finger. There is only one drag at a time. Every visible object that listens
/// to "dragEnter" is a possible target. If several lie under the finger, the smallest one that accepts the
/// data is the target.
///
/// The events of a drag:
/// - "dragStart" on the source, with the Drag as data
/// - "dragEnter", "dragExit" and "dragDrop" on the targets, with the Drag as data
/// - "dragComplete" on the source at the end. Its data is true if something was dropped, otherwise false.
///   When the finger lifts, the source receives the "touch" event first.
class Drag : public Object {
public:
    using Data = std::vector<std::pair<std::string, Value>>;

    static Drag& of(const Event& event);
    /// The current drag, or null.
    static Drag* current();

    bool has(std::string_view key) const;
    /// Returns the data with this key, or none.
    Value operator[](std::string_view key) const;
    /// Call this in a listener of "dragEnter" if the data may be dropped there.
    void accept() { isAccepted = true; }
    /// Ends the drag without dropping the data. This also happens when the source or the target leaves the
    /// stage, when the system interrupts the touch, and when another drag begins.
    void cancel();

    DisplayObject* source() const { return source_.get(); }
    /// The position of the finger, in stage coordinates.
    Point position() const { return position_; }

private:
    friend void startDrag(DisplayObject*, Touch&, Data, Ref<DisplayObject>, Point);

    void start(DisplayObject* source, Touch& touch);
    void onTouch(Event& event);
    void moveTo(Point position);
    void enterTarget(DisplayObject* target);
    void leaveTarget();
    void finish(bool dropped);

    Data data;
    Ref<DisplayObject> avatar;
    Point offset;
    Ref<DisplayObject> source_;
    Ref<Touch> touch;
    Ref<DisplayObject> target;
    // The objects under the finger that did not accept the data. They are asked again when the finger has
    // left them and returns.
    std::vector<Ref<DisplayObject>> refusingTargets;
    Point position_;
    bool isAccepted = false;
};

/// Starts a drag at once, before the finger moves. `avatar` is a picture that follows the finger on top of
/// everything. `offset` is the position of the avatar's top left corner, relative to the finger.
void startDrag(DisplayObject* source, Touch& touch, Drag::Data data, Ref<DisplayObject> avatar = nullptr,
               Point offset = {});

}  // namespace engine
