/*
 * Moves numbers of a target from the values they have when the motion begins to their end values.
 * Each advance() first uses up the delay, then reads the start values once, finds the current run
 * and writes the eased values. The update callback follows every write, and the completion
 * callback follows the last one. The target is held weakly, so a lost target ends the tween.
 */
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
    const double fromEnd = t - 1;
    // Halfway, at 0.5, the result is already about 1.09. It then falls back to 1.
    return fromEnd * fromEnd * ((overshoot + 1) * fromEnd + overshoot) + 1;
}

}  // namespace ease

Tween::Tween(Object* target, double seconds, Easing easing) {
    reset(target, seconds, easing);
}

Tween* Tween::reset(Object* newTarget, double seconds, Easing newEasing) {
    target = newTarget;
    durationSeconds_ = seconds > 0 ? seconds : 0;
    easing = newEasing;
    // The numbers, delay, repeats and callbacks are all dropped, so they must be set again after a
    // reset.
    animatedNumbers.clear();
    elapsedSeconds_ = remainingDelay = 0;
    runCount = 1;
    currentRun = 0;
    isReversing = isStarted = isCompleted = false;
    updateCallback = completeCallback = {};
    return this;
}

Tween* Tween::animate(std::function<double()> read, std::function<void(double)> write, double end) {
    animatedNumbers.push_back({std::move(read), std::move(write), end});
    return this;
}

Tween* Tween::setDelay(double seconds) {
    remainingDelay = seconds;
    return this;
}

Tween* Tween::setRepeat(int count) {
    runCount = count;
    return this;
}

Tween* Tween::setReverse(bool reverse) {
    isReversing = reverse;
    return this;
}

bool Tween::isDone() const {
    return isCompleted || !target || target->isDisposed();
}

void Tween::readStartValues() {
    isStarted = true;
    for (AnimatedNumber& number : animatedNumbers)
        number.start = number.read();
}

void Tween::writeValues(double progress) {
    // Runs count from 0, so the odd ones go backwards. With two runs, a reversing tween therefore
    // finishes at its start value.
    const double eased = easing(isReversing && currentRun % 2 == 1 ? 1 - progress : progress);
    for (const AnimatedNumber& number : animatedNumbers)
        number.write(number.start + (number.end - number.start) * eased);
}

void Tween::advance(double seconds) {
    const Ref<Object> keepAlive = target.lock();
    if (remainingDelay > 0) {
        remainingDelay -= seconds;
        if (remainingDelay > 1e-9)
            return;
        // Time beyond the delay counts for the motion: a delay of 0.1 and a frame of 0.25 leave
        // 0.15.
        seconds = -remainingDelay;
        remainingDelay = 0;
    }
    if (!isStarted)
        readStartValues();
    elapsedSeconds_ += seconds;
    const bool isEndless = runCount == 0 && durationSeconds_ > 0;
    // The tolerance allows for rounding when the frames are added up. A long frame may include the ends of
    // several runs; only the last position is shown.
    const double runEnd = durationSeconds_ - 1e-9;
    while (durationSeconds_ > 0 && elapsedSeconds_ >= runEnd && (isEndless || currentRun + 1 < runCount)) {
        // With three runs of 1 second, 2.5 elapsed seconds become 0.5 in the last run. The
        // tolerance can make the difference slightly negative, hence the limit at 0.
        elapsedSeconds_ = std::max(0.0, elapsedSeconds_ - durationSeconds_);
        ++currentRun;
    }
    const bool isOver = elapsedSeconds_ >= runEnd && !isEndless;
    if (isOver)
        elapsedSeconds_ = durationSeconds_;
    // Without a duration there is nothing to divide by, so the end values are written at once.
    writeValues(durationSeconds_ > 0 ? elapsedSeconds_ / durationSeconds_ : 1);
    updateCallback(*this);
    // The update callback may have called cancel(), and then the completion callback must not run.
    if (isOver && !isCompleted) {
        isCompleted = true;
        // The called function may reset this tween, which empties `completeCallback`. So take the function
        // out of this field first: otherwise it would be destroyed while it is running.
        std::exchange(completeCallback, {})(*this);
    }
}

Ref<Tween> tween(Object* target, double seconds, Easing easing) {
    auto motion = make<Tween>(target, seconds, easing);
    Clock::main().add(motion.get());
    return motion;
}

}  // namespace engine
