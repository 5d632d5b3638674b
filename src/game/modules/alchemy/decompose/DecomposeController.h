// Connects the page on which the player decomposes chosen cards with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class DecomposeController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::alchemy
