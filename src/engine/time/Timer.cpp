#include "engine/time/Timer.h"

#include <algorithm>
#include <chrono>

#include "engine/core/Guard.h"

namespace engine {

namespace {

// After a long sleep a timer is at most this many intervals late. It skips the older calls.
constexpr int MOST_CATCHING_UP = 1;
// Timers may fire this much too early. The sum of 60 frames can be slightly less than one second, because of
// rounding.
constexpr double HAIR = 0.001;

bool stepped = false;
double steppedNow = 0;
double steppedUnix = 0;

double systemNow() {
    using namespace std::chrono;
    return duration<double, std::milli>(steady_clock::now().time_since_epoch()).count();
}

double systemUnix() {
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

std::vector<Ref<Timer>>& runningTimers() {
    static std::vector<Ref<Timer>> timers;
    return timers;
}

}  // namespace

double RealTime::now() {
    return stepped ? steppedNow : systemNow();
}

double RealTime::unixSeconds() {
    return stepped ? steppedUnix : systemUnix();
}

void RealTime::stop() {
    steppedNow = now();
    steppedUnix = unixSeconds();
    stepped = true;
}

void RealTime::stopAt(double unixSeconds) {
    stop();
    steppedUnix = unixSeconds;
}

void RealTime::step(double milliseconds) {
    steppedNow += milliseconds;
    steppedUnix += milliseconds / 1000;
}

void Timer::start() {
    if (running || isDisposed())
        return;
    running = true;
    due = RealTime::now() + interval;
    runningTimers().emplace_back(this);
}

void Timer::stop() {
    running = false;
    std::erase(runningTimers(), Ref<Timer>(this));
}

void Timer::reset() {
    stop();
    calls = 0;
}

void Timer::onDispose() {
    stop();
    Object::onDispose();
}

void Timer::fire() {
    const Ref<Timer> held(this);
    ++calls;
    due = std::max(due + interval, RealTime::now() - MOST_CATCHING_UP * interval);
    if ((count > 0 && calls >= count) || !callback.isAlive())
        stop();
    guarded(callback);
}

void Timer::fireDue() {
    const double now = RealTime::now() + HAIR;
    // Each timer fires at most once in each call. Otherwise a timer with an interval of 0 would keep the
    // program here forever.
    std::vector<Ref<Timer>> ready;
    for (const Ref<Timer>& timer : runningTimers())
        if (timer->due <= now)
            ready.push_back(timer);
    std::stable_sort(ready.begin(), ready.end(),
                     [](const auto& a, const auto& b) { return a->due < b->due; });
    for (const Ref<Timer>& timer : ready)
        if (timer->running && timer->due <= now)
            timer->fire();
}

int Timer::runningCount() {
    return static_cast<int>(runningTimers().size());
}

double Timer::nextDue() {
    double next = -1;
    for (const Ref<Timer>& timer : runningTimers()) {
        const double wait = std::max(0.0, timer->due - RealTime::now());
        next = next < 0 ? wait : std::min(next, wait);
    }
    return next;
}

}  // namespace engine
