// The one random number generator of game and local server. Tests seed it, so that a run can be replayed.
#pragma once

#include <random>

namespace engine {

/// Not for secrets. Main thread only.
inline std::mt19937& chance() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

}  // namespace engine
