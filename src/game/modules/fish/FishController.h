// Sends the player's requests in the aquarium, and updates the window after the replies.
#pragma once

#include "game/base/Controller.h"

namespace game::fish {

class FishController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::fish
