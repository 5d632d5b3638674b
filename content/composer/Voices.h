// The instruments.
#pragma once

#include <string>
#include <vector>

namespace composer {

constexpr int RATE = 44100;

using Wave = std::vector<float>;

/// One note of an instrument: as long as it rings, which may be longer than it is held.
using Voice = Wave (*)(double frequency, double seconds);

/// Throws for an instrument that nobody plays.
Voice voice(const std::string& instrument);

}  // namespace composer
