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
    std::set<std::string> owned;
    for (const auto& card : CardModel::instance().getAllCard(false))
        owned.insert(card->sub_career);
    Value rows = Value::array();
    for (const Value& entries : page["cardListVO"]) {
        const auto row = make<ListCollection>();
        for (const Value& entry : entries) {
            const auto card = make<CardManualItemData>();
            card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
            card->enabled = owned.contains(card->sub_career);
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
    rows = add(make<List>(cells<CardManualItemPanel>(), Column{.gap = 15, .across = Side::Centre}), 75, 113,
               810, 480);
    rows->setName("manual");
    rows->setSelectable(false);
    type = add(make<PickerList>(), 640, 45, 113, 45);
    career = add(make<PickerList>("text"), 765, 45, 113, 45);
    type->setDataProvider(
        make<ListCollection>(Value::array({text("cardSet_soldier"), text("cardSet_skill")})));
    onType();
    type->on("change", this, &CardsManualView::onType);
    career->on("change", this, &CardsManualView::onCareer);
    setAllVisible(false, type, career);
}

void CardsManualView::onType() {
    const auto careers =
        type->selectedIndex() == 0 ? CardModel::armyCareerPickData() : CardModel::skillCareerPickData();
    // The first entry stands for all armies or callings, but there is no page that shows them together.
    careers->removeAt(0);
    career->setDataProvider(careers);
}

void CardsManualView::onCareer() {
    if (career->selectedIndex() >= 0)
        dispatch("openCollectionCardRequest", Value::object({{"rid", career->selectedItem()["career"]}}));
}

void CardsManualView::setCardCollectionData(const Value& reply) {
    if (!reply.isNone())
        lastPage = reply;
    rows->setDataProvider(make<ListCollection>(rowsOf(reply)));
    setAllVisible(!lastPage.isNone(), type, career);
}

void CardsManualView::onTriggeredClose() {
    Window::onTriggeredClose();
    type->setSelectedIndex(0);
    career->setSelectedIndex(0);
}

}  // namespace game::cardsManual
