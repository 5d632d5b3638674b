// What a deck editor does while the player carries a card: it shows where he can drop the card, and animates
// the drop.
#include "engine/display/Motion.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/controls/decks/DeckEditor.h"
#include "game/controls/decks/DeckHalf.h"
#include "game/controls/decks/DeckTiles.h"

namespace game {

namespace {

void flash(Container& parent, Point middle, const Ref<Image>& light, double growth, double seconds) {
    parent.add(light, middle.x, middle.y)->setTouchable(false);
    tween(light.get(), seconds, ease::out)
        ->animate(&DisplayObject::scaleX, &DisplayObject::setScaleX, light->scaleX() * growth)
        ->animate(&DisplayObject::scaleY, &DisplayObject::setScaleY, light->scaleY() * growth);
    fadeTo(light.get(), 0, seconds)->onComplete(light.get(), &Object::dispose);
}

}  // namespace

void DeckEditor::onDropOnKit(Event& event) {
    const Value card = Drag::of(event)[PickCardItemRenderer::FORMAT];
    const int countBefore = deck->kitCardNum();
    dispatch("AddCard", card);
    if (deck->kitCardNum() > countBefore) {
        animateAddedCard(card["id"].toInt());
        dispatch("CardTaken");
    } else {
        CarriedCard::sendBack(event);
    }
}

void DeckEditor::listenForCarrying(DropList& list) {
    list.on("CardLifted", this, &DeckEditor::onLifted);
    list.on("dragExit", this, [this] { showAcceptingHalf(false); });
    list.on("dragEnter", this, [this, &list](Event& event) {
        if (!list.contains(Drag::of(event).source()))
            showAcceptingHalf(true);
    });
}

// Lights up the half of the editor that would accept the card. No half lights up if the rules don't allow the
// card. While the player carries the last copy, its cell is pale.
void DeckEditor::onLifted(Event& event) {
    auto* tile = dynamic_cast<ListCell*>(event.target());
    const auto card = tile->data<CardItemData>();
    if (!card)
        return;
    const bool isFromKit = tile->owner() == kitCardList;
    const auto inKit = isFromKit ? nullptr : deck->getKitItemDataByID(card->id);
    if (card->num - (inKit ? inKit->num : 0) <= 1) {
        tile->setAlpha(0.4);
        tile->once("CardSettled", tile, [tile] { tile->setAlpha(1); });
    }
    acceptingHalf = isFromKit ? pickHalf : deck->refusalFor(*card).empty() ? kitHalf : nullptr;
    showAcceptingHalf(false);
    tile->once("dragComplete", this, [this] {
        acceptingHalf = nullptr;
        showAcceptingHalf(false);
    });
}

void DeckEditor::showAcceptingHalf(bool isOverTarget) {
    using enum DeckHalf::State;
    for (const auto& half : {kitHalf, pickHalf})
        if (!acceptingHalf)
            half->setState(Idle);
        else if (half == acceptingHalf)
            half->setState(isOverTarget ? Ready : Accepting);
        else
            half->setState(isOverTarget ? OtherReady : OtherAccepting);
}

// Animates the card that was just added. If it is on another page of the list, the light appears at the
// number of cards.
void DeckEditor::animateAddedCard(int cardId) {
    kitCardList->validate();
    auto* tile = kitCardList->cellAt<DeckCardItemRenderer>(
        deck->kitCardCollection->indexOf(deck->getKitItemDataByID(cardId)));
    Point middle = lblCurrNum->bounds().centre();
    if (tile && kitCardList->bounds().contains(tile->boundsIn(*this).centre())) {
        middle = tile->convertTo(*this, {tile->WIDTH / 2, tile->HEIGHT / 2});
        tile->showDropped();
        flash(*this, middle, light("card", {154, 201}, 0xFFE0A0, 1), 1, 0.45);
    }
    flash(*this, middle, light("ring", {120, 120}, 0xFFC860, 1), 280.0 / 120, 0.3);
}

}  // namespace game
