// Measures our way of doing something against another way, in the same run.
#pragma once

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

/// What the program's own thread spends. Without a GPU other threads paint the pixels, on both sides the
/// same.
struct ThreadTime {
    static std::chrono::nanoseconds now() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
    }
};

/// Lets both take turns. "times_faster" says how often ours is done while the other is done once.
template <class Clock = std::chrono::steady_clock, class Ours, class Other>
void compare(benchmark::State& state, Ours ours, Other other) {
    // What is made ready once, such as shaders, is no part of it.
    ours();
    other();
    std::chrono::duration<double> oursTook{}, otherTook{};
    for (auto _ : state) {
        const auto start = Clock::now();
        ours();
        const auto between = Clock::now();
        other();
        oursTook += between - start;
        otherTook += Clock::now() - between;
        state.SetIterationTime(std::chrono::duration<double>(between - start).count());
    }
    state.counters["times_faster"] = otherTook / oursTook;
}
