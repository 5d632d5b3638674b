// The controller of the page on which cards are demonized.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class MagicCardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
