#include "engine/core/Background.h"

#include <SDL.h>

#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"

namespace engine {

namespace {

// After this time, deliverResults() leaves the rest to the next frame. Copying one large picture to the GPU
// takes about as long.
constexpr std::chrono::milliseconds A_TURNS_SHARE{4};

struct Job {
    std::function<void()> work;
    // Refers to objects of the main thread. Other threads may move this function, but must not call or
    // destroy it.
    std::function<void()> done;
};

// An exception in `work` is only logged. Its result then stays empty.
void attempt(const std::function<void()>& work) {
    try {
        work();
    } catch (const std::exception& error) {
        log(std::string("background: ") + error.what());
    }
}

class Workers {
public:
    Workers() {
        const unsigned cores = std::thread::hardware_concurrency();
        for (unsigned i = 0; i < std::clamp(cores, 2u, 9u) - 1; ++i)
            threads.emplace_back([this] {
                run();
                // Frees the error message that SDL keeps for each thread.
                SDL_TLSCleanup();
            });
    }

    ~Workers() {
        {
            const std::lock_guard lock(guard);
            ending = true;
        }
        changed.notify_all();
        for (std::thread& thread : threads)
            thread.join();
    }

    void add(Job job) {
        {
            const std::lock_guard lock(guard);
            waiting.push_back(std::move(job));
            ++unfinished;
        }
        changed.notify_all();
    }

    std::optional<Job> takeFinished() {
        const std::lock_guard lock(guard);
        if (finished.empty())
            return {};
        Job first = std::move(finished.front());
        finished.pop_front();
        return first;
    }

    /// Waits until no work is left. Returns false if there is no result to deliver either.
    bool awaitAll() {
        std::unique_lock lock(guard);
        changed.wait(lock, [&] { return unfinished == 0; });
        return !finished.empty();
    }

private:
    void run() {
        std::unique_lock lock(guard);
        while (true) {
            changed.wait(lock, [&] { return ending || !waiting.empty(); });
            if (ending)
                return;
            Job job = std::move(waiting.front());
            waiting.pop_front();
            lock.unlock();
            attempt(job.work);
            job.work = nullptr;
            lock.lock();
            finished.push_back(std::move(job));
            --unfinished;
            changed.notify_all();
        }
    }

    std::mutex guard;
    std::condition_variable changed;
    std::deque<Job> waiting;
    std::deque<Job> finished;
    int unfinished = 0;
    bool ending = false;
    std::vector<std::thread> threads;
};

// Created with the first job, because most programs and tests need no other threads.
std::unique_ptr<Workers> workers;

}  // namespace

void Background::start(std::function<void()> work, std::function<void()> done) {
    if (!workers)
        workers = std::make_unique<Workers>();
    workers->add({std::move(work), std::move(done)});
}

void Background::deliver() {
    using Clock = std::chrono::steady_clock;
    const Clock::time_point end = Clock::now() + A_TURNS_SHARE;
    while (workers) {
        const std::optional<Job> job = workers->takeFinished();
        if (!job)
            return;
        guarded(job->done);
        if (Clock::now() >= end)
            return;
    }
}

void Background::finish() {
    while (workers && workers->awaitAll())
        deliver();
}

}  // namespace engine
