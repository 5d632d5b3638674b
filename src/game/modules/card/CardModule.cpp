#include "game/modules/card/CardModule.h"

#include "game/modules/card/CardController.h"
#include "game/modules/card/CardModel.h"

namespace game::card {

void CardModule::initialize() {
    build<CardModel, CardController>();
    Module::initialize();
}

}  // namespace game::card
