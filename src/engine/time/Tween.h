// A tween changes numbers of an object gradually over time, for instance its position.
#pragma once

#include "engine/time/Clock.h"

namespace engine {

/// A function that decides how fast a motion is at each moment. It converts the fraction of the time that has
/// passed into the fraction of the change that is done. Both begin at 0 and end at 1.
using Easing = double (*)(double);

namespace ease {
/// `in` starts slowly, `out` ends slowly, and `inOut` does both. `outBack` goes a little beyond the end and
/// comes back.
double linear(double t);
double in(double t);
double out(double t);
double inOut(double t);
double outBack(double t);
}  // namespace ease

/// One motion of one object. The tween does not keep its target alive, so that an object can hold its own
/// tweens. The tween ends when its target is disposed.
///
///     tween(lantern, 0.3)->animate(&Image::x, &Image::setX, 200)->onComplete(this, &LanternView::sort);
///
/// Functions for common motions of display objects (moveTo, fadeTo, scaleTo) are in engine/display/Motion.h.
class Tween : public Animated {
public:
    Tween(Object* target, double seconds, Easing easing = ease::linear);

    /// Changes one number of the target until it is `end`. The start value is read when the motion begins,
    /// after the delay.
    Tween* animate(std::function<double()> read, std::function<void(double)> write, double end);
    template <class Target, class Number, class Result>
    Tween* animate(Number (Target::*read)() const, Result (Target::*write)(Number), double end) {
        auto* object = dynamic_cast<Target*>(target.get());
        return animate([=] { return static_cast<double>((object->*read)()); },
                       [=](double value) { (object->*write)(static_cast<Number>(value)); }, end);
    }

    Tween* setDelay(double seconds);
    /// How many times the motion runs, or 0 to repeat it without end.
    Tween* setRepeat(int count);
    /// If true, every second run goes backwards.
    Tween* setReverse(bool reverse = true);

    /// Calls `function` after each change.
    template <class Owner, class Function>
    Tween* onUpdate(Owner* owner, Function function) {
        updateCallback = Callback<Tween&>(owner, std::move(function));
        return this;
    }
    /// Calls `function` once at the end of the motion, but not after cancel().
    template <class Owner, class Function>
    Tween* onComplete(Owner* owner, Function function) {
        completeCallback = Callback<Tween&>(owner, std::move(function));
        return this;
    }

    /// Removes the old motion and its callbacks, so that the tween can be used for a new motion. If the clock
    /// has already removed this tween, it must be added again.
    Tween* reset(Object* target, double seconds, Easing easing = ease::linear);
    /// Stops the motion at its current position, without calling the function of onComplete().
    void cancel() { isCompleted = true; }

    /// The seconds that have passed in the current run.
    double elapsedSeconds() const { return elapsedSeconds_; }
    /// The seconds that one run takes.
    double durationSeconds() const { return durationSeconds_; }

    void advance(double seconds) override;
    bool isDone() const override;

private:
    struct AnimatedNumber {
        std::function<double()> read;
        std::function<void(double)> write;
        double end;
        double start = 0;
    };

    void readStartValues();
    void writeValues(double progress);

    Weak<Object> target;
    std::vector<AnimatedNumber> animatedNumbers;
    double durationSeconds_ = 0;
    double elapsedSeconds_ = 0;
    double remainingDelay = 0;
    int runCount = 1;
    int currentRun = 0;
    bool isReversing = false;
    bool isStarted = false;
    bool isCompleted = false;
    Easing easing = ease::linear;
    Callback<Tween&> updateCallback;
    Callback<Tween&> completeCallback;
};

/// Creates a tween and adds it to the main clock.
Ref<Tween> tween(Object* target, double seconds, Easing easing = ease::linear);

}  // namespace engine
