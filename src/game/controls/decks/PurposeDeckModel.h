// A deck that the player keeps for one purpose, such as his defence. The deck in use knows nothing of it: while
// this one is edited, every other screen still shows what the player fights with.
#pragma once

#include "game/controls/decks/DeckModel.h"

namespace game {

class PurposeDeckModel : public DeckModel {
public:
    void initialize() override;

    /// Asks for the deck. Raises "Refused" when it does not come; the player has read why.
    void open(int kid);
    void close();

private:
    void onOpened(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    bool isOpen(const Reply& reply) const;

    /// 0 while it is closed.
    int opened = 0;
};

}  // namespace game
