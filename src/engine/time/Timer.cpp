#include "engine/time/Timer.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "engine/core/Guard.h"

namespace engine {

namespace {

// After a long sleep a timer is at most this many intervals late. It skips the older calls.
constexpr int MAX_INTERVALS_LATE = 1;
// Timers can fire this much too early. The sum of 60 frames can be slightly less than one second, because of
// rounding.
constexpr double TOLERANCE_MILLISECONDS = 0.001;

bool isTimeStopped = false;
double stoppedNow = 0;
double stoppedUnixSeconds = 0;

// This clock goes on while the phone sleeps, unlike std::chrono::steady_clock.
#ifdef CLOCK_BOOTTIME
constexpr clockid_t CLOCK_WITH_SLEEP = CLOCK_BOOTTIME;
#else
constexpr clockid_t CLOCK_WITH_SLEEP = CLOCK_MONOTONIC;
#endif

double systemNow() {
    timespec time{};
    clock_gettime(CLOCK_WITH_SLEEP, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

double systemUnixSeconds() {
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

std::vector<Ref<Timer>>& runningTimers() {
    static std::vector<Ref<Timer>> timers;
    return timers;
}

}  // namespace

double RealTime::now() {
    return isTimeStopped ? stoppedNow : systemNow();
}

double RealTime::unixSeconds() {
    return isTimeStopped ? stoppedUnixSeconds : systemUnixSeconds();
}

void RealTime::stop() {
    stoppedNow = now();
    stoppedUnixSeconds = unixSeconds();
    isTimeStopped = true;
}

void RealTime::stopAt(double unixSeconds) {
    stop();
    stoppedUnixSeconds = unixSeconds;
}

void RealTime::step(double milliseconds) {
    stoppedNow += milliseconds;
    stoppedUnixSeconds += milliseconds / 1000;
}

void Timer::start() {
    if (isRunning_ || isDisposed())
        return;
    isRunning_ = true;
    dueTime = RealTime::now() + delay_;
    runningTimers().emplace_back(this);
}

void Timer::stop() {
    isRunning_ = false;
    std::erase(runningTimers(), Ref<Timer>(this));
}

void Timer::reset() {
    stop();
    callCount_ = 0;
}

void Timer::onDispose() {
    stop();
    Object::onDispose();
}

void Timer::fire() {
    const Ref<Timer> keepAlive(this);
    ++callCount_;
    dueTime = std::max(dueTime + delay_, RealTime::now() - MAX_INTERVALS_LATE * delay_);
    if ((maxCalls > 0 && callCount_ >= maxCalls) || !callback.isAlive())
        stop();
    runGuarded(callback);
}

void Timer::fireDue() {
    const double now = RealTime::now() + TOLERANCE_MILLISECONDS;
    // Each timer fires at most once in each call. Otherwise a timer with an interval of 0 would keep the
    // program here forever.
    std::vector<Ref<Timer>> dueTimers;
    for (const Ref<Timer>& timer : runningTimers())
        if (timer->dueTime <= now)
            dueTimers.push_back(timer);
    std::stable_sort(dueTimers.begin(), dueTimers.end(),
                     [](const auto& a, const auto& b) { return a->dueTime < b->dueTime; });
    for (const Ref<Timer>& timer : dueTimers)
        if (timer->isRunning_ && timer->dueTime <= now)
            timer->fire();
}

int Timer::runningCount() {
    return static_cast<int>(runningTimers().size());
}

double Timer::millisecondsUntilNext() {
    double next = -1;
    for (const Ref<Timer>& timer : runningTimers()) {
        const double wait = std::max(0.0, timer->dueTime - RealTime::now());
        next = next < 0 ? wait : std::min(next, wait);
    }
    return next;
}

}  // namespace engine
