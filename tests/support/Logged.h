// What is logged while a test expects faults: kept off the screen, and there to be read. Slips (a
// missing text, an uncaught error) do not fail the test meanwhile.
#pragma once

#include <string>

#include "engine/core/Log.h"
#include "engine/core/Slip.h"

struct Logged {
    Logged() {
        engine::setLogOutput([this](std::string_view line) { (lines += line) += '\n'; });
    }
    ~Logged() {
        engine::setLogOutput({});
        engine::setSlipHandler(strict);
    }
    Logged(const Logged&) = delete;
    Logged& operator=(const Logged&) = delete;

    std::string lines;

private:
    const engine::SlipHandler strict = engine::setSlipHandler({});
};
