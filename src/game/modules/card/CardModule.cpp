/*
 * Builds the model and the controller; this module has no view.
 */
#include "game/modules/card/CardModule.h"

#include "game/controls/cards/CardModel.h"
#include "game/modules/card/CardController.h"

namespace game::card {

void CardModule::initialize() {
    build<CardModel, CardController>();
}

}  // namespace game::card
