// Two halves between which cards are carried: a deck on the left, the cards to pick from on the right. A tap on the
// count shows the deck in figures.
//
// It knows no rule. What the player wants it raises on itself, for DeckModel::serve() to hear: "AddCard",
// "RemoveCard", "SaveCard", "AutoChooseCard" and "setCardStatus". It saves when it closes.
// After "AddCard" it raises "CardTaken" if the rules have let the card in.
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
    /// `kinds` is what its type picker offers.
    explicit DeckEditor(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds = CardPickers::USUAL);
    ~DeckEditor() override;

    /// Fills the right half anew, as the pickers say.
    virtual void refilter();

    // The parts exist once it has been shown.
    Ref<DropList> kitCardList, pickCardList;
    const Ref<CardPickers> pickers;
    Ref<CustomButton> btnAutoChooseCard;
    Ref<StyleLabel> lblCurrNum;
    Ref<CustomLabel> lblMaxNum, lblPickCardMaxPage;

protected:
    void initialize() override;
    /// What stands over the halves.
    virtual void createTitles();
    /// The count, and the buttons beside it.
    virtual void createCanvas();
    /// What stands beside the lists.
    virtual void createSideButtons();
    virtual void showHeader();
    /// In a colour that says whether they are enough.
    virtual void showCount();
    virtual bool isEnough(int count) const;

    void onTriggeredClose() override;
    virtual void onSaveCard();
    /// With CustomAlert::OK the server fills the deck.
    virtual void autoChooseCard(unsigned detail);
    void onConnectionLost();

    /// A caption painted as a picture, centred at `middle`.
    static void addWords(Container& parent, std::string_view name, double middle, double y);
    /// A title in words of the game's texts, in place of such a picture.
    Ref<CustomLabel> addTitle(std::string_view words, double middle);

    const Ref<DeckModel> deck;

private:
    void createLists();
    void createFigures();
    Ref<DropList> createList(CellFactory tiles, double x, double arrowsX);
    void showPageCount();
    void onCardTapped(Event& event);
    void onAutoChoose();

    // In DeckEditorCarrying.cpp
    void watchCarrying(DropList& list);
    void onDropOnKit(Event& event);
    void onLifted(Event& event);
    void showInvitation(bool isOverTarget);
    void showTaken(int card);

    Ref<CardSetKitDetailCanvas> figures;
    Ref<DeckHalf> kitHalf, pickHalf;
    /// The half that would take the card that is being carried, or null.
    Ref<DeckHalf> inviting;
};

}  // namespace game
