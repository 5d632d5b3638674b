// Shows how many cards the player can still turn over, and the button that starts a new game.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "startLuckyDraw" when the player taps this button.
class LuckyDrawInfoCanvas : public Control {
public:
    void setData(Ref<LotteryCardListVO> cards);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<LotteryCardListVO> cards;
    Ref<CustomLabel> stateLabel;
    Ref<CustomLabel> freeDrawsLabel;
    Ref<CustomLabel> paidDrawsLabel;
    Ref<CustomButton> btnStart;
};

}  // namespace game::luckyDraw
