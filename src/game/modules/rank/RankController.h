// Asks for the leaderboards whenever they are shown.
#pragma once

#include "game/base/Controller.h"

namespace game::rank {

class RankController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::rank
