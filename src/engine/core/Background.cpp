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

// After this time, deliverResults() leaves the other results to the next frame.
constexpr std::chrono::milliseconds MAX_DELIVERY_TIME{4};

struct Job {
    std::function<void()> work;
    // Refers to objects of the main thread. Other threads may move this function, but must not call or
    // destroy it.
    std::function<void()> onDone;
};

// An exception in `work` is only logged. Its result then stays empty.
void runAndLogErrors(const std::function<void()>& work) {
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
            const std::lock_guard lock(jobsMutex);
            isEnding = true;
        }
        jobsChanged.notify_all();
        for (std::thread& thread : threads)
            thread.join();
    }

    void add(Job job) {
        {
            const std::lock_guard lock(jobsMutex);
            waitingJobs.push_back(std::move(job));
            ++unfinishedCount;
        }
        jobsChanged.notify_all();
    }

    std::optional<Job> takeFinished() {
        const std::lock_guard lock(jobsMutex);
        if (finishedJobs.empty())
            return {};
        Job first = std::move(finishedJobs.front());
        finishedJobs.pop_front();
        return first;
    }

    /// Waits until all work is done. Returns whether there are results to deliver.
    bool waitForAll() {
        std::unique_lock lock(jobsMutex);
        jobsChanged.wait(lock, [&] { return unfinishedCount == 0; });
        return !finishedJobs.empty();
    }

private:
    void run() {
        std::unique_lock lock(jobsMutex);
        while (true) {
            jobsChanged.wait(lock, [&] { return isEnding || !waitingJobs.empty(); });
            if (isEnding)
                return;
            Job job = std::move(waitingJobs.front());
            waitingJobs.pop_front();
            lock.unlock();
            runAndLogErrors(job.work);
            job.work = nullptr;
            lock.lock();
            finishedJobs.push_back(std::move(job));
            --unfinishedCount;
            jobsChanged.notify_all();
        }
    }

    std::mutex jobsMutex;
    std::condition_variable jobsChanged;
    std::deque<Job> waitingJobs;
    std::deque<Job> finishedJobs;
    int unfinishedCount = 0;
    bool isEnding = false;
    std::vector<std::thread> threads;
};

// Created with the first job, because many tests need no other threads.
std::unique_ptr<Workers> workers;

}  // namespace

void Background::start(std::function<void()> work, std::function<void()> onDone) {
    if (!workers)
        workers = std::make_unique<Workers>();
    workers->add({std::move(work), std::move(onDone)});
}

void Background::deliverResults() {
    using Clock = std::chrono::steady_clock;
    const Clock::time_point deadline = Clock::now() + MAX_DELIVERY_TIME;
    while (workers) {
        const std::optional<Job> job = workers->takeFinished();
        if (!job)
            return;
        runGuarded(job->onDone);
        if (Clock::now() >= deadline)
            return;
    }
}

void Background::waitForAll() {
    while (workers && workers->waitForAll())
        deliverResults();
}

void Background::end() {
    workers.reset();
}

}  // namespace engine
