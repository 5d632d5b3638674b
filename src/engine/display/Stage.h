// The root of the display tree. The stage receives all touches, and lays out changed controls before each
// frame.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace engine {

class DelayedCall;

class Stage : public Container {
public:
    Stage(double width, double height);
    ~Stage() override;

    /// The stage of the running program, or null if there is none.
    static Stage* current();

    double width() const override { return size.width; }
    double height() const override { return size.height; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    /// Raises "resize" if the size has changed.
    void setSize(double width, double height);
    Rect contentBounds() const override { return size; }

    /// The program reports the system's touches here, in stage coordinates. `fingerId` is the system's
    /// number for the finger.
    void touchBegan(std::int64_t fingerId, Point position);
    void touchMoved(std::int64_t fingerId, Point position);
    void touchEnded(std::int64_t fingerId, Point position);
    /// Ends all touches because the system has interrupted them. They don't count as taps.
    void cancelTouches();
    /// Raises "wheel" on the object under the mouse pointer, unless a touch is in progress. The event
    /// bubbles, and its data is `notches`: positive when the player scrolls toward the end of the content.
    void turnWheel(Point position, double notches);
    const std::vector<Ref<Touch>>& touches() const { return touches_; }

    /// Call this when an object stays in its position but now shows something else, such as a cell of a list.
    /// If the player has just tapped there, touches are refused for a moment, because the next tap may be
    /// meant for the old content. A finger that is still on the object no longer causes a tap.
    void noteContentChange(const DisplayObject* object);
    /// Tells the stage that `cover` only blocks taps while the player has to wait. When the cover disappears,
    /// the objects that it covered accept touches at once.
    void addWaitingCover(DisplayObject* cover);
    /// The object that received the last touch. Null if that object is gone or now shows something else, or
    /// if the mouse wheel was turned after the touch.
    DisplayObject* lastTapTarget() const { return lastTap.listener.get(); }
    /// Refuses new touches on this object, and on everything inside it, for some seconds.
    void debounce(DisplayObject* object, double seconds);
    bool isDebounced(const DisplayObject* object) const;
    /// Returns whether the stage would refuse a touch that begins at this position now.
    bool refusesTouchAt(Point position);
    /// Returns whether any object on the stage still refuses touches because of debounce().
    bool isDebouncing() const;

    /// Makes sure that this object is laid out before the next frame.
    void queueForValidation(DisplayObject* object);
    /// Lays out all waiting objects, parents first. Repeats this for objects that change meanwhile. Then
    /// checks whether another object has come to the position of the last tap (see noteContentChange()).
    void validateAll();

protected:
    bool covers(Point) const override { return true; }
    void onDispose() override;

private:
    struct Finger {
        std::int64_t systemId;
        int touchId;
    };

    struct DebouncedObject {
        Weak<DisplayObject> object;
        Ref<DelayedCall> timer;
        bool isActive() const;
    };

    /// The last touch that began. The stage remembers it to refuse another touch that was meant for the same
    /// object, but would reach a new one.
    struct Tap {
        Ref<Touch> touch;
        Weak<DisplayObject> listener;
        Point position;
        /// While this runs, touches that were meant for the old object are refused.
        Ref<DelayedCall> refusalTimer;
        /// The object that lies at this position now. It is checked before each frame until `watchTimer`
        /// ends.
        Weak<DisplayObject> currentListener;
        Ref<DelayedCall> watchTimer;
    };

    bool isMeantForOldObject(Point position);
    void checkLastTapPosition();
    void refuseTouchesBriefly();
    /// Returns the innermost object at this position that listens to "touch" events, or the stage if there is
    /// none. Returns null if a waiting cover lies there.
    DisplayObject* listenerAt(Point position);
    bool isWaitingCover(const DisplayObject* object) const;

    Touch* touchOf(std::int64_t fingerId) const;
    void dispatchTouch(Touch& touch, Touch::Phase phase);
    void endTouch(std::int64_t fingerId, bool cancelled);

    Rect size;
    std::vector<Finger> fingers;
    std::vector<Ref<Touch>> touches_;
    std::vector<Ref<DisplayObject>> validationQueue;
    std::vector<DebouncedObject> debouncedObjects;
    std::vector<Weak<DisplayObject>> waitingCovers;
    Tap lastTap;
    bool hasLoggedEndlessLayout = false;
};

}  // namespace engine
