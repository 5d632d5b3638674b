/*
 * Shows the loaded deck on the left and the cards to choose from on the right. Both lists display
 * collections of the DeckModel directly, so the editor changes them only through the model. The
 * pickers lead to refilter(), which fills the right list, and "UpdateKitInfo" leads to
 * showHeader(), which renews the count and the statistics. Actions such as removing, saving or
 * automatic filling leave the editor as events with the data for the request. Parts are created in
 * a fixed order, because later ones use or cover earlier ones.
 */
#include "game/controls/decks/DeckEditor.h"

#include "game/controls/Doors.h"
#include "game/controls/PageButtons.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetKitDetailCanvas.h"
#include "game/controls/decks/DeckHalf.h"
#include "game/controls/decks/DeckTiles.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

// A light red, which players can read on the dark panel.
constexpr const char* TOO_FEW_COLOUR = "#FF8672";

}  // namespace

DeckEditor::DeckEditor(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds)
    : pickers(make<CardPickers>(std::move(kinds))), deck(std::move(deck)) {
}

DeckEditor::~DeckEditor() = default;

// Building --------------------------------------------------------------------------------------------------

void DeckEditor::initialize() {
    Atlases::loadForWindow(this, "lights");
    setSize(960, 640);
    add(panel(Panel::PANEL_ONE), 15, 15, 930, 610);
    add(panel(Panel::PANEL_TWENTY), 10, 13, 468, 617);
    add(panel(Panel::PANEL_TWENTY), 480, 13, 468, 617);
    createImgBorder();
    createMiddle();
    kitHalf = add(make<DeckHalf>(0xFFA23C), 85, 60);
    pickHalf = add(make<DeckHalf>(0x4F8CFF), 502, 60);
    createTitles();
    createCanvas();
    createLists();
    createSideButtons();
    createBorder();
    createStatistics();
    deck->on("UpdateKitInfo", this, &DeckEditor::showHeader);
    // An editor that isn't on the stage doesn't filter, because nobody sees its list.
    CardModel::instance().on("UpdateCardWithoutItem", this, [this] {
        if (isOnStage())
            refilter();
    });
    gameEvents().on("ConnectionLost", this, &DeckEditor::onConnectionLost);
    // Needs the labels from createCanvas() and the panel from createStatistics(), so it comes
    // last.
    showHeader();
}

void DeckEditor::addPictureCaption(Container& parent, std::string_view name, double middle, double y) {
    const auto captionPicture = parent.add(picture(name, "wordart"));
    // Rounds to a whole pixel. A picture 81 wide around 53 would start at 12.5 and is placed at
    // 13.
    captionPicture->place(std::round(middle - captionPicture->width() / 2), y);
    captionPicture->setTouchable(false);
}

Ref<CustomLabel> DeckEditor::addTextCaption(std::string_view words, double middle) {
    const FontOptions titleOptions{.size = 26, .colour = 0xFFE9A8, .bold = true, .align = Align::Centre};
    // The label is 300 wide and its text is centred, so it starts 150 to the left of the middle:
    // for 244, it reaches from 94 to 394.
    const auto title = add(label(titleOptions, words), middle - 150, 24, 300);
    title->setTouchable(false);
    return title;
}

void DeckEditor::createTitles() {
    addPictureCaption(*this, "my-card", 244, 25);
    addPictureCaption(*this, "all-card", 714, 25);
}

void DeckEditor::createCanvas() {
    if (areHiddenFeaturesShown())
        add(button(CustomButton::PICK_LIST), 97, 65, 111, 45)
            ->onTap(this, [this] { statisticsPanel->setVisible(true); })
            ->setName("deckFigures");
    lblCurrNum = add(make<StyleLabel>("normal"), 105, 75, 35);
    lblCurrNum->setFormat(textFormat(20, 0xFFFFFF, true, Align::Centre));
    lblMaxNum = add(label({.size = 20, .bold = true}), 139, 75);
    // Both numbers lie on the button for the statistics, if it is there, and must let its taps
    // through.
    lblCurrNum->setTouchable(false);
    lblMaxNum->setTouchable(false);
    btnAutoChooseCard = add(button("yellow48"), 215, 65, 110, 45)->onTap(this, &DeckEditor::onAutoChoose);
    btnAutoChooseCard->setName("btnAutoChooseCard");
    addPictureCaption(*btnAutoChooseCard, "title-auto", 55, 8);
}

void DeckEditor::createLists() {
    kitCardList = createList(cells<KitCardItemRenderer>(), 55, 30);
    kitCardList->setEmptyText(text("cardSet_emptyDeck"));
    kitCardList->setName("kitCardList");
    kitCardList->setDataProvider(deck->kitCardCollection);
    // Each list accepts only the format of the other list's tiles, so a tile dropped on its own
    // list has no effect there.
    kitCardList->accept(PickCardItemRenderer::FORMAT);
    kitCardList->on("dragDrop", this, &DeckEditor::onDropOnKit);
    pickCardList = createList(cells<PickCardItemRenderer>(), 465, 880);
    pickCardList->setEmptyText(text("common_noCards"));
    pickCardList->setName("pickCardList");
    pickCardList->setDataProvider(deck->pickCardCollection);
    pickCardList->accept(KitCardItemRenderer::FORMAT);
    pickCardList->on("dragDrop", this, [this](Event& event) {
        dispatch("RemoveCard", Drag::of(event)[KitCardItemRenderer::FORMAT]);
    });
    pickCardList->on("scroll", this, &DeckEditor::showPageCount);
    add(pickers, 513, 65)->validate();
    pickers->on("change", this, [this] {
        // Filter first, then go back to the start. The player would otherwise stay on a later page
        // of cards that he hasn't seen from the beginning.
        refilter();
        pickCardList->scrollToStart();
    });
    // The shades are added after the lists, so they lie in front of the tiles.
    for (const auto& half : {kitHalf, pickHalf})
        add(half->shade, half->x(), half->y());
}

Ref<DropList> DeckEditor::createList(CellFactory tiles, double x, double arrowsX) {
    // Wraps the factory, so that each cell reports its taps to this editor, whichever list it
    // belongs to. The factory is moved into the lambda, because the list still creates cells after
    // this method has returned.
    const auto tile = [this, tiles = std::move(tiles)] {
        Ref<ListCell> cell = tiles();
        cell->on("ShowCardTip", this, &DeckEditor::onCardTapped);
        return cell;
    };
    auto list = add(make<DropList>(tile, TiledRows{.gap = {15, 0}, .pages = Pages::Down}), x, 115, 440, 495);
    add(make<PageButtons>(list.get()), arrowsX, 390);
    listenForCarrying(*list);
    return list;
}

void DeckEditor::createSideButtons() {
    add(parchment(), 882, 87, 41, 73);
    const FontOptions countOptions{
        .size = 18, .colour = 0x4A2A10, .bold = true, .align = Align::Centre, .leading = -4};
    lblPickCardMaxPage = add(label(countOptions), 875, 94, 55);
    // Fills the new label at once, since a "scroll" event may not come for some time. The list
    // must exist by now, because its pages are counted.
    showPageCount();
}

void DeckEditor::createStatistics() {
    statisticsPanel = add(make<CardSetKitDetailCanvas>(), 0, 0, width(), height());
    statisticsPanel->setVisible(false);
    // Also hide the panel when it leaves the stage with the editor. Otherwise it would still cover
    // the cards when the editor opens again.
    for (const char* event : {"Close", "removedFromStage"})
        statisticsPanel->on(event, this, [this] { statisticsPanel->setVisible(false); });
}

// Showing ---------------------------------------------------------------------------------------------------

void DeckEditor::showHeader() {
    showCount();
    statisticsPanel->fillData(deck->kitDetailData());
}

void DeckEditor::showCount() {
    const int count = deck->kitCardNum();
    // The second argument is true only if the number has grown: from 29 to 30, but not from 30 to
    // 29. Below the lower limit of the deck, the number is light red.
    lblCurrNum->fadeLabel(std::to_string(count), lblCurrNum->oldData().toInt() < count,
                          isEnough(count) ? "#ffffff" : TOO_FEW_COLOUR);
    lblMaxNum->setText("/ " + std::to_string(deck->upperLimitNum));
}

bool DeckEditor::isEnough(int count) const {
    return count >= deck->lowerLimitNum;
}

void DeckEditor::showPageCount() {
    // The list can scroll before createSideButtons() has made the label.
    if (lblPickCardMaxPage)
        lblPickCardMaxPage->setText(text("cardSet_gong") + "\n" + std::to_string(pickCardList->pageCount()) +
                                    "\n" + text("cardSet_page"));
}

void DeckEditor::refilter() {
    const CardFilter filter = pickers->filter();
    // The model remembers this choice, because CardSetModel passes it on when it empties the list
    // after a change of the cards.
    deck->isAll = filter.includesSpells;
    deck->pickCardSet(filter.career, filter.quality, filter.kind == CardFilter::Kind::Experience, 0,
                      filter.includesSpells);
}

// Actions of the player -------------------------------------------------------------------------------------

void DeckEditor::onCardTapped(Event& event) {
    const auto card = event.data.as<CardItemData>();
    // Only a card with status 1 still has the mark "new". Others cause no request.
    if (!card || card->status != 1)
        return;
    // The model is told at once, without waiting for the server.
    deck->markSeen(card->id);
    dispatch("setCardStatus", {{"cid", card->id}});
}

// Don't ask for confirmation while the new player's guide runs.
void DeckEditor::onAutoChoose() {
    if (!DataManager::userData->isGuideRunning())
        CustomAlert::show(text("cardSet_alert5"), true, {this, &DeckEditor::autoChooseCard});
    else
        autoChooseCard(CustomAlert::OK);
}

void DeckEditor::autoChooseCard(unsigned detail) {
    // The id is read only now, after the answer. Without a loaded deck, or with any answer except
    // OK, nothing happens.
    if (detail == CustomAlert::OK && deck->currentKit)
        dispatch("AutoChooseCard", {{"kid", deck->currentKit->kid}});
}

void DeckEditor::onSaveCard() {
    // Can be called at any time, since a deck without changes raises no event.
    if (deck->isNeedSave)
        dispatch("SaveCard", deck->saveRequest());
}

void DeckEditor::onTriggeredClose() {
    // Closing can release the last reference to this editor, but onSaveCard() still needs its
    // members afterwards.
    const Ref<DeckEditor> keepAlive(this);
    pickers->resetCareer();
    TabWindow::onTriggeredClose();
    onSaveCard();
}

// Closes the editor without a request. The request would fail, and the player would read a message about it.
void DeckEditor::onConnectionLost() {
    if (!isOnStage())
        return;
    // The changes stay in the model as unsaved. Closing through onTriggeredClose() would try to
    // send them.
    deck->keepUnsaved();
    removeFromParent();
}

}  // namespace game
