/*
 * Lays out a title and a grid of cards, and fills both each time show() is called. The grid is
 * bound to one collection for the life of the window, so a new deck only replaces its contents.
 */
#include "game/controls/rooms/LookOtherCardsWin.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardList.h"
#include "game/controls/cards/CardTiles.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

void LookOtherCardsWin::initialize() {
    FullWindow::initialize();
    // The background has a frame of 960 x 640 pixels in the middle of the screen.
    const double left = (width() - 860) / 2, top = (height() - 640) / 2;
    lblTitle = add(label({.size = 28, .bold = true, .align = Align::Centre}), left, top + 28, 860);
    // The panel is 12 pixels wider than the list on each side: 884 = 860 + 2 * 12.
    add(panel(Panel::PANEL_FOURTEEN), left - 12, top + 84, 884, 536);
    add(make<CardList>(cells<CardItemRenderer>(), TiledRows{.gap = {18, 8}}), left, top + 96, 860, 512)
        ->setDataProvider(cards);
}

void LookOtherCardsWin::onTriggeredClose() {
    removeFromParent();
    dispatch("closeLookCardsWin");
}

void LookOtherCardsWin::show(const LookCardsData& deck) {
    // lblTitle is null until initialize() has run, so the window has to be opened before its title
    // is set.
    CustomPopUpManager::show(this);
    lblTitle->setText(text("arena_dekazhu", deck.userName, deck.cardsNum));
    cards->replaceAll(deck.cardList);
}

}  // namespace game
