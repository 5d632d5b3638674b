// Sends the player's requests in the aquarium, and updates the window after the replies.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/fish/FishModel.h"
#include "game/modules/fish/FishView.h"

namespace game::fish {

class FishController : public ControllerOf<FishModel, FishView> {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::fish
