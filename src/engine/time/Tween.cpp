#include "engine/time/Tween.h"

namespace engine {

namespace ease {

double linear(double t) {
    return t;
}
double in(double t) {
    return t * t * t;
}
double out(double t) {
    return 1 - in(1 - t);
}
double inOut(double t) {
    return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}
double outBack(double t) {
    constexpr double overshoot = 1.70158;
    const double left = t - 1;
    return left * left * ((overshoot + 1) * left + overshoot) + 1;
}

}  // namespace ease

Tween::Tween(Object* target, double seconds, Easing easing) {
    reset(target, seconds, easing);
}

Tween* Tween::reset(Object* newTarget, double seconds, Easing newEasing) {
    target = newTarget;
    duration = seconds > 0 ? seconds : 0;
    easing = newEasing;
    motions.clear();
    time = delay = 0;
    passes = 1;
    pass = 0;
    reverses = started = done = false;
    updated = completed = {};
    return this;
}

Tween* Tween::animate(std::function<double()> read, std::function<void(double)> write, double end) {
    motions.push_back({std::move(read), std::move(write), end});
    return this;
}

Tween* Tween::setDelay(double seconds) {
    delay = seconds;
    return this;
}

Tween* Tween::setRepeat(int count) {
    passes = count;
    return this;
}

Tween* Tween::setReverse(bool reverse) {
    reverses = reverse;
    return this;
}

bool Tween::isDone() const {
    return done || !target || target->isDisposed();
}

void Tween::start() {
    started = true;
    for (Motion& motion : motions)
        motion.start = motion.read();
}

void Tween::write(double progress) {
    const double eased = easing(reverses && pass % 2 == 1 ? 1 - progress : progress);
    for (const Motion& motion : motions)
        motion.write(motion.start + (motion.end - motion.start) * eased);
}

void Tween::advance(double seconds) {
    const Ref<Object> held = target.lock();
    if (delay > 0) {
        delay -= seconds;
        if (delay > 1e-9)
            return;
        seconds = -delay;
        delay = 0;
    }
    if (!started)
        start();
    time += seconds;
    const bool endless = passes == 0 && duration > 0;
    // The tolerance allows for rounding when the frames are added up. A long frame may include the ends of
    // several runs; only the last position is shown.
    const double end = duration - 1e-9;
    while (duration > 0 && time >= end && (endless || pass + 1 < passes)) {
        time = std::max(0.0, time - duration);
        ++pass;
    }
    const bool over = time >= end && !endless;
    if (over)
        time = duration;
    write(duration > 0 ? time / duration : 1);
    updated(*this);
    if (over && !done) {
        done = true;
        // The called function may reset this tween. It is taken out of its field first, so that this does not
        // destroy the function while it is running.
        std::exchange(completed, {})(*this);
    }
}

Ref<Tween> tween(Object* target, double seconds, Easing easing) {
    auto motion = make<Tween>(target, seconds, easing);
    Clock::main().add(motion.get());
    return motion;
}

}  // namespace engine
