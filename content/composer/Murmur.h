// Words as they are heard through a wall: each character a short note, marks are breaths.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// The same words always sound alike.
Score murmur(const std::string& name, const std::string& words);

/// What the guide says aloud, by the names of its clips: all talks of this file of texts but those of the story,
/// which are read in silence.
std::vector<Score> guideVoices(const std::string& texts);

}  // namespace composer
