/*
 * Builds the page and carries a card through it. A drag from the list ends in chooseCard(), which
 * fills the hearth and decides whether the button or the check box can be used. The button asks
 * for confirmation and then raises "smeltCard"; the answer comes back through the model's events
 * to onSmelted() or showGoldMissing(). The field `chosenCard` links these steps.
 */
#include "game/modules/alchemy/assignSmelting/AssignSmeltingView.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/evolution/UpgradeLights.h"
#include "game/records/common/CardMeltData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

// The cells carry their card under this key, and the hearth accepts and reads it under the same
// key.
constexpr const char* DRAG_FORMAT = "SmeltCard";
constexpr int MAX_MATERIALS = 3;

}  // namespace

// A card of the list ----------------------------------------------------------------------------------------

void SmeltCardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    mask = add(picture("disabled-mask", "cardParts"));
    mask->setWidth(WIDTH);
    mask->setHeight(HEIGHT);
    levelLabel =
        add(label({.size = 22, .colour = Ink::BAD, .align = Align::Centre}, text("assignSmelting_level")), 0,
            HEIGHT / 2 - 30, WIDTH);
}

// Works out `enabled` again, because the player's level may have risen since the model made the
// record. With an openLevel of 30, a player of level 29 sees the mask and cannot tap the card; at
// level 30 the mask is gone. The result is stored in the record, where the drop handler of the
// page reads it.
void SmeltCardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto card = data<CardSmeltItemData>();
    if (!card)
        return;
    card->enabled = DataManager::userData->level >= card->openLevel;
    setTapEnabled(card->enabled);
    setAllVisible(!card->enabled, mask, levelLabel);
}

void SmeltCardItemRenderer::touchHandler(Event& event) {
    carryOrTap(event, DRAG_FORMAT, WIDTH, HEIGHT);
}

// The hearth ------------------------------------------------------------------------------------------------

void SmeltItemCanvas::initialize() {
    Hearth::initialize();
    headline->setText(text("assignSmelting_title"));
    const auto slot = add(picture("alchemy/card-bg", "modulesUI"), (width() - 126) / 2, 66);
    cardFace = add(make<TapCardItemRenderer>(), slot->x() + 11, slot->y() + 10);
    cardFace->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    // The rows are created once, at the heights 240, 314 and 388; showData() only fills or hides
    // them.
    for (int index = 0; index < MAX_MATERIALS; ++index) {
        MaterialRow row{add(make<Container>(), 38, 240 + index * 74), make<Image>(), nullptr, nullptr};
        row.container->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, width() - 76, 68);
        row.container->add(row.icon, 12, 4);
        row.name = row.container->add(label({.size = 20, .colour = Ink::ACCENT}), 88, 20);
        row.amount =
            row.container->add(label({.size = 20, .align = Align::Right}), 170, 20, width() - 76 - 186);
        row.amount->setMarkup(true);
        materialRows.push_back(row);
    }
}

void SmeltItemCanvas::showData(const Ref<CardSmeltItemData>& card, const AssignSmeltingModel& model) {
    cardFace->setVisible(card != nullptr);
    cardFace->setData(card);
    const auto recipe = card ? DataManager::getCardMeltByID(card->id) : nullptr;
    for (std::size_t index = 0; index < materialRows.size(); ++index) {
        const MaterialRow& row = materialRows[index];
        // This also protects the access to the recipe below: it is null without a card, and with
        // two materials the third row has no entry and is hidden.
        const bool isNeeded = recipe && index < recipe->item_Arr.size();
        row.container->setVisible(isNeeded);
        if (!isNeeded)
            continue;
        const ItemMeltingVO& material = *recipe->item_Arr[index];
        const auto item = DataManager::getItemByID(material.item_id);
        row.icon->setTexture(texture(item->item_img, "items"));
        row.icon->setWidth(60);
        row.icon->setHeight(60);
        row.name->setText(item->item_name);
        row.amount->setText(ownedCountText(model.ownedPiecesOf(material.item_id),
                                           model.neededPiecesOf(material), Ink::PLAIN));
    }
}

// The page --------------------------------------------------------------------------------------------------

void AssignSmeltingView::initialize() {
    Atlases::loadForWindow(this, "smelting");
    smeltAppointItemCanvas = add(make<SmeltItemCanvas>(), 12, 35, 450, 470);
    // The card face and the rows of the hearth must exist before chooseCard() uses them at the end
    // of this method.
    smeltAppointItemCanvas->validate();
    smeltAppointItemCanvas->accept(DRAG_FORMAT);
    smeltAppointItemCanvas->on("dragDrop", this, [this](Event& event) {
        if (const auto card = Drag::of(event)[DRAG_FORMAT].as<CardSmeltItemData>(); card && card->enabled)
            chooseCard(card);
    });
    btnSmelt = add(button("red48", text("assignSmelting_text")), 162, 512, 150, 54);
    btnSmelt->onTap(this, &AssignSmeltingView::confirmSmelting)->setName("btnSmelt");
    buyMissingCheck = add(make<CheckBox>(text("assignSmelting_check")), 318, 520);
    setLabelFormat(*buyMissingCheck, Ink::PLAIN);
    buyMissingCheck->setName("fillUp");
    buyMissingCheck->on("change", this, [this] { btnSmelt->setEnabled(buyMissingCheck->isSelected()); });

    add(panel(Panel::PANEL_TWELVE), 480, 35, 450, 530);
    pickCareer = add(make<PickerList>("text"), 790, 48, 120, 45);
    pickCareer->setDataProvider(CardModel::armyCareerPickData());
    cardListArea = add(make<Container>());
    cardListArea->add(panel(Panel::PANEL_TWO), 490, 100, 368, 456);
    const auto list = cardListArea->add(
        make<List>(cells<SmeltCardItemRenderer>(), TiledRows{.gap = 8, .pages = Pages::Down}), 508, 106, 340,
        446);
    list->setName("smeltable");
    list->setEmptyText(text("common_noCards"));
    // The model refills the collection that the list shows, so only the scroll position is left to
    // reset. The plain pointer keeps the handler from becoming another owner of the list.
    pickCareer->on("change", this, [this, list = list.get()] {
        model()->pickMeltCardSet(pickCareer->selectedItem()["career"].toInt());
        list->scrollToStart();
    });
    list->setDataProvider(model()->pickCardMeltCollection);
    cardListArea->add(make<PageButtons>(list.get(), true), 868, 240);
    // The list stays hidden until the model reports that the page was opened successfully.
    showList(false);
    chooseCard(nullptr);
}

void AssignSmeltingView::resetData() {
    dispatch("openMeltAppointRequest");
    pickCareer->setSelectedIndex(0);
    chooseCard(nullptr);
}

void AssignSmeltingView::showList(bool isShown) {
    // An event of the model can arrive before the page has created its content.
    if (cardListArea)
        cardListArea->setVisible(isShown);
}

// Puts a card onto the hearth, or empties the hearth if `card` is null. If materials are missing, the player
// must first tick the check box, which means that he pays gold for them.
void AssignSmeltingView::chooseCard(Ref<CardSmeltItemData> card) {
    chosenCard = std::move(card);
    smeltAppointItemCanvas->showData(chosenCard, *model());
    const bool isMaterialMissing = chosenCard && model()->goldForMissingMaterials(chosenCard->id) > 0;
    // The box is cleared before the button is set, so that the last line decides even if clearing
    // it raises "change". Without a card both are disabled; with missing materials only the box is
    // enabled, and otherwise only the button.
    buyMissingCheck->setSelected(false);
    buyMissingCheck->setEnabled(isMaterialMissing);
    btnSmelt->setEnabled(chosenCard && !isMaterialMissing);
}

// Needs a chosen card; chooseCard() keeps the button disabled while there is none.
void AssignSmeltingView::confirmSmelting() {
    const int gold = model()->goldForMissingMaterials(chosenCard->id);
    const std::string name = "【" + chosenCard->name + "】";
    const std::string question =
        gold > 0 ? text("assignSmelting_checkAlert1-1") + name + text("assignSmelting_checkAlert1-2") +
                       std::to_string(gold) + text("assignSmelting_checkAlert1-3")
                 : text("assignSmelting_checkAlert2-1") + " " + name + text("assignSmelting_checkAlert2-2");
    // Put together before the question appears, so that the request matches what the player was
    // asked, whatever changes on the page meanwhile.
    const Value requestData = {{"cid", chosenCard->id}, {"is_full", buyMissingCheck->isSelected() ? 1 : 0}};
    CustomAlert::confirm(question, this, [this, requestData] {
        btnSmelt->setEnabled(false);
        dispatch("smeltCard", requestData);
    });
}

void AssignSmeltingView::onSmelted(const Event& event) {
    const auto newCard = DataManager::getCardByID(event.data.toInt());
    const Callback<> showMessage(this, [name = newCard->name] {
        CustomAlert::show(text("assignSmelting_checkAlert3-1") + "【" + name + "】X1");
    });
    // Away from the stage no reveal is opened, so there would be no "close" to wait for.
    if (!isOnStage())
        return showMessage();
    chooseCard(nullptr);
    UpgradeReveal::show(nullptr, newCard);
    // Listens only once, or the message would come again whenever a later pop-up closes.
    CardTip::popUpContentManager()->once("close", this, [showMessage] { showMessage(); });
}

void AssignSmeltingView::showGoldMissing() {
    CustomAlert::show(text("assignSmelting_redDimond"));
}

}  // namespace game::alchemy
