// A finger on the screen, from its first contact until it lifts.
#pragma once

#include "engine/display/DisplayObject.h"

namespace engine {

class Event;

/// The data of every "touch" event. The same Touch is used from Began to Ended. The events go to the object
/// on which the touch began, and bubble from there to the stage, even when the finger is elsewhere by then.
class Touch : public Object {
public:
    enum class Phase { Began, Moved, Ended };

    Touch(int id, DisplayObject* target, Point position);

    static Touch& of(const Event& event);

    /// The lowest number that no other finger had when this finger touched the screen.
    int id() const { return id_; }
    Phase phase() const { return phase_; }
    bool began() const { return phase_ == Phase::Began; }
    bool moved() const { return phase_ == Phase::Moved; }
    bool ended() const { return phase_ == Phase::Ended; }
    /// The object on which the touch began, or null if that object no longer exists.
    DisplayObject* target() const { return target_.get(); }

    /// The current position of the finger, in stage coordinates.
    Point position() const { return position_; }
    /// The position where the touch began, in stage coordinates.
    Point start() const { return start_; }
    Point positionIn(const DisplayObject& object) const { return object.fromStage(position_); }
    /// Returns whether the finger is over the object or something inside it. Always false for a cancelled
    /// touch.
    bool isOver(const DisplayObject& object) const;
    bool endedOver(const DisplayObject& object) const { return ended() && isOver(object); }

    /// Reserves the touch for `claimer`, for example for a list that scrolls. Buttons then no longer treat
    /// the touch as a tap. Returns false if another object has already claimed the touch.
    bool claim(Object* claimer);
    /// Returns whether the touch has been claimed, and not by `object`.
    bool isClaimedByOtherThan(const Object* object) const { return claimer_ && claimer_.get() != object; }

private:
    friend class Stage;

    int id_;
    Phase phase_ = Phase::Began;
    Weak<DisplayObject> target_;
    Weak<Object> claimer_;
    Point position_;
    Point start_;
    bool isCancelled = false;
};

}  // namespace engine
