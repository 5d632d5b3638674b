// Shows how many letters the player has and what can be in them, with buttons to open them.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game::loveLetter {

/// Raises "giveLoveLetterGirlRequest" with the number of letters that the player wants to open. The event
/// bubbles.
class LoveLetterCanvas : public Control {
public:
    /// Takes {award, gold, letter}: the possible rewards, the gold that the player must top up to get one
    /// letter, and the number of letters that he can open.
    void setData(const Value& letters) { update(this, letterData, letters, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomButton> addOpenButton(int letters, double x);

    Value letterData;
    Ref<List> rewards;
    Ref<AddImageLabel> priceLabel;
    Ref<CustomLabel> letterCountLabel;
    Ref<CustomButton> btnOpenOne;
    Ref<CustomButton> btnOpenFive;
};

}  // namespace game::loveLetter
