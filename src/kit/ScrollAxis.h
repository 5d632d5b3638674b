// The scroll position in one direction. Calculates how the content follows a finger, and how it moves on
// afterwards.
#pragma once

namespace kit {

/// This class knows neither touches nor controls; ScrollContainer uses it. All lengths are in pixels, all
/// times in seconds. The edges are the scroll positions at the start and at the end of the content.
class ScrollAxis {
public:
    double position() const { return position_; }
    /// The scroll position at the end of the content.
    double maxPosition() const { return maxPosition_; }
    /// The length of the visible part.
    double viewLength() const { return viewLength_; }
    /// The length of the whole content, but at least that of the visible part.
    double contentLength() const { return maxPosition_ + viewLength_; }

    /// Sets the lengths of the content and of the visible part. If the content is at rest, it is moved back
    /// inside the edges.
    void setLengths(double content, double view);
    /// Call this when the content before the visible part has grown by `distance`. The visible part then
    /// keeps its position on the screen.
    void shift(double distance);

    /// A finger begins to drag the content.
    void grab(double fingerPosition);
    void drag(double fingerPosition);
    /// The finger has lifted. The content moves on with the speed of the finger and comes to rest inside the
    /// edges; if `snapsToPage` is true, at the start of a page.
    void release(bool snapsToPage);
    bool isGrabbed() const { return isGrabbed_; }

    /// Moves to `target` immediately, but not beyond the edges.
    void jumpTo(double target);
    /// Moves to `target` within this number of seconds. A target beyond the end means the end. If the target
    /// lies before the start, the content moves there and springs back, unless `seconds` is 0.
    void glideTo(double target, double seconds);
    void stop();
    bool isMoving() const { return glideSeconds > 0; }
    /// Returns whether the content still moves because a finger has thrown it.
    bool isThrown() const { return isMoving() && wasThrown; }
    /// The position where the movement will end.
    double destination() const;

    int pageCount() const;
    /// The index of the current page. During a movement, this is the page where it will end.
    int pageIndex() const;

    /// Call this in every frame. It continues the movement, and returns whether the position has changed.
    /// While a finger drags the content, it only measures the speed of the finger, and returns false.
    bool advance(double seconds);

private:
    double withinEdges(double target) const;
    void startGlide(double target, double seconds);
    double pageAfterThrow() const;

    double position_ = 0;
    double maxPosition_ = 0;
    double viewLength_ = 0;

    bool isGrabbed_ = false;
    double fingerAtGrab = 0;
    double positionAtGrab = 0;
    double lastPosition = 0;
    double velocity = 0;

    bool wasThrown = false;
    double glideStart = 0;
    double glideEnd = 0;
    double elapsedSeconds = 0;
    double glideSeconds = 0;
};

}  // namespace kit
