// Loads the number of the player's letters, and opens them.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::loveLetter {

class LoveLetterModel : public ActivityPageModel {
public:
    void initialize() override;
};

}  // namespace game::loveLetter
