// Loads the pages of the manual. When the manual opens again, it shows the same page as the last time. But
// after the player has closed it with its close button, it begins with the first page.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/cardsManual/CardsManualModel.h"
#include "game/modules/cardsManual/CardsManualView.h"

namespace game::cardsManual {

class CardsManualController : public ControllerOf<CardsManualModel, CardsManualView> {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::cardsManual
