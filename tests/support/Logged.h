// Collects the log in `lines` instead of printing it, as long as the object exists. Meanwhile, mistakes such
// as a missing text or an uncaught error do not fail the test.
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
