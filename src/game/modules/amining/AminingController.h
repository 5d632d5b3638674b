// Connects the window of the money tree with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::amining {

class AminingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::amining
