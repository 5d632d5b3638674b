/*
 * Connects a card grid with a CardPickModel in both directions. The grid's list shows the model's
 * collection, a change of the pickers sends the filter to the model, which refills this
 * collection, and a selected card leaves the panel as "pushCard". TabCardPanel adds the background
 * and the page count, and may reset the career before the filter is passed on.
 */
#include "game/modules/alchemy/parts/CardPickPanel.h"

#include "game/controls/Create.h"
#include "game/modules/alchemy/parts/CardPickModel.h"

namespace game::alchemy {

CardPickPanel::CardPickPanel(CardPickModel* pickModel, CellFactory tiles,
                             std::vector<CardPickers::Kind> kinds, CardGridPositions positions)
    : CardGrid(std::move(tiles), std::move(kinds), positions), model(pickModel) {
    list()->setDataProvider(pickModel->pickCardCollection);
    list()->on("change", this, &CardPickPanel::onCardSelected);
    pickers()->on("change", this, &CardPickPanel::onFilterChange);
}

void CardPickPanel::resetPick(int quality) {
    pickers()->select(quality, CardPickers::Kind::Soldiers);
}

void CardPickPanel::onFilterChange() {
    model->pickCardSet(pickers()->filter());
}

void CardPickPanel::onCardSelected() {
    const auto card = list()->selectedItem<CardItemData>();
    // Clearing the selection below can raise "change" again, now without a card. That call ends
    // here.
    if (!card)
        return;
    // Without this, a second tap on the same card would not change the selection and would raise
    // no event.
    list()->clearSelection();
    dispatch("pushCard", card);
}

TabCardPanel::TabCardPanel(CardPickModel* pickModel, CellFactory tiles, std::vector<CardPickers::Kind> kinds)
    : CardPickPanel(pickModel, std::move(tiles), std::move(kinds),
                    {.pickers = {17, 16},
                     .tiles = {5, 81, 370, 340},
                     .gap = {10, 5},
                     .pageButtons = {384, 261},
                     .showsPageCount = false}) {
}

void TabCardPanel::initialize() {
    setSize(450, 530);
    add(panel(Panel::PANEL_TWELVE), 0, 0, 450, 530);
    add(panel(Panel::PANEL_TWO), 10, 71, 360, 360);
    lblPickCardMaxPage = add(label({.bold = true, .align = Align::Centre}), 10, 460, 360);
    list()->on("scroll", this, &TabCardPanel::showPageCount);
    CardPickPanel::initialize();
    showPageCount();
}

void TabCardPanel::onFilterChange() {
    const bool isSpellFilter = pickers()->filter().career >= CardFilter::ALL_SPELLS;
    // The new state is stored before resetCareer() runs, so a "change" raised by the reset does
    // not cause another one. A career picked later among the spells is kept.
    if (!std::exchange(showsSpells, isSpellFilter) && isSpellFilter)
        pickers()->resetCareer();
    CardPickPanel::onFilterChange();
}

void TabCardPanel::showPageCount() {
    lblPickCardMaxPage->setText(text("cardSet_gong") + " " + std::to_string(list()->pageCount()) + " " +
                                text("cardSet_page"));
}

}  // namespace game::alchemy
