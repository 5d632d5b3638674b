// A window with two lists, between which the player carries cards: on the left the deck, and on the right the
// cards from which he can choose. With the build setting `allDoors`, a tap on the number of cards shows the
// statistics of the deck.
//
// The editor doesn't know the rules for decks. It only raises the player's requests, and
// DeckModel::handleEvents() handles them: "AddCard", "RemoveCard", "SaveCard", "AutoChooseCard" and
// "setCardStatus". When the editor closes, it requests that the deck is saved. It raises "CardTaken" after
// the player has added a card to the deck.
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/cards/CardPickers.h"
#include "game/controls/decks/DeckModel.h"
#include "game/controls/windows/TabWindow.h"

namespace game {

class CardSetKitDetailCanvas;
class DeckHalf;

class DeckEditor : public TabWindow {
public:
    /// `kinds` are the kinds of cards that the player can choose in CardPickers.
    explicit DeckEditor(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds = CardPickers::USUAL_KINDS);
    ~DeckEditor() override;

    /// Fills the list on the right again, with the cards that fit the drop-down lists.
    virtual void refilter();

    // These parts, except for `pickers`, exist after the editor has been shown for the first time.
    Ref<DropList> kitCardList, pickCardList;
    const Ref<CardPickers> pickers;
    Ref<CustomButton> btnAutoChooseCard;
    Ref<StyleLabel> lblCurrNum;
    Ref<CustomLabel> lblMaxNum, lblPickCardMaxPage;

protected:
    void initialize() override;
    /// Creates the titles above the two lists.
    virtual void createTitles();
    /// Creates the number of cards, and the buttons beside it.
    virtual void createCanvas();
    /// Creates the parts beside the lists.
    virtual void createSideButtons();
    /// Updates everything that depends on the deck: the number of its cards and its statistics.
    virtual void showHeader();
    /// Shows the number of cards. The text is red if the deck has too few.
    virtual void showCount();
    /// Returns whether the deck has enough cards.
    virtual bool isEnough(int count) const;

    void onTriggeredClose() override;
    /// Saves the deck if the player has changed it.
    virtual void onSaveCard();
    /// Requests that the server fills the deck. Does nothing if `detail` is CustomAlert::CANCEL, because the
    /// player has then refused.
    virtual void autoChooseCard(unsigned detail);
    void onConnectionLost();

    /// Adds a caption that is a picture. `middle` is the x of its centre.
    static void addPictureCaption(Container& parent, std::string_view name, double middle, double y);
    /// Adds a caption that is a text, for editors without such a picture.
    Ref<CustomLabel> addTextCaption(std::string_view words, double middle);

    /// The model with the deck that the player edits.
    const Ref<DeckModel> deck;

private:
    void createLists();
    void createStatistics();
    Ref<DropList> createList(CellFactory tiles, double x, double arrowsX);
    void showPageCount();
    void onCardTapped(Event& event);
    void onAutoChoose();

    // These functions are in DeckEditorCarrying.cpp.
    void listenForCarrying(DropList& list);
    void onDropOnKit(Event& event);
    void onLifted(Event& event);
    void showAcceptingHalf(bool isOverTarget);
    void animateAddedCard(int cardId);

    Ref<CardSetKitDetailCanvas> statisticsPanel;
    Ref<DeckHalf> kitHalf, pickHalf;
    /// The half that would accept the card which the player carries; null if none would, or if he carries no
    /// card.
    Ref<DeckHalf> acceptingHalf;
};

}  // namespace game
