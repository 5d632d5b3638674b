// Passes the player's actions in the deck editor to the deck model. If the deck has too few cards when the
// editor closes, players from level 5 on see a warning.
#pragma once

#include "game/base/Controller.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/CardSetView.h"

namespace game::cardSet {

class CardSetController : public ControllerOf<CardSetModel, CardSetView> {
protected:
    void initialize() override;

private:
    void onOpen(Event& event);
    void onShown();
    void onHidden();
};

}  // namespace game::cardSet
