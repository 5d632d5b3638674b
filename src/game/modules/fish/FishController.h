// Sends what the player does in the aquarium, and keeps its screen in step with the replies.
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
