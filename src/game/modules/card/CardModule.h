// The player's cards, loaded at start-up and kept in step with the server from then on.
//
// "InitCard" loads them; "InitCardComplete" or "InitCardFailed" follows. "CardOrderChanged" says that the player
// has chosen another order for them.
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
