// Connects the page of the love letters with its model.
#pragma once

#include "game/controls/ActivityPage.h"

namespace game::loveLetter {

class LoveLetterController : public ActivityPageController {
protected:
    void initialize() override;
};

}  // namespace game::loveLetter
