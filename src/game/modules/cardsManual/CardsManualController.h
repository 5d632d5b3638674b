// Opens the manual on the page that it showed last, and turns its pages.
#pragma once

#include "game/base/Controller.h"

namespace game::cardsManual {

class CardsManualController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::cardsManual
