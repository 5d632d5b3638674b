/*
 * Adapts the tower shop to the arena's honour points: its own goods, currency icon, title and
 * renewal time. The amount of honour follows the events of the arena model, and both texts are
 * refreshed when the shop comes onto the stage.
 */
#include "game/modules/rankArena/parts/RankArenaShop.h"

#include "engine/time/Timer.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/modules/rankArena/RankArenaModel.h"

namespace game::rankArena {

void RankArenaShop::initialize() {
    TowerShopWin::initialize();
    buyWinState_->setCurrency("sum_score");
    shopItemList()->setDataProvider(arena.allShopItemCollection);
    lblBalanceTitle->setVisible(false);
    lblPaymentHint->setMarkup(true);
    honourIcon = add(currencyIcon("sum_score"));
    add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("rank_shopGenxin")), 200, 18,
        560);
    bringToFront(closeButton());
    on("addedToStage", this, &RankArenaShop::showRenewalTime);
    arena.on("updateSumScore", this, &RankArenaShop::showHonour);
    arena.on("setRankArenaData", this, &RankArenaShop::showHonour);
    arena.on("closeComfirm", this, &RankArenaShop::comfirmRemove);
    showRenewalTime();
}

void RankArenaShop::layout() {
    TowerShopWin::layout();
    // The amount starts 26 to the right of the icon's centre, because 190 - 164 = 26.
    centreOn(honourIcon, {width() - 190, lblPaymentHint->y() + 13});
    clTowerGold()->setX(width() - 164);
}

void RankArenaShop::showRenewalTime() {
    // Turns milliseconds into whole hours, and a time that has passed into 0. With 180000000 ms
    // left, this gives 50 hours, shown as 2 days and 2 hours.
    const int hours = static_cast<int>(std::max(0.0, arena.shopRenewalTime - RealTime::now()) / 3600000);
    lblPaymentHint->setText(text("rankArena_renewal", coloured(Ink::GOOD, std::to_string(hours / 24)),
                                 coloured(Ink::GOOD, std::to_string(hours % 24))));
    // Forgets the amount shown before, so that showHonour() doesn't compare with the one from the
    // last opening.
    clTowerGold()->setOldData({});
    showHonour();
}

void RankArenaShop::showHonour() {
    const int points = arena.athleticsData ? arena.athleticsData->sum_score : 0;
    clTowerGold()->fadeLabel(points, points > clTowerGold()->oldData().toInt());
}

}  // namespace game::rankArena
