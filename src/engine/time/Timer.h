// Real time: timers reckon from a deadline, so that a suspended phone catches up.
#pragma once

#include "engine/core/Object.h"

namespace engine {

/// A monotonic clock in milliseconds. Tests step it by hand.
class RealTime {
public:
    static double now();
    /// Unix time in seconds, moved along with stepped time.
    static double unixSeconds();
    /// From now on time passes only by step(); tests need it, the game never does.
    static void stop();
    /// The same at a fixed date, for a test that must run alike every time.
    static void stopAt(double unixSeconds);
    static void step(double milliseconds);
};

/// Calls again and again, or so many times, every so many milliseconds of real time.
class Timer : public Object {
public:
    /// Without a count it runs until it is stopped.
    template <class Owner, class Function>
    Timer(double milliseconds, Owner* owner, Function function, int count = 0)
        : interval(milliseconds), count(count), callback(owner, std::move(function)) {}

    /// Starting a running timer changes nothing.
    void start();
    void stop();
    /// Stops and forgets how often it has fired.
    void reset();
    bool isRunning() const { return running; }
    int fired() const { return calls; }

    double delay() const { return interval; }
    void setDelay(double milliseconds) { interval = milliseconds; }

    /// Fires what is due, the earliest first; the program's loop calls it once a turn.
    static void fireDue();
    /// Milliseconds until the next one is due; negative when there is none.
    static double nextDue();
    static int runningCount();

protected:
    void onDispose() override;

private:
    void fire();

    double interval;
    int count;
    int calls = 0;
    double due = 0;
    bool running = false;
    Callback<> callback;
};

}  // namespace engine
