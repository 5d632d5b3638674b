// Loads the player's cards when "InitCard" is raised at start-up. After "CardOrderChanged", it makes the
// model raise "UpdateCardWithoutItem", so that screens sort their cards again.
#pragma once

#include "game/base/Controller.h"

namespace game::card {

class CardController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::card
