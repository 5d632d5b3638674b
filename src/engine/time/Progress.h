// For shows that are reckoned from their age in each frame.
#pragma once

#include <algorithm>

namespace engine {

/// How far a step has come that begins at one moment and takes so long: from 0 to 1.
constexpr double progressAt(double now, double begins, double takes) {
    return std::clamp((now - begins) / takes, 0.0, 1.0);
}

}  // namespace engine
