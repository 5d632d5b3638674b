// Sends the chosen character with everything the server wants to know of the player.
#pragma once

#include "game/base/Controller.h"

namespace game::createCharacter {

class CreateCharacterController : public Controller {
protected:
    void initialize() override;

private:
    void onCreateCharacter(Event& event);
};

}  // namespace game::createCharacter
