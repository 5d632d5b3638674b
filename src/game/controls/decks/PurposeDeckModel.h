// A deck that the player keeps for one purpose, such as his defence on the ladder. It is independent of
// CardSetModel: while the player edits this deck, all other screens still show the deck with which he fights.
#pragma once

#include "game/controls/decks/DeckModel.h"

namespace game {

class PurposeDeckModel : public DeckModel {
public:
    void initialize() override;

    /// Requests the deck with this id. If the deck can't be loaded, the player reads the reason, and
    /// "Refused" is raised.
    void open(int kid);
    /// Removes the deck from this model.
    void close();

private:
    void onOpened(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    bool isForOpenDeck(const Reply& reply) const;

    /// The id of the deck; 0 while none is open.
    int openDeckId = 0;
};

}  // namespace game
