// The random number generator of the game and the local server. Tests give it a fixed seed, so that every run
// is the same.
#pragma once

#include <random>

namespace engine {

/// Use this on the main thread only, and not for secrets: its numbers can be predicted.
inline std::mt19937& randomGenerator() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

}  // namespace engine
