// The player's cards. They are loaded at start-up. After that, the server's replies and pushes keep them up
// to date.
//
// Other features can raise two events on this module:
// - "InitCard" loads the cards. Then "InitCardComplete" or "InitCardFailed" is raised, the latter with the server's
//   reason.
// - "CardOrderChanged" means that the player has chosen another order for his cards.
#pragma once

#include "game/base/Module.h"

namespace game::card {

class CardModule : public Module {
public:
    static constexpr const char* NAME = "main";
    CardModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::card
