// The letters that the player holds, and what comes out of them.
#pragma once

#include "game/controls/EventPage.h"

namespace game::loveLetter {

class LoveLetterModel : public EventPageModel {
public:
    void initialize() override;
};

}  // namespace game::loveLetter
