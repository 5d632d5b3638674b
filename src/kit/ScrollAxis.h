// One direction of scrolling: where it stands, how far it goes, and how it moves by itself.
#pragma once

namespace kit {

/// Knows nothing of touches or pictures. All lengths are pixels, all times seconds.
class ScrollAxis {
public:
    double position() const { return place; }
    /// The furthest place that is still full of content.
    double maximum() const { return greatest; }
    double view() const { return window; }
    double extent() const { return greatest + window; }

    /// Content or view have changed; a place that no longer exists becomes the last one.
    void setExtent(double content, double view);
    /// The content before the visible part has grown: what is seen stays where it is on the screen.
    void shift(double distance);

    /// A finger holds the content; `finger` is where, on the screen.
    void grab(double finger);
    void drag(double finger);
    /// Flings at the finger's speed and comes to rest inside the edges, snapped to a page if asked to.
    void release(bool onPages);
    bool isGrabbed() const { return held; }

    /// At once, as far as there is content.
    void jumpTo(double target);
    /// Too far means the end. A place before the start swings out to there and springs back.
    void glideTo(double target, double seconds);
    void stop();
    bool isMoving() const { return duration > 0; }
    /// Moving because a finger threw it.
    bool isThrown() const { return isMoving() && thrown; }
    /// Where it comes to rest.
    double destination() const;

    int pageCount() const;
    /// Counts a page as turned as soon as the motion towards it begins.
    int page() const;

    /// True when the place has changed.
    bool advance(double seconds);

private:
    double inside(double target) const;
    void glide(double target, double seconds);
    double pageAfterThrow() const;

    double place = 0;
    double greatest = 0;
    double window = 0;

    bool held = false;
    double gripFinger = 0;
    double gripPlace = 0;
    double lastPlace = 0;
    double velocity = 0;

    bool thrown = false;
    double from = 0;
    double to = 0;
    double time = 0;
    double duration = 0;
};

}  // namespace kit
