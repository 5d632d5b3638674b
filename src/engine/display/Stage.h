// The root of what is shown. Touches come in here, and waiting layouts are done here before each frame.
#pragma once

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace engine {

class DelayedCall;

class Stage : public Container {
public:
    Stage(double width, double height);
    ~Stage() override;

    /// The one that the program shows; null before it starts.
    static Stage* current();

    double width() const override { return size.width; }
    double height() const override { return size.height; }
    void setWidth(double width) override;
    void setHeight(double height) override;
    /// Raises "resize".
    void setSize(double width, double height);
    Rect contentBounds() const override { return size; }

    /// Touches as they come from the system, in stage coordinates. `finger` may be any number.
    void touchBegan(std::int64_t finger, Point position);
    void touchMoved(std::int64_t finger, Point position);
    void touchEnded(std::int64_t finger, Point position);
    /// The system took the touches away: they end outside of everything.
    void cancelTouches();
    /// "wheel" bubbles from what lies under the pointer, with the notches turned toward the end of the content.
    void turnWheel(Point position, double notches);
    const std::vector<Ref<Touch>>& touches() const { return active; }

    /// No touch begins on what came under the last tap only a moment ago: it was meant for what lay there before.
    /// The stage sees by itself when another object lies there. One that stays, but shows something else by now,
    /// such as a cell of a list, calls this.
    void standsForAnother(const DisplayObject* object);
    /// `cover` only keeps taps away while the player has to wait. What lay below it before takes a
    /// press as soon as it leaves, and a tap on the cover does not count as the last tap.
    void addWaitingCover(DisplayObject* cover);
    /// What the last touch began on; null once that is gone, or stands for something else.
    DisplayObject* lastTapped() const { return lastTap.heard.get(); }
    /// For so long no touch begins on this object or below it, wherever the finger was before.
    void debounce(DisplayObject* object, double seconds);
    bool isDebounced(const DisplayObject* object) const;
    /// No touch would begin at this place now.
    bool refusesTouchAt(Point position);
    /// Something on the stage still is.
    bool isDebouncing() const;

    /// This object waits to be laid out before the next frame.
    void awaitValidation(DisplayObject* object);
    /// Lays out whatever waits, parents first, until nothing is left.
    void validateAll();

protected:
    bool covers(Point) const override { return true; }
    void onDispose() override;

private:
    struct Finger {
        std::int64_t system;
        int id;
    };

    struct Debounced {
        Weak<DisplayObject> object;
        Ref<DelayedCall> wait;
        bool lasts() const;
    };

    /// The last tap. Another press may be the second half of a double click, or aim at what has just been there.
    struct Tap {
        Ref<Touch> touch;
        Weak<DisplayObject> heard;
        Point place;
        Ref<DelayedCall> wait;
        /// What lies there by now, watched for some seconds.
        Weak<DisplayObject> under;
        Ref<DelayedCall> watch;
    };

    bool isSecondHalf(Point position);
    void watchLastTap();
    void refuseNewcomer();
    /// The innermost object at a place that listens to touches; null below a waiting cover.
    DisplayObject* hearerAt(Point position);
    bool isWaitingCover(const DisplayObject* object) const;

    Touch* touchOf(std::int64_t finger) const;
    void raise(Touch& touch, Touch::Phase phase);
    void end(std::int64_t finger, bool cancelled);

    Rect size;
    std::vector<Finger> fingers;
    std::vector<Ref<Touch>> active;
    std::vector<Ref<DisplayObject>> waiting;
    std::vector<Debounced> debounced;
    std::vector<Weak<DisplayObject>> waitingCovers;
    Tap lastTap;
    bool restless = false;
};

}  // namespace engine
