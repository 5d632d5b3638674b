// Real time, which also passes while the phone sleeps. Timers call functions at regular intervals.
#pragma once

#include "engine/core/Object.h"

namespace engine {

/// The real time. Tests can stop it and move it by hand.
class RealTime {
public:
    /// Milliseconds since an unknown moment. This time never goes backwards.
    static double now();
    /// Seconds since 1970.
    static double unixSeconds();
    /// Stops the time, so that only step() moves it. This is for tests, the game never calls it.
    static void stop();
    /// Like stop(), but also sets the date. For tests whose result depends on the date.
    static void stopAt(double unixSeconds);
    static void step(double milliseconds);
};

/// Calls a function at regular intervals of real time. A running timer stays alive without any other Ref.
class Timer : public Object {
public:
    /// After `maxCalls` calls the timer stops. With 0, the number of calls is not limited.
    template <class Owner, class Function>
    Timer(double milliseconds, Owner* owner, Function function, int maxCalls = 0)
        : delay_(milliseconds), maxCalls(maxCalls), callback(owner, std::move(function)) {}

    /// Does nothing if the timer is already running.
    void start();
    void stop();
    /// Stops the timer and sets the number of calls back to 0.
    void reset();
    bool isRunning() const { return isRunning_; }
    int callCount() const { return callCount_; }

    /// The milliseconds before each call. A running timer uses a new delay only after its next call.
    double delay() const { return delay_; }
    void setDelay(double milliseconds) { delay_ = milliseconds; }

    /// Calls the functions of all timers whose time has come, beginning with the earliest. The program's loop
    /// calls this each time it runs.
    static void fireDue();
    /// Milliseconds until the next timer fires, or a negative number if no timer is running.
    static double millisecondsUntilNext();
    static int runningCount();

protected:
    void onDispose() override;

private:
    void fire();

    double delay_;
    int maxCalls;
    int callCount_ = 0;
    double dueTime = 0;
    bool isRunning_ = false;
    Callback<> callback;
};

}  // namespace engine
