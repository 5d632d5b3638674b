// Connects the page on which cards are upgraded with its model and with the pool of card experience.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class EvolutionController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
    void onHidden();
};

}  // namespace game::alchemy
