// Sounds as files.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// The sound as the bytes of an Ogg Vorbis file, about a tenth of its size.
std::string encodeOgg(const Stereo& sound);

}  // namespace composer
