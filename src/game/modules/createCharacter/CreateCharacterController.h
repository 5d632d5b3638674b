// Sends the new character to the server, together with the data of the account and the device.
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
