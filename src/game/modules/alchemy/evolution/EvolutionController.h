// The controller of the page on which cards are upgraded. It also loads the pool of card experience when the
// page is shown.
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
