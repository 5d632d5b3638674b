// Asks for the leaderboards whenever they are shown.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::rank {

class RankController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::rank
