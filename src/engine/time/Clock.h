// Frame time, which moves animations and delayed calls. It passes only when the program handles a frame. So
// it stops while the phone sleeps, unlike real time (see Timer.h).
#pragma once

#include "engine/core/Object.h"

namespace engine {

/// Anything that a clock can move, such as an animation or a delayed call.
class Animated : public Object {
public:
    /// Called in every step of the clock. `seconds` is the time since the last step.
    virtual void advance(double seconds) = 0;
    /// Returns true if the work is done. The clock then removes this object.
    virtual bool isDone() const { return false; }
};

/// Passes frame time on to all objects that were added.
class Clock : public Animated {
public:
    /// Does nothing if the clock already contains the object.
    void add(Animated* animated);
    void remove(Animated* animated);
    bool contains(const Animated* animated) const;
    int count() const { return static_cast<int>(animations.size()); }

    /// Advances all objects in the order in which they were added. An object that is added meanwhile begins
    /// with the next frame.
    void advance(double seconds) override;

    /// The clock that the program advances in every frame.
    static Clock& main();
    /// A clock for small animations that never end. It moves all of them together, 12 times a second, so that
    /// the screen is drawn less often.
    static Clock& lowFrameRate();

protected:
    void onDispose() override;

private:
    std::vector<Ref<Animated>> animations;
};

/// Calls a function after some frame time, once or several times.
class DelayedCall : public Animated {
public:
    /// Waits `seconds` before each call of `callback`. Ends after `callCount` calls, or never if `callCount`
    /// is -1.
    DelayedCall(double seconds, Callback<> callback, int callCount = 1);

    void cancel() { remainingCalls = 0; }
    /// Begins again from now, with a new interval and the original number of calls. If the clock has already
    /// removed this object, it must be added again.
    void restart(double seconds);

    void advance(double seconds) override;
    bool isDone() const override { return remainingCalls == 0; }

private:
    double intervalSeconds;
    double waitedSeconds = 0;
    int callCount;
    int remainingCalls;
    Callback<> callback;
};

/// Calls `function` after some seconds of frame time. If the owner is disposed or the returned object is
/// cancelled before that, `function` is not called.
template <class Owner, class Function>
Ref<DelayedCall> after(double seconds, Owner* owner, Function function) {
    auto call = make<DelayedCall>(seconds, Callback<>(owner, std::move(function)));
    Clock::main().add(call.get());
    return call;
}

/// Like after(), but calls `function` again and again: `times` times, or without end if `times` is 0. With 0
/// seconds, it is called once in every frame.
template <class Owner, class Function>
Ref<DelayedCall> every(double seconds, Owner* owner, Function function, int times = 0) {
    auto call = make<DelayedCall>(seconds, Callback<>(owner, std::move(function)), times ? times : -1);
    Clock::main().add(call.get());
    return call;
}

}  // namespace engine
