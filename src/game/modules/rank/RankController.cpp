#include "game/modules/rank/RankController.h"

#include "game/modules/rank/RankView.h"

namespace game::rank {

void RankController::initialize() {
    requestWhenShown("getRankInfo");
    model()->on("getRankInfoResult", view<RankView>(), &RankView::showCategories);
}

}  // namespace game::rank
