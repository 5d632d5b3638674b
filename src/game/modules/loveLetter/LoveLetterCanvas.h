// The letters and what may be in them.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game::loveLetter {

/// "giveLoveLetterGirlRequest" with the number of letters to open bubbles up from it.
class LoveLetterCanvas : public Control {
public:
    /// {award, gold, letter}: the possible rewards, the price of a letter in top-ups, the letters held.
    void setData(const Value& letters) { update(this, shown, letters, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomButton> openButton(int letters, double x);

    Value shown;
    Ref<List> rewards;
    Ref<AddImageLabel> price;
    Ref<CustomLabel> count;
    Ref<CustomButton> openOne;
    Ref<CustomButton> openFive;
};

}  // namespace game::loveLetter
