// Passes the player's actions in the deck editor to the deck model. When the editor closes with too few cards
// in the deck, warns players from level 5 on.
#pragma once

#include "game/base/Controller.h"

namespace game::cardSet {

class CardSetController : public Controller {
protected:
    void initialize() override;

private:
    void onOpen(Event& event);
    void onShown();
    void onHidden();
};

}  // namespace game::cardSet
