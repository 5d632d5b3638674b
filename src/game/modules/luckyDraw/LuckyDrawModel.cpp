#include "game/modules/luckyDraw/LuckyDrawModel.h"

#include "game/net/cmd/CardSetCmd.h"

namespace game::luckyDraw {

void LuckyDrawModel::initialize() {
    const ServiceOptions optionsForChanges{.dropsRepeats = true, .reloadService = "get_lottery_info"};
    addService("get_lottery_info", CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onCards);
    // The same request, but it does not cover the screen. It is used while this window is closed, and updates
    // the city's button.
    addService("watch_lottery_info", CardSetCmd::GET_LOTTERY_INFO, &LuckyDrawModel::onCards,
               {.coversScreen = false});
    addService("begin_lottery", CardSetCmd::BEGIN_LOTTERY, &LuckyDrawModel::onPlayed, optionsForChanges);
    addService("lottery_proc", CardSetCmd::LOTTERY_PROC, &LuckyDrawModel::onPlayed, optionsForChanges);
}

// Handles the reply when the player has started a game or turned over a card. After a refusal, loads the
// cards again, because they change at midnight and the window may still show those of yesterday.
void LuckyDrawModel::onPlayed(const Reply& reply) {
    onCards(reply);
    if (!reply.accepted() && !reply.value.isNone())
        request("get_lottery_info");
}

void LuckyDrawModel::onCards(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return;
    cardsListVo = reply.value.to<LotteryCardListVO>();
    cardsListVo->isAfterTurn = reply.request.has("pos");
    dispatch("luckyDrawCardsResult");
}

}  // namespace game::luckyDraw
