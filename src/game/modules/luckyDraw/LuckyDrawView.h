// A theatre: the cards on its stage, and below it what may still be turned.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/luckyDraw/LuckyDrawInfoCanvas.h"
#include "game/modules/luckyDraw/LuckyDrawListCanvas.h"

namespace game::luckyDraw {

/// Raises "startLuckyDrawRequest", and "playerLuckyDrawRequest" with the {pos} of a card to turn.
class LuckyDrawView : public Window {
public:
    void setData(Ref<LotteryCardListVO> cards);

    const Ref<LuckyDrawListCanvas> luckyDrawListCanvas = make<LuckyDrawListCanvas>();
    const Ref<LuckyDrawInfoCanvas> luckyDrawInfoCanvas = make<LuckyDrawInfoCanvas>();

protected:
    void initialize() override;
};

}  // namespace game::luckyDraw
