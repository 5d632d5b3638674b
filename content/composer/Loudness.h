// Measures how loud a sound seems to the ear, which hears low tones less well than high ones.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// Returns the loudness in decibels, measured as broadcasters do it (ITU-R BS.1770). Only the loudest part of
/// the sound counts; `windowSeconds` is the length of that part.
double loudness(const Stereo& sound, double windowSeconds);

}  // namespace composer
