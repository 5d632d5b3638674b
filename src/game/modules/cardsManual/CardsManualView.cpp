/*
 * Builds the window of the manual and keeps its pickers and its list in step. A choice in the type
 * picker refills the career picker, and a choice there raises a request for a page. A reply enters
 * through setCardCollectionData, and rowsOf turns it into rows for the list. The last page that
 * was not empty stays stored, and the pickers are visible once there is one.
 */
#include "game/modules/cardsManual/CardsManualView.h"

#include <set>

#include "game/controls/Create.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/cardsManual/CardManualItemPanel.h"
#include "game/records/cardManual/CardManualItemData.h"

namespace game::cardsManual {

namespace {

// Returns the rows of a page. Each row is a ListCollection of its cards.
Value rowsOf(const Value& page) {
    // Holds the sub_career of each card that getAllCard returns. One such card is enough to enable
    // all cards of the page with the same sub_career, whatever their cid.
    std::set<std::string> ownedFamilies;
    for (const auto& card : CardModel::instance().getAllCard(false))
        ownedFamilies.insert(card->sub_career);
    Value rows = Value::array();
    for (const Value& entries : page["cardListVO"]) {
        const auto row = make<ListCollection>();
        for (const Value& entry : entries) {
            const auto card = make<CardManualItemData>();
            // Copies the data into a new object, so that enabled is set there and not on the
            // object from DataManager.
            card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
            card->enabled = ownedFamilies.contains(card->sub_career);
            row->append(card);
        }
        rows.append(row);
    }
    return rows;
}

}  // namespace

void CardsManualView::initialize() {
    Window::initialize();
    add(picture("card-manual", "wordart"), 70, 42);
    add(panel(Panel::PANEL_TWO), 55, 100, 850, 505);
    rowList =
        add(make<List>(cells<CardManualItemPanel>(), Column{.gap = 15, .horizontal = EntryAlign::Centre}), 75,
            113, 810, 480);
    rowList->setName("manual");
    rowList->setSelectable(false);
    typePicker = add(make<PickerList>(), 640, 45, 113, 45);
    careerPicker = add(make<PickerList>("text"), 765, 45, 113, 45);
    typePicker->setDataProvider(
        make<ListCollection>(Value::array({text("cardSet_soldier"), text("cardSet_skill")})));
    // Fills careerPicker for the first type. The handlers are connected only afterwards, so this
    // first filling can't raise a request through onCareerChange.
    onTypeChange();
    typePicker->on("change", this, &CardsManualView::onTypeChange);
    careerPicker->on("change", this, &CardsManualView::onCareerChange);
    setAllVisible(false, typePicker, careerPicker);
}

void CardsManualView::onTypeChange() {
    const auto careers =
        typePicker->selectedIndex() == 0 ? CardModel::armyCareerPickData() : CardModel::skillCareerPickData();
    // Remove the entry for all armies or careers, because no page shows them together.
    careers->removeAt(0);
    careerPicker->setDataProvider(careers);
}

void CardsManualView::onCareerChange() {
    if (careerPicker->selectedIndex() >= 0)
        dispatch("openCollectionCardRequest", {{"rid", careerPicker->selectedItem()["career"]}});
}

void CardsManualView::setCardCollectionData(const Value& reply) {
    if (!reply.isNone())
        cardCollectionData_ = reply;
    // The rows come from this reply even if it is empty, but the pickers depend on the stored
    // page. So after a failed request the cards vanish, while the pickers stay if a page was
    // loaded before.
    rowList->setDataProvider(make<ListCollection>(rowsOf(reply)));
    setAllVisible(!cardCollectionData_.isNone(), typePicker, careerPicker);
}

void CardsManualView::onTriggeredClose() {
    Window::onTriggeredClose();
    // The type comes first, because onTypeChange gives careerPicker a new list. The career index
    // then applies to that list.
    typePicker->setSelectedIndex(0);
    careerPicker->setSelectedIndex(0);
}

}  // namespace game::cardsManual
