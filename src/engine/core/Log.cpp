#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace {

// Other threads write to the log too, for instance while they decode pictures.
std::mutex logMutex;
std::function<void(std::string_view)> logOutput;

}  // namespace

void log(std::string_view line) {
    const std::lock_guard lock(logMutex);
    if (logOutput)
        logOutput(line);
    else
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void setLogOutput(std::function<void(std::string_view line)> output) {
    const std::lock_guard lock(logMutex);
    logOutput = std::move(output);
}

}  // namespace engine
