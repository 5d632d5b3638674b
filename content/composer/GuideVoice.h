// Makes the voice of the guide, who explains the game to new players, from her texts. The voice sounds like
// somebody who speaks behind a wall: each character is a short note, and each punctuation mark is a pause.
#pragma once

#include "content/composer/Score.h"

namespace composer {

/// Returns the score for one text. The same text always sounds the same.
Score makeVoiceScore(const std::string& name, const std::string& words);

/// Returns the scores for everything that the guide says aloud. `texts` is the content of the guide's
/// language file. A few talks tell the story; the player reads them in silence, so they are left out.
std::vector<Score> makeGuideScores(const std::string& texts);

}  // namespace composer
