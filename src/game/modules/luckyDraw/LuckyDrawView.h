// The window of the card lottery: the cards on the stage of a theatre, and below them how many cards the
// player can still turn over.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/luckyDraw/LuckyDrawInfoCanvas.h"
#include "game/modules/luckyDraw/LuckyDrawListCanvas.h"

namespace game::luckyDraw {

/// Raises "startLuckyDrawRequest" for a new game, and "playerLuckyDrawRequest" {pos} to turn over a card.
class LuckyDrawView : public Window {
public:
    void setData(Ref<LotteryCardListVO> cards);

    const Ref<LuckyDrawListCanvas> luckyDrawListCanvas = make<LuckyDrawListCanvas>();
    const Ref<LuckyDrawInfoCanvas> luckyDrawInfoCanvas = make<LuckyDrawInfoCanvas>();

protected:
    void initialize() override;
};

}  // namespace game::luckyDraw
