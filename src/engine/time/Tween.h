// Tweens: properties interpolated over time.
#pragma once

#include "engine/time/Clock.h"

namespace engine {

/// An easing function: from elapsed time to progress, both from 0 to 1.
using Easing = double (*)(double);

namespace ease {
double linear(double t);
double in(double t);
double out(double t);
double inOut(double t);
double outBack(double t);
}  // namespace ease

/// One motion of one object. It does not keep its target alive, so that an object may keep its own motions;
/// it ends when the target is disposed or gone.
///
///     tween(card, 0.3)->to(&Card::setX, card->x(), 200)->onComplete(this, &Hand::sort);
///
/// The creators for display objects (moveTo, fadeTo, scaleTo) stand in engine/display/Motion.h.
class Tween : public Animated {
public:
    Tween(Object* target, double seconds, Easing easing = ease::linear);

    /// Moves one number. Its start is read when the motion begins, after the delay.
    Tween* animate(std::function<double()> read, std::function<void(double)> write, double end);
    template <class Target, class Number, class Result>
    Tween* animate(Number (Target::*read)() const, Result (Target::*write)(Number), double end) {
        auto* object = dynamic_cast<Target*>(target.get());
        return animate([=] { return static_cast<double>((object->*read)()); },
                       [=](double value) { (object->*write)(static_cast<Number>(value)); }, end);
    }

    Tween* setDelay(double seconds);
    /// How many passes; 0 is endless.
    Tween* setRepeat(int passes);
    /// Ping-pong: every second pass runs backwards.
    Tween* setReverse(bool reverse = true);

    template <class Owner, class Function>
    Tween* onUpdate(Owner* owner, Function function) {
        updated = Callback<Tween&>(owner, std::move(function));
        return this;
    }
    template <class Owner, class Function>
    Tween* onComplete(Owner* owner, Function function) {
        completed = Callback<Tween&>(owner, std::move(function));
        return this;
    }

    /// Empties the tween for another motion; it must then be added to its clock again.
    Tween* reset(Object* target, double seconds, Easing easing = ease::linear);
    /// Ends the motion where it is, without "complete".
    void cancel() { done = true; }

    double elapsed() const { return time; }
    double total() const { return duration; }

    void advance(double seconds) override;
    bool isDone() const override;

private:
    struct Motion {
        std::function<double()> read;
        std::function<void(double)> write;
        double end;
        double start = 0;
    };

    void start();
    void write(double progress);

    Weak<Object> target;
    std::vector<Motion> motions;
    double duration = 0;
    double time = 0;
    double delay = 0;
    int passes = 1;
    int pass = 0;
    bool reverses = false;
    bool started = false;
    bool done = false;
    Easing easing = ease::linear;
    Callback<Tween&> updated;
    Callback<Tween&> completed;
};

/// A motion on the main clock.
Ref<Tween> tween(Object* target, double seconds, Easing easing = ease::linear);

}  // namespace engine
