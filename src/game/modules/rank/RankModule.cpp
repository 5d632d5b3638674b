/*
 * Joins the model, view and controller of the rankings, and does nothing else.
 */
#include "game/modules/rank/RankModule.h"

#include "game/modules/rank/RankController.h"
#include "game/modules/rank/RankModel.h"
#include "game/modules/rank/RankView.h"

namespace game::rank {

void RankModule::initialize() {
    build<RankModel, RankView, RankController>();
}

}  // namespace game::rank
