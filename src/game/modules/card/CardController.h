// Loads the cards when the start-up asks for them.
#pragma once

#include "game/base/Controller.h"

namespace game::card {

class CardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::card
