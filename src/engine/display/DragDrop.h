// Carrying something from one object to another.
//
//     startDrag(this, touch, {{"card", card}}, avatar, {-52, -71});      // when the touch has begun
//     deck->on("dragEnter", this, [](Event& event) {
//         if (Drag::of(event).has("card"))
//             Drag::of(event).accept();
//     });
//     deck->on("dragDrop", this, &Deck::onDrop);
#pragma once

#include "engine/display/Touch.h"

namespace engine {

/// One at a time; it lives from startDrag() until its finger lifts. Every visible object that listens for
/// "dragEnter" is a target, and where several lie on each other the smallest that accepts. All events carry
/// the drag: the source hears "dragStart", targets "dragEnter", "dragExit" and "dragDrop". At the end the
/// source hears "dragComplete" with true or false for dropped; its touch has ended by then, as every touch
/// does.
class Drag : public Object {
public:
    using Data = std::vector<std::pair<std::string, Value>>;

    static Drag& of(const Event& event);
    /// Null when nothing is dragged.
    static Drag* current();

    bool has(std::string_view format) const;
    /// None for another format.
    Value operator[](std::string_view format) const;
    /// Says inside "dragEnter" that it may be dropped here.
    void accept() { accepted = true; }
    /// Ends it without a drop. So does a source or target that leaves the stage.
    void cancel();

    DisplayObject* source() const { return from.get(); }
    /// Of the finger, on the stage.
    Point position() const { return place; }

private:
    friend void startDrag(DisplayObject*, Touch&, Data, Ref<DisplayObject>, Point);

    void start(DisplayObject* source, Touch& touch);
    void follow(Event& event);
    void moveTo(Point position);
    void enter(DisplayObject* target);
    void leave();
    void finish(bool dropped);

    Data data;
    Ref<DisplayObject> avatar;
    Point offset;
    Ref<DisplayObject> from;
    Ref<Touch> touch;
    Ref<DisplayObject> target;
    // Who has said no, until the finger comes back to them.
    std::vector<Ref<DisplayObject>> refused;
    Point place;
    bool accepted = false;
};

/// Begins at once, without a distance to move first. The avatar lies over everything, with its corner so far
/// from the finger; it is only shown, and may serve many drags.
void startDrag(DisplayObject* source, Touch& touch, Drag::Data data, Ref<DisplayObject> avatar = nullptr,
               Point offset = {});

}  // namespace engine
