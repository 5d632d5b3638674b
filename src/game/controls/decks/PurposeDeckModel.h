// A deck that the player keeps for one purpose, such as his defence on the ladder. It is independent of
// CardSetModel: while the player edits this deck, all other screens still show the deck with which he fights.
#pragma once

#include <optional>

#include "game/controls/decks/DeckModel.h"

namespace game {

class PurposeDeckModel : public DeckModel {
public:
    void initialize() override;

    /// Requests the deck with this id. If the deck can't be loaded, the player reads the reason, and
    /// "Refused" is raised.
    void open(int kid);
    /// Tells the server which deck the player uses. Some servers use the deck that was requested last, which is
    /// this one.
    void restoreDeckInUse();
    /// Removes the deck from this model.
    void close();

private:
    void onOpened(const Reply& reply);
    void onAutoChosen(const Reply& reply);
    void onConnectionLost();
    bool isForOpenDeck(const Reply& reply) const;
    /// Returns the id of the deck in use if the server may have replaced it by the open deck.
    std::optional<int> replacedDeckId() const;

    /// The id of the deck; none while no deck is open. Some servers count from 0.
    std::optional<int> openDeckId;
};

}  // namespace game
