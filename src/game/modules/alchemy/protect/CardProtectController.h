// Connects the window of protected cards with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class CardProtectController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
