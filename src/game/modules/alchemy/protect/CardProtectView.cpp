/*
 * Builds a window with two lists between which cards are dragged. A drop changes nothing here: it
 * raises an event with the card, and the lists follow when the model has changed. The cells name
 * their drag data, and each list accepts only the name that the cells of the other list use.
 */
#include "game/modules/alchemy/protect/CardProtectView.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/PageButtons.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/parts/CardPickPanel.h"
#include "game/modules/alchemy/parts/MarkedCells.h"

namespace game::alchemy {

void CardProtectView::initialize() {
    Window::initialize();
    // The button from addBackButton() takes the place of the usual close button and also gets the
    // name "close".
    closeButton()->setVisible(false);
    addProtectedCards();
    addOwnedCards();
    addBackButton();
}

void CardProtectView::addProtectedCards() {
    add(panel(Panel::PANEL_THIRTEEN), 18, 54, 455, 572);
    add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}, text("smelt_baohutishi")), 18, 72,
        455);
    // The backgrounds of the nine slots on a page. Cards cover them.
    for (const double y : {112.0, 282.0, 452.0})
        for (const double x : {41.0, 165.0, 289.0})
            add(picture("alchemy/card-bg", "modulesUI"), x, y, 108, 146)->setAlpha(0.6);
    kitCardList =
        add(make<DropList>(cells<KitCardProjectItemRenderer>(),
                           TiledRows{.gap = {20, 5}, .pages = Pages::Down, .beginsLikeFullRow = true}),
            30, 114, 380, 505);
    // The slots already show that there are no cards.
    kitCardList->setEmptyNote(nullptr);
    // The list shows the model's own collection, so added and removed cards appear without further
    // code here.
    kitCardList->setDataProvider(model()->kitCardCollection);
    // Must equal the name that PickCardProjectItemRenderer gives its drag data, otherwise the list
    // would not take its cards.
    kitCardList->accept("PickDragCard");
    kitCardList->on("dragDrop", this, &CardProtectView::onDropOnProtectedCards);
    add(make<PageButtons>(kitCardList.get()), 412, 354);
}

void CardProtectView::addOwnedCards() {
    using enum CardPickers::Kind;
    add(panel(Panel::PANEL_TWELVE), 487, 54, 455, 572);
    const CardGridPositions gridLayout{
        .pickers = {16, 0}, .tiles = {0, 50, 380, 505}, .pageButtons = {382, 290}};
    const auto ownedCards = make<CardPickPanel>(model(), cells<PickCardProjectItemRenderer>(),
                                                std::vector{Soldiers, Spells, Experience}, gridLayout);
    pickCardList = add(ownedCards, 499, 64)->list();
    // The counterpart for cards from the left list, whose cells use this name by default.
    pickCardList->accept("KitDragCard");
    pickCardList->on("dragDrop", this,
                     [this](Event& event) { dispatch("RemoveCard", Drag::of(event)["KitDragCard"]); });
}

void CardProtectView::addBackButton() {
    const auto btnBack =
        add(make<CustomButton>(), 770, 9, 145, 45)->onTap(this, [this] { dispatch("Back"); });
    btnBack->setName("close");
    btnBack->add(label("font32", text("smelt_back")), 8, 3);
    // The picture turns about its origin. Turned by 180 degrees it extends to the left and upwards
    // from this point, so the point is its lower right corner on the button.
    btnBack->add(picture("alchemy/arrow", "modulesUI"), 142, 45)->setRotation(180);
}

void CardProtectView::onDropOnProtectedCards(Event& event) {
    const Value card = Drag::of(event)["PickDragCard"];
    // A card that is already protected raises no event. The player gets a message instead, and the
    // carried card is sent back.
    if (!card["isLock"].toBool())
        return dispatch("AddCard", card);
    CustomAlert::show(text("smelt_yisuo"));
    CarriedCard::sendBack(event);
}

}  // namespace game::alchemy
