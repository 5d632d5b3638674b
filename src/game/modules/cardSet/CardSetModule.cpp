/*
 * Puts the model, the view and the controller of the deck editor together.
 */
#include "game/modules/cardSet/CardSetModule.h"

#include "game/controls/decks/CardSetView.h"
#include "game/modules/cardSet/CardSetController.h"

namespace game::cardSet {

void CardSetModule::initialize() {
    build<CardSetModel, CardSetView, CardSetController>();
}

}  // namespace game::cardSet
