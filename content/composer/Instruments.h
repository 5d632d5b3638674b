// The instruments that play the scores.
#pragma once

#include <string>
#include <vector>

namespace composer {

/// Samples a second.
constexpr int SAMPLE_RATE = 44100;

/// The samples of a sound. A finished sound contains values between -1 and 1.
using Wave = std::vector<float>;

/// Plays one note of an instrument. `seconds` says how long the note is held; the wave can be longer, because
/// many instruments sound on.
using Instrument = Wave (*)(double frequency, double seconds);

/// Returns the instrument with this name. Throws when there is none.
Instrument findInstrument(const std::string& instrument);

}  // namespace composer
