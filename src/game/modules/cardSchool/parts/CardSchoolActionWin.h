// The page that teaches decks. It shows the cards of the chosen deck in three rows, and a button with which
// the server builds this deck for the player.
#pragma once

#include "game/controls/Create.h"
#include "kit/List.h"

namespace game::cardSchool {

/// Raises "newCardSetUpRequest" when the player wants the server to build the deck. The event bubbles.
class CardSchoolActionWin : public Control {
public:
    void setCollegeListData(Ref<ListCollection> decks);
    /// Selects the shown deck in the list of decks. Scrolls this list and the second row of cards back to the
    /// start.
    void setSelectedIndex();
    void setData(const Value& deck);
    /// Replaces the button for building the deck with a button that opens the deck editor. Call this when the
    /// player has the deck.
    void onSetBtnVisble();

protected:
    void initialize() override;

private:
    int shownDeckIndex() const;
    /// Switches to the deck that the server has built, and opens the deck editor.
    void openBuiltDeck();

    Value shownDeck;
    std::array<Ref<List>, 3> cardRows;
    Ref<List> deckList;
    Ref<CustomLabel> descriptionLabel;
    Ref<CustomButton> btnBuild, btnOpenEditor;
};

}  // namespace game::cardSchool
