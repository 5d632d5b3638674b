// The deck editor: the deck on the left, the owned cards on the right, and cards carried between them.
//
// Editors for other decks derive from it and are shown as pop-ups. They need no module: they work on the one
// deck model, and what the player wants is raised on the main editor, whose controller hears it: "AddCard",
// "RemoveCard", "SaveCard", "OpenKitList", "CreateKit", "DeleteKit", "ChangeKit", "AutoChooseCard",
// "setCardStatus" and "OperateCard".
#pragma once

#include "game/controls/DropTargets.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/cards/CardPickers.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/TabWindow.h"

namespace game {

class CardSetKitDetailCanvas;
class DeckHalf;
class KitChooser;

class CardSetView : public TabWindow {
public:
    /// `kinds` is what its type picker offers.
    explicit CardSetView(std::vector<CardPickers::Kind> kinds = CardPickers::USUAL);
    ~CardSetView() override;

    /// Fills the right half anew, as the pickers say.
    void refilter();
    /// The banner that leads to the card packs; raises "GuideOpenShop" on this view.
    DisplayObject* imgCardKitDetail() const { return banner.get(); }
    void onSetOperateBtnEnable();

    // The parts exist once it has been shown.
    Ref<KitChooser> kitChooser;
    Ref<DropList> kitCardList, pickCardList;
    const Ref<CardPickers> pickers;
    Ref<CustomButton> btnKitName, btnAutoChooseCard;
    Ref<StyleLabel> lblCurrNum;
    Ref<CustomLabel> lblMaxNum, lblPickCardMaxPage;
    int pickExp = 0;
    int pickMaterial = 0;
    /// Whether the next change of the count blinks.
    bool isNeedShare = true;

protected:
    void initialize() override;
    virtual void createCardBG();
    /// The count, and the buttons beside it.
    virtual void createCanvas();
    virtual void initData();
    virtual void onDragEnterKit(Event& event);
    virtual void onDragDropKit(Event& event);
    virtual void onDragEnterPick(Event& event);
    virtual void onDragDropPick(Event& event);
    void onTriggeredClose() override;

public:
    /// Shows the list of decks, or takes it away.
    virtual void onOpenKitList();

protected:
    virtual void onChangeKit(Event& event);
    virtual void onSaveCard();
    /// With CustomAlert::OK the server fills the deck.
    virtual void autoChooseCard(unsigned detail);
    virtual void onOperateCardHandler(Event& event);

    void raise(std::string_view wish, Value data = {});
    void onDispose() override;

    /// Not placed: a title for derived editors.
    Ref<CustomLabel> _lblMyKit;

private:
    void createLists();
    Ref<DropList> createList(CellFactory tiles, double x, double arrowsX);
    void createSideButtons();
    void listenToDecks();
    void showHeader();
    void showCount();
    void showPageCount();

    void onCardTapped(Event& event);
    void onAutoChoose();
    void onSort();
    void onLock();
    void onBanner(Event& event);
    void onConnectionLost();

    // In CardSetViewCarrying.cpp
    void watchCarrying(DropList& list);
    void onLifted(Event& event);
    void showInvitation(bool isOverTarget);
    void showTaken(int card);

    Ref<DeckHalf> kitHalf, pickHalf;
    /// The half that would take the card that is being carried, or null.
    Ref<DeckHalf> inviting;
    Ref<CardSetKitDetailCanvas> kitDetail;
    Ref<Image> banner;
};

}  // namespace game
