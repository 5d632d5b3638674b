// Frame time: tweens, clips and delayed calls move with the frames that are drawn.
#pragma once

#include "engine/core/Object.h"

namespace engine {

/// Anything that moves with a clock.
class Animated : public Object {
public:
    /// `seconds` have passed.
    virtual void advance(double seconds) = 0;
    /// A finished one is dropped by its clock.
    virtual bool isDone() const { return false; }
};

class Clock : public Animated {
public:
    /// Adding what is there already changes nothing.
    void add(Animated* animated);
    void remove(Animated* animated);
    bool contains(const Animated* animated) const;
    int count() const { return static_cast<int>(held.size()); }

    /// Advances all in the order they were added. One that is added meanwhile starts with the next frame.
    void advance(double seconds) override;

    /// The clock that the frame loop drives.
    static Clock& main();
    /// For small idle animations. It ticks 12 times a second, all of them together, so that an idle screen
    /// is seldom redrawn.
    static Clock& calm();

protected:
    void onDispose() override;

private:
    std::vector<Ref<Animated>> held;
};

/// A function called when some frame time has passed, once or several times.
class DelayedCall : public Animated {
public:
    DelayedCall(double seconds, Callback<> callback, int repeats = 1);

    void cancel() { left = 0; }
    /// Starts the waiting again, also for a call that was done; it must then be added to its clock again.
    void restart(double seconds);

    void advance(double seconds) override;
    bool isDone() const override { return left == 0; }

private:
    double interval;
    double waited = 0;
    int repeats;
    int left;
    Callback<> callback;
};

/// Calls after some seconds of frame time. Cancel it by its handle; it dies with its owner.
template <class Owner, class Function>
Ref<DelayedCall> after(double seconds, Owner* owner, Function function) {
    auto call = make<DelayedCall>(seconds, Callback<>(owner, std::move(function)));
    Clock::main().add(call.get());
    return call;
}

/// Calls every so many seconds of frame time; endlessly when `times` is 0.
template <class Owner, class Function>
Ref<DelayedCall> every(double seconds, Owner* owner, Function function, int times = 0) {
    auto call = make<DelayedCall>(seconds, Callback<>(owner, std::move(function)), times ? times : -1);
    Clock::main().add(call.get());
    return call;
}

}  // namespace engine
