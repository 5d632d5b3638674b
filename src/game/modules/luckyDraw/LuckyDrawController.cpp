#include "game/modules/luckyDraw/LuckyDrawController.h"

#include "game/manager/ModuleManager.h"

namespace game::luckyDraw {

void LuckyDrawController::initialize() {
    const auto requestCards = [this] {
        model()->request(view()->isOnStage() ? "get_lottery_info" : "watch_lottery_info");
    };
    view()->on("addedToStage", this, requestCards);
    gameEvents().on("BackInGame", this, requestCards);
    gameEvents().on("DayBegan", this, requestCards);
    // A payment may bring a higher VIP level, and with it more free cards.
    gameEvents().on("PaymentArrived", this, requestCards);
    requestOn("startLuckyDrawRequest", "begin_lottery");
    requestOn("playerLuckyDrawRequest", "lottery_proc");
    model()->on("luckyDrawCardsResult", this, &LuckyDrawController::onCards);
    // Request the cards now, because the city's button shows whether the player can turn over cards for free,
    // even before he opens this window.
    requestCards();
}

void LuckyDrawController::onCards() {
    const auto& cards = model()->cardsListVo;
    ModuleManager::tell("scene", "changeLuckyDrawMC", cards->free_time != 0);
    view()->setData(cards);
}

}  // namespace game::luckyDraw
