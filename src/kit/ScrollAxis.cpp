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
constexpr double SLOWEST_THROW = 80;
// A throw goes as far as the content would move in this time at the speed of the finger.
constexpr double THROW_SECONDS = 0.4;
// How far a throw may go beyond the edges, as a fraction of the visible length.
constexpr double FURTHEST_SWING = 0.12;

}  // namespace

double ScrollAxis::inside(double target) const {
    return std::clamp(target, 0.0, greatest);
}

void ScrollAxis::setExtent(double content, double view) {
    const bool toEnd = isMoving() && to == greatest;
    greatest = std::max(0.0, content - view);
    window = view;
    if (isMoving())
        to = toEnd ? greatest : std::min(to, greatest);
    else if (!held)
        place = inside(place);
}

void ScrollAxis::shift(double distance) {
    place += distance;
    lastPlace += distance;
    gripPlace += distance;
    from += distance;
    to += distance;
}

void ScrollAxis::grab(double finger) {
    stop();
    held = true;
    gripFinger = finger;
    // The position that the content would have if it followed the finger fully, also beyond the edges.
    const double beyond = place - inside(place);
    gripPlace = inside(place) + beyond / ELASTICITY;
    lastPlace = place;
    velocity = 0;
}

void ScrollAxis::drag(double finger) {
    if (!held)
        return;
    const double loose = gripPlace + gripFinger - finger;
    place = inside(loose) + (loose - inside(loose)) * ELASTICITY;
}

void ScrollAxis::release(bool onPages) {
    if (!held)
        return;
    held = false;
    thrown = true;
    if (place != inside(place)) {
        glide(inside(place), SPRING_SECONDS);
    } else if (onPages) {
        glide(pageAfterThrow(), PAGE_SECONDS);
    } else if (std::abs(velocity) > SLOWEST_THROW) {
        const double swing = window * FURTHEST_SWING;
        const double target = std::clamp(place + velocity * THROW_SECONDS, -swing, greatest + swing);
        // The movement begins at three times its average speed. With this duration, it begins exactly as fast
        // as the finger was.
        glide(target, 3 * (target - place) / velocity);
    }
}

double ScrollAxis::pageAfterThrow() const {
    const double start = std::round(inside(gripPlace) / window);
    double next = std::round(place / window);
    if (std::abs(velocity) > SLOWEST_THROW)
        next = velocity > 0 ? std::floor(place / window) + 1 : std::ceil(place / window) - 1;
    return inside(std::clamp(next, start - 1, start + 1) * window);
}

void ScrollAxis::jumpTo(double target) {
    stop();
    place = inside(target);
}

void ScrollAxis::glideTo(double target, double seconds) {
    held = false;
    thrown = false;
    if (seconds > 0)
        glide(std::clamp(target, -window, greatest), seconds);
    else
        jumpTo(target);
}

void ScrollAxis::glide(double target, double seconds) {
    from = place;
    to = target;
    time = 0;
    duration = to == from ? 0 : std::max(seconds, 0.001);
}

void ScrollAxis::stop() {
    held = false;
    duration = 0;
}

double ScrollAxis::destination() const {
    return inside(isMoving() ? to : place);
}

int ScrollAxis::pageCount() const {
    return window > 0 ? std::max(1, static_cast<int>(std::ceil(extent() / window - 0.001))) : 1;
}

int ScrollAxis::page() const {
    const double goal = destination();
    // The last page may be shorter than the others.
    if (window <= 0 || (greatest > 0 && goal > greatest - 0.5))
        return pageCount() - 1;
    return static_cast<int>(std::round(goal / window));
}

bool ScrollAxis::advance(double seconds) {
    if (held) {
        if (seconds > 0)
            velocity = 0.4 * velocity + 0.6 * (place - lastPlace) / seconds;
        lastPlace = place;
        return false;
    }
    if (!isMoving())
        return false;
    const double before = place;
    time += seconds;
    if (time < duration) {
        const double left = 1 - time / duration;
        place = to + (from - to) * left * left * left;
        return place != before;
    }
    place = to;
    duration = 0;
    if (place != inside(place))
        glide(inside(place), SPRING_SECONDS);
    return place != before;
}

}  // namespace kit
