// The controller of the page on which the player chooses cards and decomposes them.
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
