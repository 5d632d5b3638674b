/*
 * Builds the deck list pop-ups, their cells and the pop-up for a deck name. Cells fill themselves
 * from their deck record, while taps on the buttons become events that can carry the selected deck
 * or the entered text. The editor list works differently: it listens to the shared CardSetModel
 * itself, follows its deck in use, and asks it directly to switch decks. Buttons and the input
 * field exist only after initialize() has run.
 */
#include "game/controls/decks/KitListPopups.h"

#include "engine/text/Characters.h"
#include "game/controls/Ink.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/CareerData.h"

namespace game {

namespace {

// Counted in UTF-16 units: four ordinary characters fit, but only two emoji of two units each.
constexpr std::size_t MAX_NAME_LENGTH = 4;

// Returns the length of the name in UTF-16 code units. Most characters have one unit, but most emoji have
// two.
std::size_t utf16Length(std::string_view name) {
    std::size_t units = 0;
    // readCodePoint() moves position forward, so the loop has no step of its own. Two letters and
    // one emoji above 0xFFFF give 1 + 1 + 2 = 4.
    for (std::size_t position = 0; position < name.size();)
        units += readCodePoint(name, position) > 0xFFFF ? 2 : 1;
    return units;
}

}  // namespace

Ref<Texture> careerFlag(int career) {
    return career > CareerData::NO_CAREER ? texture("flag" + std::to_string(career), "cardParts") : nullptr;
}

// One deck --------------------------------------------------------------------------------------------------

void CardSetKitItemRenderer::initialize() {
    setSize(510, 70);
    add(panel(Panel::PANEL_FIFTEEN), 5, 10, 500, 50);
    selectionMark = add(make<CheckBox>(), 16, 15);
    // The box only shows the selection, so it must not take the tap from the cell.
    selectionMark->setTouchable(false);
    imgCareerFlag = add(make<Image>(), 64, 11);
    lblKitName = add(label("font24"), 116, 20);
    lblWrongCareer =
        add(label({.size = 20, .colour = 0xEE2C2C, .bold = true}, text("cardSet_notMatch")), 275, 22);
    lblTooFewCards =
        add(label({.size = 20, .colour = 0xFD6C0B, .bold = true}, text("cardSet_lessCard")), 365, 22);
    imgInUse = add(picture("cardset/star", "modulesUI"), 458, 18);
}

void CardSetKitItemRenderer::commitData() {
    const auto kit = data<CardSetKitInfoData>();
    // Without a record the cell keeps its former contents.
    if (!kit)
        return;
    imgCareerFlag->setTexture(careerFlag(kit->career_id));
    lblKitName->setText(kit->kit_name);
    lblWrongCareer->setVisible(kit->career_flag == 0);
    lblTooFewCards->setVisible(kit->flag == 0);
    imgInUse->setVisible(kit->is_on == 1);
}

void CardSetKitItemRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionMark->setSelected(isSelected());
}

// The lists -------------------------------------------------------------------------------------------------

void BaseCardSetKitListPopup::initialize() {
    Popup::initialize();
    setSize(590, 495);
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 46, 530, 362);
    add(list, 35, 52, 520, 350)->setName("kits");
    // onConfirm() is virtual, so this tap also reaches the override of a derived list.
    btnConfirm_ =
        addButton("cardSet_confirm", ButtonPosition::Right)->onTap(this, &BaseCardSetKitListPopup::onConfirm);
}

Ref<CustomButton> BaseCardSetKitListPopup::addButton(std::string_view textKey, ButtonPosition position) {
    // With a step of 185 the buttons start at 45, 230 and 415; each is 130 wide, which leaves gaps
    // of 55.
    return add(button(CustomButton::BLUE40, text(textKey)), xOf(position), 412, 130, 52);
}

void BaseCardSetKitListPopup::setListSelectedItem(const Ref<CardSetKitInfoData>& kit) {
    if (!kit)
        return;
    list->setSelectedItem(kit);
    // The index is negative if nothing is selected. Scrolling is also skipped while the pop-up is
    // off the stage.
    if (list->selectedIndex() >= 0 && isOnStage())
        list->scrollToIndex(list->selectedIndex());
}

void BaseCardSetKitListPopup::raiseWithChosen(std::string_view event) {
    if (const auto kit = listSelectedItem())
        dispatch(event, kit);
}

void CreateCardSetKitListPopup::initialize() {
    BaseCardSetKitListPopup::initialize();
    btnCreate_ =
        addButton("cardSet_create", ButtonPosition::Left)->onTap(this, [this] { dispatch("CreateKit"); });
    // The inner lambda holds the deck of this tap, so "DeleteKit" names that deck even if the
    // selection changes while the question is open.
    btnDelete_ = addButton("cardSet_delete", ButtonPosition::Middle)->onTap(this, [this] {
        if (const auto kit = listSelectedItem())
            CustomAlert::confirm(text("cardSet_alert11"), this, [this, kit] { dispatch("DeleteKit", kit); });
    });
}

// The list for changing the deck ---------------------------------------------------------------------------

EditorCardSetKitListPopup& EditorCardSetKitListPopup::instance() {
    return sharedInstance<EditorCardSetKitListPopup>();
}

void EditorCardSetKitListPopup::initialize() {
    BaseCardSetKitListPopup::initialize();
    addButton("cardSet_editor", ButtonPosition::Left)->onTap(this, &EditorCardSetKitListPopup::onEdit);
    // The base class has put this button on the right, where the cancel button goes now.
    btnConfirm()->setX(xOf(ButtonPosition::Middle));
    addButton("cardSet_cancel", ButtonPosition::Right)->onTap(this, &EditorCardSetKitListPopup::onTapClose);
}

void EditorCardSetKitListPopup::open() {
    // While the pop-up is visible, a second call must not register the listeners and send the
    // request again.
    if (CustomPopUpManager::isPopUp(this))
        return;
    CardSetModel& deckModel = CardSetModel::instance();
    for (const char* event : {"UpdateKitList", "UpdateKitInfo"})
        deckModel.on(event, this, &EditorCardSetKitListPopup::onKitsChanged);
    setListDataProvider(deckModel.allKitCollection);
    CustomPopUpManager::show(this);
    deckModel.request("openKitList");
}

Ref<CardSetKitData> EditorCardSetKitListPopup::currentKit() const {
    return CardSetModel::instance().currentKit;
}

void EditorCardSetKitListPopup::onConfirm() {
    // Closing comes first, so the pop-up also closes when no deck is selected. The selection can
    // still be read afterwards, because the list belongs to this object.
    onTapClose();
    if (const auto kit = listSelectedItem())
        CardSetModel::instance().switchTo(kit->tid);
}

void EditorCardSetKitListPopup::onEdit() {
    View* editor = ModuleManager::openByName(CardSetModel::FEATURE, false)->view();
    editor->on("Close", this, &EditorCardSetKitListPopup::onEditorClosed);
    onTapClose();
    dispatch("openCardSetWin");
}

void EditorCardSetKitListPopup::onKitsChanged() {
    // Until the model knows the deck in use, nothing is selected or raised.
    if (const auto inUse = CardSetModel::instance().selectedKit) {
        setListSelectedItem(inUse);
        dispatch(CHANGE_KIT_SUCCESS, inUse->kit_name);
    }
}

// The name of a new deck ------------------------------------------------------------------------------------

void CardSetCreateKitPopup::initialize() {
    Popup::initialize();
    setSize(400, 240);
    addCentred(label({.size = 24, .colour = Ink::PLAIN, .bold = true}, text("cardSet_name")), 34);
    input = add(make<TextInput>(), 60, 80, 280, 50);
    input->setName("kitName");
    input->on("enter", this, &CardSetCreateKitPopup::onConfirm);
    add(button(CustomButton::BLUE40, text("cardSet_cancel")), 55, 153, 130, 52)->onTap(this, [this] {
        dispatch("Cancel");
    });
    add(button(CustomButton::BLUE40, text("cardSet_confirm")), 215, 153, 130, 52)
        ->onTap(this, &CardSetCreateKitPopup::onConfirm)
        ->setName("confirmName");
}

void CardSetCreateKitPopup::reset() {
    // Before initialize() has run there is no field to empty.
    if (input)
        input->setText("");
}

void CardSetCreateKitPopup::onConfirm() {
    // Four units pass and five are refused. An empty name passes too; KitChooser refuses it.
    if (utf16Length(input->text()) > MAX_NAME_LENGTH)
        CustomAlert::show(text("cardSet_chaoshangxian"));
    else
        dispatch("Confirm", input->text());
}

}  // namespace game
