// The page of the love letters. It shows the period of the activity, and a LoveLetterCanvas with everything
// else.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/loveLetter/LoveLetterCanvas.h"

namespace game::loveLetter {

class LoveLetterView : public ActivityPage {
public:
    const Ref<LoveLetterCanvas> loveLetterCanvas = make<LoveLetterCanvas>();

protected:
    void initialize() override;
    void commitData() override;
};

}  // namespace game::loveLetter
