// Loads the rankings each time the window opens.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/rank/RankModel.h"
#include "game/modules/rank/RankView.h"

namespace game::rank {

class RankController : public ControllerOf<RankModel, RankView> {
protected:
    void initialize() override;
};

}  // namespace game::rank
