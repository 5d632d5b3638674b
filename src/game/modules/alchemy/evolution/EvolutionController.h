// The controller of the page on which cards are upgraded. It also loads the pool of card experience when the
// page is shown.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"

namespace game::alchemy {

class EvolutionController : public ControllerOf<EvolutionModel, EvolutionView> {
protected:
    void initialize() override;

private:
    void onShown();
    void onHidden();
};

}  // namespace game::alchemy
