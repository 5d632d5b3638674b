#include "game/modules/card/CardController.h"

namespace game::card {

void CardController::initialize() {
    owner()->on("InitCard", this, [this] { model()->request("initCard"); });
}

}  // namespace game::card
