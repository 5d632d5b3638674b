// How loud a sound is to the ear, which hardly hears the lowest tones and minds the sharp ones.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// In decibels, as broadcasters measure it (ITU-R BS.1770): the loudest stretch of so many seconds.
double loudness(const Stereo& sound, double seconds);

}  // namespace composer
