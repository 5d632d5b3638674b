// How many cards may still be turned, and the button that starts a deal.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "startLuckyDraw".
class LuckyDrawInfoCanvas : public Control {
public:
    void setData(Ref<LotteryCardListVO> cards);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<LotteryCardListVO> cards;
    Ref<CustomLabel> state;
    Ref<CustomLabel> freeTurns;
    Ref<CustomLabel> paidTurns;
    Ref<CustomButton> start;
};

}  // namespace game::luckyDraw
