// What is logged while a test expects faults: kept off the screen, and there to be read.
#pragma once

#include <string>

#include "engine/core/Log.h"

struct Logged {
    Logged() {
        engine::setLogOutput([this](std::string_view line) { (lines += line) += '\n'; });
    }
    ~Logged() { engine::setLogOutput({}); }
    Logged(const Logged&) = delete;
    Logged& operator=(const Logged&) = delete;

    std::string lines;
};
