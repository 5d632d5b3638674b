/*
 * Turns the two events that other features raise on the module into calls on the model.
 */
#include "game/modules/card/CardController.h"

#include "game/base/Module.h"
namespace game::card {

void CardController::initialize() {
    owner()->on("InitCard", this, [this] { model()->request("initCard"); });
    owner()->on("CardOrderChanged", this, [this] { model()->dispatch("UpdateCardWithoutItem"); });
}

}  // namespace game::card
