// Writes sounds as Ogg Vorbis files.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// Returns the bytes of an Ogg Vorbis file.
std::string encodeOgg(const Stereo& sound);

}  // namespace composer
