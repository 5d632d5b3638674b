// Collects the log in `lines` instead of printing it, as long as the object exists. Meanwhile, mistakes such
// as a missing text or an uncaught error do not fail the test.
#pragma once

#include <string>

#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"

struct LogCapture {
    LogCapture() {
        engine::setLogOutput([this](std::string_view line) { (lines += line) += '\n'; });
    }
    ~LogCapture() {
        engine::setLogOutput({});
        engine::setMistakeHandler(formerHandler);
    }
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    std::string lines;

private:
    const engine::MistakeHandler formerHandler = engine::setMistakeHandler({});
};
