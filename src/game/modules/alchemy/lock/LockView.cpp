/*
 * Builds the pop-up from the slot on the left and the card list on the right, and lets both talk
 * only through the model. A tapped card goes into the model's slot, the model raises "resetCard",
 * and only then does the left side show the card. The lock button raises a request that LockView
 * raises again under the name of the model's service.
 */
#include "game/modules/alchemy/lock/LockView.h"

#include "game/controls/Create.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/alchemy/parts/MarkedCells.h"

namespace game::alchemy {

using enum CardPickers::Kind;

void LockCanvas::initialize() {
    add(panel(Panel::PANEL_THIRTEEN), 0, 0, width(), height());
    add(panel(Panel::PANEL_TWO), 25, 90, 405, 230);
    add(picture("alchemy/card-bg", "modulesUI"), 82, 124);
    cardItem = add(make<TapCardItemRenderer>(), 93, 134);
    cardItem->on("Tap", this, [this] { dispatch("removeCard"); });
    btnLock = add(button("blue48"), 238, 175, 130, 60)->onTap(this, &LockCanvas::requestLock);
    btnLock->setName("btnLock");
    add(paragraph({.size = 26, .align = Align::Centre, .leading = 10}, text("decomposeCard_lock_tips")), 25,
        370, 405);
    // Starts with an empty slot, and so with the button disabled.
    setData(nullptr);
}

void LockCanvas::setData(const Ref<CardItemData>& card) {
    cardItem->setData(card);
    cardItem->setVisible(card != nullptr);
    btnLock->setEnabled(card != nullptr);
    btnLock->setLabel(text(card && card->isLock ? "decomposeCard_unlock" : "decomposeCard_lock"));
}

void LockCanvas::requestLock() {
    // Asks for the opposite of the present state: an unlocked card with tid 57 sends "57:1", a
    // locked one "57:0". With an empty slot nothing is sent.
    if (const auto card = cardItem->data<CardItemData>())
        dispatch("lockCard", {{"str", std::to_string(card->tid) + (card->isLock ? ":0" : ":1")}});
}

LockCardCanvas::LockCardCanvas(CardPickModel* pickModel)
    : CardPickPanel(
          pickModel, cells<LockCardItemRenderer>(), {Soldiers, Spells},
          {.pickers = {24, 52}, .tiles = {0, 105, 395, 498}, .gap = {15, 1}, .pageButtons = {396, 330}}) {
}

void LockCardCanvas::initialize() {
    // The background goes in before the base class adds its controls, so that it lies beneath
    // them.
    add(panel(Panel::PANEL_TWELVE), 0, 0, width(), height());
    addCentred(picture("all-card", "wordart"), 12);
    CardPickPanel::initialize();
    add(button("blue80", text("decomposeCard_sort")), 396, 200, 50, 80)
        ->onTap(this, &LockCardCanvas::showSortWindow)
        ->setName("sort");
}

// Keeps the chosen quality and resets only the career. A career from ALL_SPELLS upwards means that
// spells are listed, and a smaller one that units are.
void LockCardCanvas::resetCareer() {
    const CardFilter filter = pickers()->filter();
    pickers()->select(filter.quality, filter.career >= CardFilter::ALL_SPELLS ? Spells : Soldiers);
}

void LockCardCanvas::showSortWindow() {
    const auto sortWindow = make<SortWin>();
    CustomPopUpManager::addPopUp(sortWindow.get(), nullptr, true, true,
                                 CustomPopUpManager::blankOverlayFactory);
    CustomPopUpManager::setOwner(sortWindow.get(), this);
}

void LockView::initialize() {
    Window::initialize();
    auto* lockModel = model();
    lockCanvas = add(make<LockCanvas>(), 16, 15, 458, 610);
    lockCanvas->on("removeCard", lockModel, [lockModel] { lockModel->setSlotCard(nullptr); });
    lockCanvas->on("lockCard", this, [this](Event& event) { dispatch("onLockCardRequest", event.data); });
    lockCardCanvas = add(make<LockCardCanvas>(lockModel), 484, 15, 460, 610);
    lockCardCanvas->on("pushCard", lockModel,
                       [lockModel](Event& event) { lockModel->setSlotCard(event.data.as<CardItemData>()); });
    // The canvases are added after Window::initialize() and could otherwise cover the close
    // button.
    bringToFront(closeButton());
    lockModel->on("resetCard", this, [this, lockModel] { lockCanvas->setData(lockModel->slotCard()); });
    lockModel->on("cardsChanged", lockCardCanvas.get(), &LockCardCanvas::resetCareer);
}

// The flag must be read before the pop-up is removed, because LockController clears it on
// "removedFromStage".
void LockView::onTriggeredClose() {
    if (CardSetModel::isLockView)
        dispatch("changeToDecom");
    removeFromParent();
}

}  // namespace game::alchemy
