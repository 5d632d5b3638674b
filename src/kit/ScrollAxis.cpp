#include "kit/ScrollAxis.h"

#include <algorithm>
#include <cmath>

namespace kit {

namespace {

// Beyond the edges, the content moves by this fraction of the finger's movement.
constexpr double ELASTICITY = 0.4;
constexpr double SPRING_SECONDS = 0.35;
constexpr double PAGE_SECONDS = 0.3;
// A finger that is slower than this, in pixels per second, does not throw the content.
constexpr double MIN_THROW_SPEED = 80;
// A throw goes as far as the content would move in this time at the speed of the finger.
constexpr double THROW_REACH_SECONDS = 0.4;
// How far a throw may go beyond the edges, as a fraction of the visible length.
constexpr double MAX_SWING_FRACTION = 0.12;

}  // namespace

double ScrollAxis::withinEdges(double target) const {
    return std::clamp(target, 0.0, maxPosition_);
}

void ScrollAxis::setLengths(double content, double view) {
    const bool endsAtMaximum = isMoving() && glideEnd == maxPosition_;
    maxPosition_ = std::max(0.0, content - view);
    viewLength_ = view;
    if (isMoving())
        glideEnd = endsAtMaximum ? maxPosition_ : std::min(glideEnd, maxPosition_);
    else if (!isGrabbed_)
        position_ = withinEdges(position_);
}

void ScrollAxis::shift(double distance) {
    position_ += distance;
    lastPosition += distance;
    positionAtGrab += distance;
    glideStart += distance;
    glideEnd += distance;
}

void ScrollAxis::grab(double fingerPosition) {
    stop();
    isGrabbed_ = true;
    fingerAtGrab = fingerPosition;
    // `positionAtGrab` is the position that the content would have if it followed the finger fully, also
    // beyond the edges.
    const double distanceBeyondEdge = position_ - withinEdges(position_);
    positionAtGrab = withinEdges(position_) + distanceBeyondEdge / ELASTICITY;
    lastPosition = position_;
    velocity = 0;
}

void ScrollAxis::drag(double fingerPosition) {
    if (!isGrabbed_)
        return;
    const double freePosition = positionAtGrab + fingerAtGrab - fingerPosition;
    position_ = withinEdges(freePosition) + (freePosition - withinEdges(freePosition)) * ELASTICITY;
}

void ScrollAxis::release(bool snapsToPage) {
    if (!isGrabbed_)
        return;
    isGrabbed_ = false;
    wasThrown = true;
    if (position_ != withinEdges(position_)) {
        startGlide(withinEdges(position_), SPRING_SECONDS);
    } else if (snapsToPage) {
        startGlide(pageAfterThrow(), PAGE_SECONDS);
    } else if (std::abs(velocity) > MIN_THROW_SPEED) {
        const double maxSwing = viewLength_ * MAX_SWING_FRACTION;
        const double target =
            std::clamp(position_ + velocity * THROW_REACH_SECONDS, -maxSwing, maxPosition_ + maxSwing);
        // With this duration, the movement begins exactly as fast as the finger was.
        startGlide(target, 3 * (target - position_) / velocity);
    }
}

double ScrollAxis::pageAfterThrow() const {
    const double startPage = std::round(withinEdges(positionAtGrab) / viewLength_);
    double nextPage = std::round(position_ / viewLength_);
    if (std::abs(velocity) > MIN_THROW_SPEED)
        nextPage =
            velocity > 0 ? std::floor(position_ / viewLength_) + 1 : std::ceil(position_ / viewLength_) - 1;
    return withinEdges(std::clamp(nextPage, startPage - 1, startPage + 1) * viewLength_);
}

void ScrollAxis::jumpTo(double target) {
    stop();
    position_ = withinEdges(target);
}

void ScrollAxis::glideTo(double target, double seconds) {
    isGrabbed_ = false;
    wasThrown = false;
    if (seconds > 0)
        startGlide(std::clamp(target, -viewLength_, maxPosition_), seconds);
    else
        jumpTo(target);
}

void ScrollAxis::startGlide(double target, double seconds) {
    glideStart = position_;
    glideEnd = target;
    elapsedSeconds = 0;
    glideSeconds = glideEnd == glideStart ? 0 : std::max(seconds, 0.001);
}

void ScrollAxis::stop() {
    isGrabbed_ = false;
    glideSeconds = 0;
}

double ScrollAxis::destination() const {
    return withinEdges(isMoving() ? glideEnd : position_);
}

int ScrollAxis::pageCount() const {
    return viewLength_ > 0 ? std::max(1, static_cast<int>(std::ceil(contentLength() / viewLength_ - 0.001)))
                           : 1;
}

int ScrollAxis::pageIndex() const {
    const double target = destination();
    // The last page may be shorter than the others.
    if (viewLength_ <= 0 || (maxPosition_ > 0 && target > maxPosition_ - 0.5))
        return pageCount() - 1;
    return static_cast<int>(std::round(target / viewLength_));
}

bool ScrollAxis::advance(double seconds) {
    if (isGrabbed_) {
        if (seconds > 0)
            velocity = 0.4 * velocity + 0.6 * (position_ - lastPosition) / seconds;
        lastPosition = position_;
        return false;
    }
    if (!isMoving())
        return false;
    const double before = position_;
    elapsedSeconds += seconds;
    if (elapsedSeconds < glideSeconds) {
        const double remaining = 1 - elapsedSeconds / glideSeconds;
        position_ = glideEnd + (glideStart - glideEnd) * remaining * remaining * remaining;
        return position_ != before;
    }
    position_ = glideEnd;
    glideSeconds = 0;
    if (position_ != withinEdges(position_))
        startGlide(withinEdges(position_), SPRING_SECONDS);
    return position_ != before;
}

}  // namespace kit
