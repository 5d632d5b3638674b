// Sends the requests of the card lottery, and stores its state.
#pragma once

#include "game/base/Model.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "luckyDrawCardsResult" whenever the server has sent a new state.
class LuckyDrawModel : public Model {
public:
    void initialize() override;

    /// The last state that the server has sent, or null.
    Ref<LotteryCardListVO> cardsListVo;

private:
    void onCards(const Reply& reply);
    void onPlayed(const Reply& reply);
};

}  // namespace game::luckyDraw
