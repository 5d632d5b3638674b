// Shows how good the cards of the lottery are, how many of them the player can still turn over, and the
// button that starts the game.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "startLuckyDraw" when the player taps the button that starts the game.
class LuckyDrawInfoCanvas : public Control {
public:
    void setData(Ref<LotteryCardListVO> cards);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<LotteryCardListVO> cards;
    Ref<CustomLabel> stateLabel;
    Ref<CustomLabel> freeCardsLabel;
    Ref<CustomLabel> paidCardsLabel;
    Ref<CustomButton> btnStart;
};

}  // namespace game::luckyDraw
