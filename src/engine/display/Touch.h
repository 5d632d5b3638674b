// A finger on the screen, from its first contact until it lifts.
#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

class Event;

/// Comes as the data of every "touch" event, the same object from began to ended. It belongs to the object
/// where it began, wherever it goes, and bubbles from there to the stage.
class Touch : public Object {
public:
    enum class Phase { Began, Moved, Ended };

    Touch(int id, DisplayObject* target, Point position);

    static Touch& of(const Event& event);

    /// 0 for the first finger, always.
    int id() const { return number; }
    Phase phase() const { return current; }
    bool began() const { return current == Phase::Began; }
    bool moved() const { return current == Phase::Moved; }
    bool ended() const { return current == Phase::Ended; }
    /// Null when it is gone.
    DisplayObject* target() const { return owner.get(); }

    /// On the stage.
    Point position() const { return place; }
    Point start() const { return first; }
    Point in(const DisplayObject& object) const { return object.fromStage(place); }
    /// Over the object or something below it. A cancelled touch is over nothing.
    bool isOver(const DisplayObject& object) const;
    bool endedOver(const DisplayObject& object) const { return ended() && isOver(object); }

    /// A scroll or a drag captures the touch: whoever tracked it as a tap drops it.
    /// False when another has captured it already.
    bool claim(Object* by);
    /// Somebody else has taken this touch.
    bool isLostTo(const Object* other) const { return claimant && claimant.get() != other; }

private:
    friend class Stage;

    int number;
    Phase current = Phase::Began;
    Weak<DisplayObject> owner;
    Weak<Object> claimant;
    Point place;
    Point first;
    bool cancelled = false;
};

}  // namespace engine
