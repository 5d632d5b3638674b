/*
 * Shows cards as they are appended to a shared collection, and keeps one light behind each. An
 * added card gets a light with the same index, then its cell plays the landing. Scrolling moves
 * the lights, and a reset of the collection removes them. Lights and cards are matched by index
 * alone, so cards may only be appended or cleared together.
 */
#include "game/modules/shop/parts/DealtGrid.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/records/shop/NewCardData.h"

namespace game::shop {

namespace {

constexpr double CARD_WIDTH = BaseCardItemRenderer::WIDTH;
constexpr double CARD_HEIGHT = BaseCardItemRenderer::HEIGHT;

Ref<CardData> cardOf(const Value& entry) {
    const auto newCard = entry.as<NewCardData>();
    return newCard ? newCard->cardData : entry.as<CardData>();
}

}  // namespace

void NewCardItemRenderer::initialize() {
    setSize(CARD_WIDTH, CARD_HEIGHT);
    // The landing scales this inner container, so the cell itself keeps its size and its place in
    // the list.
    body = add(make<Container>());
    body->setTouchable(false);
    face = body->add(make<BaseCardItemRenderer>());
    newMark = body->add(picture("new", "cardParts"));
    newMark->place(CARD_WIDTH + 3 - newMark->width(), 0);
}

void NewCardItemRenderer::commitData() {
    if (data().isNone())
        return;
    face->setData(cardOf(data()));
    newMark->setVisible(data()["isNew"].toBool());
}

void NewCardItemRenderer::playLanding() {
    // Pivot and position are set to the same point, so the card does not shift while it shrinks.
    // Rows below the first shrink towards their middle.
    const Point fixedPoint{CARD_WIDTH / 2, y() > 0 ? CARD_HEIGHT / 2 : 0};
    body->setPivot(fixedPoint.x, fixedPoint.y);
    body->place(fixedPoint.x, fixedPoint.y);
    body->setScale(CardLight::LANDING_SCALE);
    scaleTo(body.get(), 1, CardLight::LANDING_SECONDS, ease::out);
}

void DealtGrid::initialize() {
    // Added before the list, so that the lights lie behind the cards.
    lights = add(make<Lights>());
    lstCards = add(make<List>(cells<NewCardItemRenderer>(), TiledRows{.gap = 30}), 0, 0, width(), height());
    lstCards->setName("lstCards");
    // The cards are dealt one by one, so it needs no explanation that the list is empty at first.
    lstCards->setEmptyNote(nullptr);
    lstCards->setDataProvider(cards);
    lstCards->on("change", this, &DealtGrid::onSelect);
    lstCards->on("scroll", this, &DealtGrid::placeLights);
    cards->on("added", this, &DealtGrid::onDealt);
    cards->on("reset", this, [this] {
        lights->disposeChildren();
        lstCards->scrollToStart();
    });
}

void DealtGrid::onDealt(Event& event) {
    const int index = event.data.toInt();
    const auto cardLight = lights->add(make<CardLight>(cardOf(cards->at(index))->lv, CardLight::Size::Small));
    cardLight->flare();
    // The list must lay out the new card now, or its cell might not exist yet for the landing and
    // the light.
    lstCards->validate();
    if (auto* cell = lstCards->cellAt<NewCardItemRenderer>(index))
        cell->playLanding();
    placeLights();
}

// Moves each light to its card, and fades it out while the card scrolls out of the list.
void DealtGrid::placeLights() {
    for (int i = 0; i < lights->count(); ++i) {
        const ListCell* cell = lstCards->cellAt(i);
        // A card without a cell gets an empty area, so its visible part is 0 and its light is
        // hidden.
        const Rect cardArea = cell ? cell->boundsIn(*this) : Rect();
        const double visiblePart = cardArea.intersected(contentBounds()).height / CARD_HEIGHT;
        DisplayObject* cardLight = lights->childAt(i);
        cardLight->place(cardArea.centre().x, cardArea.centre().y);
        // A card that is 80% visible gives (0.8 - 0.6) / 0.4 = 0.5. This fades the whole light, so
        // it does not disturb flare(), which changes only the edge layer.
        cardLight->setAlpha(phaseProgress(visiblePart, 0.6, 1));
        cardLight->setVisible(cardLight->alpha() > 0);
    }
}

void DealtGrid::onSelect() {
    const auto card = cardOf(lstCards->selectedItem());
    if (!card)
        return;
    // Clear the selection so that the same card can be tapped again.
    lstCards->clearSelection();
    CardTip::show(DataManager::getCardByID(card->id));
}

}  // namespace game::shop
