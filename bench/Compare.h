// Measures how fast the game does something, compared with another way to do the same.
#pragma once

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

/// A clock that counts only the processor time of the current thread. Without a GPU, other threads draw the
/// pixels. That takes the same time in both ways, so it is left out.
struct ThreadTime {
    static std::chrono::nanoseconds now() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
    }
};

/// Runs both functions alternately. The result "times_faster" is the time of `other`, divided by the time of
/// `ours`.
template <class Clock = std::chrono::steady_clock, class Ours, class Other>
void compare(benchmark::State& state, Ours ours, Other other) {
    // The first run also prepares things such as shaders. It is not measured.
    ours();
    other();
    std::chrono::duration<double> oursTook{}, otherTook{};
    for (auto _ : state) {
        const auto start = Clock::now();
        ours();
        const auto oursEnd = Clock::now();
        other();
        oursTook += oursEnd - start;
        otherTook += Clock::now() - oursEnd;
        state.SetIterationTime(std::chrono::duration<double>(oursEnd - start).count());
    }
    state.counters["times_faster"] = otherTook / oursTook;
}
