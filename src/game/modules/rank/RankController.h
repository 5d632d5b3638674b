// Loads the rankings each time the window opens.
#pragma once

#include "game/base/Controller.h"

namespace game::rank {

class RankController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::rank
