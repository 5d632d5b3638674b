/*
 * Shows the deck of another player as a scrolling grid of cards. open() empties the grid and shows
 * the pop-up, and setLookCardData() fills in the title and the cards later.
 */
#include "game/modules/rankArena/parts/RankArenaLookCardPopup.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTiles.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/DeckModel.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::rankArena {

void RankArenaLookCardPopup::initialize() {
    Popup::initialize();
    setSize(760, 490);
    lblTitle =
        add(label({.size = 28, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 60, 26, 640);
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 74, 700, 386);
    list = add(make<List>(cells<CardItemRenderer>(), TiledRows{.gap = 20}), 56, 90, 664, 354);
    list->setDataProvider(cards);
    list->on("change", this, [this] {
        // Clearing the selection below lets the player tap the same card twice in a row. A change
        // that leaves no card selected has index -1 and shows no tip.
        if (list->selectedIndex() >= 0)
            CardTip::show(list->selectedItem());
        list->clearSelection();
    });
}

void RankArenaLookCardPopup::open(const std::string& nickname) {
    ownerName = nickname;
    cards->removeAll();
    CustomPopUpManager::show(this);
    lblTitle->setText("");
}

void RankArenaLookCardPopup::setLookCardData(const std::vector<Value>& deck) {
    // A deck that arrives after the player has closed the pop-up is dropped.
    if (!parent())
        return;
    lblTitle->setText(text("rankArena_deckOf", ownerName));
    cards->replaceAll(cardsInList(deck));
}

}  // namespace game::rankArena
