#include "game/modules/luckyDraw/LuckyDrawModel.h"

#include "game/net/cmd/CardSetCmd.h"

namespace game::luckyDraw {

void LuckyDrawModel::initialize() {
    const ServiceOptions spends{.once = true, .asksAgain = "get_lottery_info"};
    addService("get_lottery_info", CardSetCmd::DEST, CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onCards);
    // The same for the city's button, while the player looks at something else.
    addService("watch_lottery_info", CardSetCmd::DEST, CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onCards,
               {.covers = false});
    addService("begin_lottery", CardSetCmd::DEST, CardSetCmd::BEGIN_LOTTERY, &LuckyDrawModel::onPlayed,
               spends);
    addService("lottery_proc", CardSetCmd::DEST, CardSetCmd::LOTTERY_PROC, &LuckyDrawModel::onPlayed, spends);
}

// What is refused may have been so yesterday: at midnight there are other cards.
void LuckyDrawModel::onPlayed(const Reply& reply) {
    onCards(reply);
    if (!reply.accepted() && !reply.value.isNone())
        request("get_lottery_info");
}

void LuckyDrawModel::onCards(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    cardsListVo = reply.value.to<LotteryCardListVO>();
    dispatch("luckyDrawCardsResult");
}

}  // namespace game::luckyDraw
