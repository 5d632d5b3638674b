/*
 * Joins the parts of the manual: initialize hands the types of its model, view and controller to
 * build.
 */
#include "game/modules/cardsManual/CardsManualModule.h"

#include "game/modules/cardsManual/CardsManualController.h"
#include "game/modules/cardsManual/CardsManualModel.h"
#include "game/modules/cardsManual/CardsManualView.h"

namespace game::cardsManual {

void CardsManualModule::initialize() {
    build<CardsManualModel, CardsManualView, CardsManualController>();
}

}  // namespace game::cardsManual
