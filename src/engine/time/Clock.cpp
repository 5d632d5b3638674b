#include "engine/time/Clock.h"

#include <algorithm>

#include "engine/core/Guard.h"

namespace engine {

void Clock::add(Animated* animated) {
    if (animated && !contains(animated))
        held.emplace_back(animated);
}

// Only empties the object's slot in the list, because the clock may be going through the list right now.
// advance() removes the empty slots.
void Clock::remove(Animated* animated) {
    std::replace(held.begin(), held.end(), Ref<Animated>(animated), {});
}

bool Clock::contains(const Animated* animated) const {
    return animated && std::find(held.begin(), held.end(), animated) != held.end();
}

void Clock::advance(double seconds) {
    const std::size_t count = held.size();
    for (std::size_t i = 0; i < count && i < held.size(); ++i) {
        const Ref<Animated> animated = held[i];
        if (!animated || animated->isDisposed())
            continue;
        if (!animated->isDone())
            guarded([&] { animated->advance(seconds); });
        if (animated->isDone())
            remove(animated.get());
    }
    std::erase_if(held, [](const Ref<Animated>& animated) { return !animated || animated->isDisposed(); });
}

void Clock::onDispose() {
    held.clear();
    Animated::onDispose();
}

Clock& Clock::main() {
    static const Ref<Clock> clock = make<Clock>();
    return *clock;
}

namespace {

class CalmClock : public Clock {
public:
    void advance(double seconds) override {
        constexpr double STEP = 1.0 / 12;
        waited += seconds;
        if (waited >= STEP - 1e-9)
            Clock::advance(std::exchange(waited, 0));
    }

private:
    double waited = 0;
};

}  // namespace

Clock& Clock::calm() {
    static const Ref<Clock> clock = make<CalmClock>();
    main().add(clock.get());
    return *clock;
}

DelayedCall::DelayedCall(double seconds, Callback<> callback, int repeats)
    : interval(seconds), repeats(repeats), left(repeats), callback(std::move(callback)) {
}

void DelayedCall::restart(double seconds) {
    interval = seconds;
    waited = 0;
    left = repeats;
}

void DelayedCall::advance(double seconds) {
    waited += seconds;
    // The tolerance allows for rounding: 60 frames of 1/60 second must be one second.
    while (left != 0 && callback.isAlive() && waited >= interval - 1e-9) {
        waited -= interval;
        if (left > 0)
            --left;
        callback();
        if (interval <= 0)
            break;
    }
    if (!callback.isAlive())
        left = 0;
}

}  // namespace engine
