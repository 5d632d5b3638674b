// Loads the player's cards when "InitCard" is raised at start-up. After "CardOrderChanged", it lets all lists
// of cards be sorted again.
#pragma once

#include "game/base/Controller.h"

namespace game::card {

class CardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::card
