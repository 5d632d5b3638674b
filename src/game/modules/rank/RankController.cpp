/*
 * Has the view show its categories anew whenever the model reports new rankings.
 */
#include "game/modules/rank/RankController.h"

namespace game::rank {

void RankController::initialize() {
    requestWhenShown("getRankInfo");
    model()->on("getRankInfoResult", view(), &RankView::showCategories);
}

}  // namespace game::rank
