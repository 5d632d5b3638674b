// What the server deals.
#pragma once

#include "game/base/Model.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"

namespace game::luckyDraw {

/// Raises "luckyDrawCardsResult" after every good reply.
class LuckyDrawModel : public Model {
public:
    void initialize() override;

    /// The last good reply; null before there is one.
    Ref<LotteryCardListVO> cardsListVo;

private:
    void onCards(const Reply& reply);
    void onPlayed(const Reply& reply);
};

}  // namespace game::luckyDraw
