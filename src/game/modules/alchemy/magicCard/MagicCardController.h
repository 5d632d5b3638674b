// The controller of the page on which cards are demonized.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/magicCard/MagicCardModel.h"
#include "game/modules/alchemy/magicCard/MagicCardView.h"

namespace game::alchemy {

class MagicCardController : public ControllerOf<MagicCardModel, MagicCardView> {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
