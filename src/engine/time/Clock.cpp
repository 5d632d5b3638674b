/*
 * Passes the seconds of each frame to a list of owned objects. Callbacks may change this list
 * during a pass, so a removed entry becomes null at first and is erased after the loop. A clock is
 * itself Animated: the low frame rate clock hangs in the main one, saves up time and hands it on
 * in larger steps.
 */
#include "engine/time/Clock.h"

#include <algorithm>

#include "engine/core/Guard.h"

namespace engine {

void Clock::add(Animated* animated) {
    if (animated && !contains(animated))
        animations.emplace_back(animated);
}

// Only replaces the object with null, because advance() may be going through the list right now. advance()
// removes the null entries at its end.
void Clock::remove(Animated* animated) {
    std::replace(animations.begin(), animations.end(), Ref<Animated>(animated), {});
}

bool Clock::contains(const Animated* animated) const {
    return animated && std::find(animations.begin(), animations.end(), animated) != animations.end();
}

void Clock::advance(double seconds) {
    const std::size_t count = animations.size();
    // Objects added during the loop lie behind `count`. The second check ends the loop if this
    // clock is disposed meanwhile, which empties the list.
    for (std::size_t i = 0; i < count && i < animations.size(); ++i) {
        const Ref<Animated> animated = animations[i];
        if (!animated || animated->isDisposed())
            continue;
        if (!animated->isDone())
            runGuarded([&] { animated->advance(seconds); });
        if (animated->isDone())
            remove(animated.get());
    }
    std::erase_if(animations,
                  [](const Ref<Animated>& animated) { return !animated || animated->isDisposed(); });
}

void Clock::onDispose() {
    animations.clear();
    Animated::onDispose();
}

Clock& Clock::main() {
    static const Ref<Clock> clock = make<Clock>();
    return *clock;
}

namespace {

class LowFrameRateClock : public Clock {
public:
    void advance(double seconds) override {
        constexpr double STEP_SECONDS = 1.0 / 12;
        waitedSeconds += seconds;
        // Five frames of 1/60 second make one step. All of the saved time is passed on, so a frame
        // of 0.2 seconds gives one longer step.
        if (waitedSeconds >= STEP_SECONDS - 1e-9)
            Clock::advance(std::exchange(waitedSeconds, 0));
    }

private:
    double waitedSeconds = 0;
};

}  // namespace

Clock& Clock::lowFrameRate() {
    static const Ref<Clock> clock = make<LowFrameRateClock>();
    main().add(clock.get());
    return *clock;
}

DelayedCall::DelayedCall(double seconds, Callback<> callback, int callCount)
    : intervalSeconds(seconds),
      callCount(callCount),
      remainingCalls(callCount),
      callback(std::move(callback)) {
}

void DelayedCall::restart(double seconds) {
    intervalSeconds = seconds;
    waitedSeconds = 0;
    remainingCalls = callCount;
}

void DelayedCall::advance(double seconds) {
    waitedSeconds += seconds;
    // The tolerance allows for rounding: 60 frames of 1/60 second must be one second.
    while (remainingCalls != 0 && callback.isAlive() && waitedSeconds >= intervalSeconds - 1e-9) {
        // With an interval of 0.5, a frame of 1.2 seconds gives two calls and leaves 0.2.
        waitedSeconds -= intervalSeconds;
        // Counts before the call, so that restart() inside the callback gets its full number of
        // calls.
        if (remainingCalls > 0)
            --remainingCalls;
        callback();
        if (intervalSeconds <= 0)
            break;
    }
    if (!callback.isAlive())
        remainingCalls = 0;
}

}  // namespace engine
