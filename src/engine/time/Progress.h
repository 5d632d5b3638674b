// For animations that calculate their state in each frame from the time since they began.
#pragma once

#include <algorithm>

namespace engine {

/// Returns how much of a step is done, from 0 to 1. The step begins at the time `start`, and all times have
/// the same unit.
constexpr double progressAt(double now, double start, double duration) {
    return std::clamp((now - start) / duration, 0.0, 1.0);
}

}  // namespace engine
