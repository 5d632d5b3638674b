// The random number generator of the game and the local server. A test can give it a fixed seed, to get the
// same numbers in every run.
#pragma once

#include <random>

namespace engine {

/// Use this on the main thread only, and not for secrets: its numbers can be predicted.
inline std::mt19937& randomGenerator() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

}  // namespace engine
