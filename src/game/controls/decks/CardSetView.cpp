/*
 * Adds the list of decks, the side buttons and the way to the shop to the general deck editor.
 * Most overrides do their own part and call the version of DeckEditor for the rest. Whatever the
 * player asks for in the list of decks passes through this view, which first saves the loaded deck
 * and then raises the event for the request. The list works with CardSetModel, while the rest of
 * the view uses `deck`, which a derived class can choose.
 */
#include "game/controls/decks/CardSetView.h"

#include "game/controls/Doors.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/decks/KitChooser.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int SIDE_BUTTONS_LEVEL = 14;

// Returns whether the player's level is high enough for the buttons at the right edge. If it isn't, the
// player reads which level is needed.
bool checkSideButtonsLevel() {
    if (DataManager::userData->level >= SIDE_BUTTONS_LEVEL)
        return true;
    CustomAlert::show(text("provision_level_error", SIDE_BUTTONS_LEVEL));
    return false;
}

}  // namespace

CardSetView::CardSetView() : CardSetView(&CardSetModel::instance(), CardPickers::USUAL_KINDS) {
}

CardSetView::CardSetView(Ref<DeckModel> deck, std::vector<CardPickers::Kind> kinds)
    : DeckEditor(std::move(deck), std::move(kinds)) {
}

// Defined here because the header only declares KitChooser, while its full definition is known in
// this file.
CardSetView::~CardSetView() = default;

// Building --------------------------------------------------------------------------------------------------

void CardSetView::initialize() {
    // Builds the window through the virtual create methods, and at its end calls showHeader() of
    // this class. So btnKitName must be made in createCanvas() and not after this call.
    DeckEditor::initialize();
    deck->on("SetOperateBtnEnable", this, &CardSetView::onSetOperateBtnEnable);
    createKitList();
}

void CardSetView::createCanvas() {
    DeckEditor::createCanvas();
    btnKitName = add(button("yellow48"), 335, 65, 115, 45)->onTap(this, &CardSetView::onOpenKitList);
    btnKitName->validate();
    btnKitName->setMargins({0, 8, 0, 4});
    btnKitName->setGap(0);
}

void CardSetView::createSideButtons() {
    imgCardKitDetail_ = add(picture("cardset/detail-skin", "modulesUI"), 25, 120);
    imgCardKitDetail_->setName("imgCardKitDetail");
    imgCardKitDetail_->on("touch", this, &CardSetView::onShopPictureTouch);
    addPictureCaption(*this, "huodekapai", 53, 178);
    DeckEditor::createSideButtons();
    add(pictureButton("jinhua/lock", {}, {}, "scene"), 873, 161)
        ->onTap(this, &CardSetView::onLock)
        ->setName("lock");
    add(button("blue80"), 880, 295, 50, 80)->onTap(this, &CardSetView::onSort)->setName("sort");
    // The caption lies on top of the button and would otherwise catch its taps.
    add(label({.size = 24, .bold = true, .align = Align::Centre}, text("cardSet_sort")), 890, 307, 30)
        ->setTouchable(false);
}

void CardSetView::createKitList() {
    CardSetModel& deckModel = CardSetModel::instance();
    kitChooser = adopt(make<KitChooser>(this, deckModel));
    // The player can still move cards while the list is open. So save the deck before another one is loaded.
    for (const char* request : {"CreateKit", "DeleteKit"})
        kitChooser->on(request, this, [this, request](Event& event) {
            onSaveCard();
            dispatch(request, event.data);
        });
    kitChooser->on("ChangeKit", this, &CardSetView::onChangeKit);
    deckModel.on("CreateKitSucc", this, [this] {
        // The count of a new deck is no change that the player made, so it appears without
        // blinking.
        isNeedShare = false;
        showHeader();
    });
}

// Showing ---------------------------------------------------------------------------------------------------

void CardSetView::showHeader() {
    const auto& kit = deck->currentKit;
    // Without a loaded deck, the button has an empty name and the flag for career 0.
    btnKitName->setLabel(kit ? kit->kit_name : "");
    btnKitName->setIcon(careerFlag(kit ? kit->career_id : 0));
    DeckEditor::showHeader();
}

void CardSetView::showCount() {
    // Reads the flag and sets it to true again in one step. If it was false, the new number also
    // becomes the old one. On a change from 12 to 30, DeckEditor::showCount() then compares 30
    // with 30 and finds no increase.
    if (!std::exchange(isNeedShare, true))
        lblCurrNum->setOldData(std::to_string(deck->kitCardNum()));
    DeckEditor::showCount();
}

void CardSetView::onSetOperateBtnEnable() {
    // The recorded steps are dropped only when neither the backward nor the forward button is
    // enabled.
    if (const auto& state = deck->opereteButtonState; state.backwardButtonState || state.forwardButtonState)
        return;
    deck->allBackOperateRecordCard.clear();
    deck->allForOperateRecordCard.clear();
}

// Actions of the player -------------------------------------------------------------------------------------

void CardSetView::onOpenKitList() {
    if (!kitChooser->toggle())
        return;
    onSaveCard();
    dispatch("OpenKitList");
}

void CardSetView::onChangeKit(Event& event) {
    // Save first: the request is made from the loaded deck, which the change replaces.
    onSaveCard();
    dispatch("ChangeKit", event.data);
}

void CardSetView::onSort() {
    if (!checkSideButtonsLevel())
        return;
    const auto sortPopup = make<SortWin>();
    CustomPopUpManager::addPopUp(sortPopup.get(), this, true);
    onSaveCard();
}

// Ways to other features ------------------------------------------------------------------------------------

Module* CardSetView::goToFeature(std::string_view feature) {
    return openFeature(feature);
}

void CardSetView::onLock() {
    if (!checkSideButtonsLevel())
        return;
    // Set the flag before the building opens, so that it can choose its page by it. If the
    // building can't be opened, the flag is taken back, or a later ordinary visit would show the
    // page for locking.
    CardSetModel::isLockView = true;
    if (!goToFeature("alchemy"))
        CardSetModel::isLockView = false;
}

void CardSetView::onShopPictureTouch(Event& event) {
    // The shop opens only if the finger is lifted over the picture. The shop gets its message
    // after it was opened, and neither the message nor the event is sent if it can't be opened.
    if (!Touch::of(event).endedOver(*imgCardKitDetail_) || !goToFeature("shop"))
        return;
    ModuleManager::tell("shop", "openPacks", {{"isNeedShine", true}});
    dispatch("GuideOpenShop");
}

void CardSetView::onTriggeredClose() {
    // A derived view may have no list of decks. Where there is one, it closes before the editor.
    if (kitChooser)
        kitChooser->close();
    DeckEditor::onTriggeredClose();
}

}  // namespace game
