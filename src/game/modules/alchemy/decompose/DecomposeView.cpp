/*
 * Builds the decompose page and turns taps into events that bubble up to the controller. A tapped
 * card is first checked with refusalKeyFor(); it is either passed on or answered with a text that
 * gives the reason. The taps do not change the slots, the gain or the pool directly: these follow
 * the model's events and its collection. Batch mode is kept in the settings and not in the window,
 * so the controller can read it too.
 */
#include "game/modules/alchemy/decompose/DecomposeView.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/parts/SlotCells.h"
#include "game/records/common/SettingData.h"

namespace game::alchemy {

namespace {

// Compared with lv. A card with lv 3 is decomposed without a question, one with lv 4 or more needs
// a confirmation.
constexpr int MIN_PRECIOUS_QUALITY = 4;

bool isPrecious(const Value& slot) {
    // The list also contains the empty slots, whose cardData is null.
    const auto card = slot.as<EvolutionCardVO>()->cardData;
    return card && card->lv >= MIN_PRECIOUS_QUALITY;
}

}  // namespace

ComfirmPopup::ComfirmPopup()
    : QuestionPopup({.lines = {text("smelt_fenJieShow1"), text("smelt_fenJieShow2")}}) {
    setStyleName(POPUP_TWO);
    on(CONFIRM, this, [this] { dispatch("CardExpDecompose"); });
}

// The slots -------------------------------------------------------------------------------------------------

void DecomposeCardsCanvas::initialize() {
    setName("decomposeCardsCanvas");
    add(picture("alchemy/cauldron", "cauldron"));
    add(panel(Panel::PANEL_EIGHTTEEN), 70, 486, width() - 140, 34);
    lstCards = add(make<List>(cells<DecomposeItemRenderer>(), TiledRows{.gap = {25, 10}}), 35, 30, 380, 340);
    lstCards->setScrolling(Scrolling::Off);
    // The list shows the model's own collection, so updateAt() in setSlot() is enough to refresh a
    // slot.
    lstCards->setDataProvider(model()->allItemCollection);
    lstCards->on("change", this, &DecomposeCardsCanvas::onSlotTap);
    add(panel(Panel::PANEL_EIGHTTEEN), 110, 377, width() - 220, 34);
    gainLabel = add(label({.colour = Ink::GOOD, .align = Align::Centre}), 0, 381, width());
    btnDecompose = add(button("blue48"), 135, 414, 180, 70)->onTap(this, &DecomposeCardsCanvas::onDecompose);
    btnDecompose->setName("btnDecompose");
    buttonPicture = centreIn(add(picture("fenjie", "wordart")), btnDecompose->bounds());
    // The picture lies on top of the button and would otherwise catch its taps.
    buttonPicture->setTouchable(false);
    poolLabel = add(paragraph({.align = Align::Centre}, text("smelt_dangqianjignyan")), 0, 489, width());

    confirmPopup = make<ComfirmPopup>();
    // The popup's event is passed on under the name that onDecompose() uses without a popup, so
    // the controller needs only one handler for both ways.
    confirmPopup->on("CardExpDecompose", this, [this] { bubble("clickCardExpDecompose"); });
    model()->on("UpdateCountFillExp", this, &DecomposeCardsCanvas::updateExpFill);
    model()->on("openDecomposeResult", this, &DecomposeCardsCanvas::nowExp);
    // The model raises "UpdateCountFillExp" only from setSlot(), so the first text and the state
    // of the button have to be set here.
    updateExpFill();
}

void DecomposeCardsCanvas::updateExpFill() {
    // The button depends on the gain and not on the number of filled slots. Cards that bring 0 in
    // total leave it disabled.
    const int gainedExp = model()->countFillExp();
    gainLabel->setText(gainedExp > 0 ? text("smelt_fangrujingyan") + std::to_string(gainedExp)
                                     : text("smelt_pickCards"));
    btnDecompose->setEnabled(gainedExp > 0);
}

void DecomposeCardsCanvas::nowExp() {
    poolLabel->setText(poolText(DecomposeModel::nowEvoExp, 0x63B8FF));
}

void DecomposeCardsCanvas::onSlotTap() {
    const int index = lstCards->selectedIndex();
    const auto slot = lstCards->selectedItem<EvolutionCardVO>();
    // Without this, a second tap on the same slot would not change the selection and so would not
    // be noticed. The index and the entry must be read before, because they come from the
    // selection.
    lstCards->clearSelection();
    if (slot && slot->cardData)
        bubble("RemoveCard", index);
}

void DecomposeCardsCanvas::onDecompose() {
    // One precious card is enough to ask about the whole content of the slots.
    if (std::ranges::any_of(lstCards->dataProvider()->items(), isPrecious))
        CustomPopUpManager::show(confirmPopup.get(), this);
    else
        bubble("clickCardExpDecompose");
}

// The window ------------------------------------------------------------------------------------------------

void DecomposeWin::initialize() {
    using enum CardPickers::Kind;
    decomposeCardsCanvas = make<DecomposeCardsCanvas>();
    decomposeCardsCanvas->settle(model(), assets());
    add(decomposeCardsCanvas, 12, 45, 450, 530);
    cardPanel = add(make<TabCardPanel>(model(), cells<LockCardItemRenderer>(), std::vector{Soldiers, Spells}),
                    TabCardPanel::POSITION.x, TabCardPanel::POSITION.y);
    cardPanel->on("pushCard", this, &DecomposeWin::onCardTap);
    const auto btnLock = add(pictureButton("jinhua/lock", {}, {}, "scene"), 857, 80);
    btnLock->onTap(this, [this] { bubble("OpenLock"); })->setName("lock");
    btnLock->setMinTouchHeight(70);
    btnBatch = add(make<CustomButton>(), 857, 180, 64, 65)->onTap(this, &DecomposeWin::toggleBatch);
    btnBatch->setName("batch");
    add(label({.size = 16, .colour = Ink::ACCENT, .align = Align::Centre}, text("smelt_piliang")), 852, 247,
        74);
    // Update the icon each time the page is shown, because the guide also changes the setting.
    on("addedToStage", this, &DecomposeWin::updateBatchIcon);
}

void DecomposeWin::resetPick(int quality) {
    // The list must be filtered first, because putDecomposableFirst() sorts the cards that it
    // contains at that moment.
    cardPanel->resetPick(quality);
    // Only the guide chooses a quality. Then it points at the first card.
    if (quality != 0)
        model()->putDecomposableFirst();
}

void DecomposeWin::onCardTap(const Event& event) {
    const auto card = event.data.as<CardItemData>();
    // The controller reads the same setting when it adds the card, so the check and the addition
    // agree on whether this is a batch.
    const auto refusalKey = model()->refusalKeyFor(*card, DataManager::settingData->isBatch);
    if (refusalKey.empty())
        bubble("addCardDecompose", card);
    else
        CustomAlert::show(text(refusalKey));
}

void DecomposeWin::toggleBatch() {
    // The setting must change before the icon is updated, because updateBatchIcon() reads it
    // again.
    DataManager::changeSetting("isBatchPush", !DataManager::settingData->isBatch);
    updateBatchIcon();
}

void DecomposeWin::updateBatchIcon() {
    btnBatch->setIcon(texture(DataManager::settingData->isBatch ? "jinhua/on" : "jinhua/off", "scene"));
}

void DecomposeView::initialize() {
    decomposeWin = addWindow<DecomposeWin>("decomposeWin");
    // The number in the event is the quality to list. The controller raises the event without one
    // when the page is shown.
    on("resetPick", this, [this](Event& event) { decomposeWin->resetPick(event.data.toInt()); });
}

}  // namespace game::alchemy
