#include "game/modules/shop/parts/DealtGrid.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/records/shop/NewCardData.h"

namespace game::shop {

namespace {

constexpr double WIDTH = BaseCardItemRenderer::WIDTH;
constexpr double HEIGHT = BaseCardItemRenderer::HEIGHT;

Ref<CardData> cardOf(const Value& entry) {
    const auto marked = entry.as<NewCardData>();
    return marked ? marked->cardData : entry.as<CardData>();
}

}  // namespace

void NewCardItemRenderer::initialize() {
    setSize(WIDTH, HEIGHT);
    body = add(make<Container>());
    body->setTouchable(false);
    face = body->add(make<BaseCardItemRenderer>());
    mark = body->add(picture("new", "cardParts"));
    mark->place(WIDTH + 3 - mark->width(), 0);
}

void NewCardItemRenderer::commitData() {
    if (data().isNone())
        return;
    face->setData(cardOf(data()));
    mark->setVisible(data()["isNew"].toBool());
}

void NewCardItemRenderer::land() {
    const Point still{WIDTH / 2, y() > 0 ? HEIGHT / 2 : 0};
    body->setPivot(still.x, still.y);
    body->place(still.x, still.y);
    body->setScale(CardLight::LANDS_FROM);
    scaleTo(body.get(), 1, CardLight::LANDING_SECONDS, ease::out);
}

void DealtGrid::initialize() {
    lights = add(make<Lights>());
    lstCards = add(make<List>(cells<NewCardItemRenderer>(), TiledRows{.gap = 30}), 0, 0, width(), height());
    lstCards->setName("lstCards");
    // The normal background of a list would cover the night sky.
    lstCards->setBackground(nullptr);
    lstCards->setDataProvider(cards);
    lstCards->on("change", this, &DealtGrid::onSelect);
    lstCards->on("scroll", this, &DealtGrid::placeLights);
    cards->on("added", this, &DealtGrid::onDealt);
    cards->on("reset", this, [this] {
        lights->clear();
        lstCards->scrollToStart();
    });
}

void DealtGrid::onDealt(Event& event) {
    const int index = event.data.toInt();
    const auto standing = lights->add(make<CardLight>(cardOf(cards->at(index))->lv, CardLight::Size::Small));
    standing->flare();
    lstCards->validate();
    if (auto* cell = lstCards->cellAt<NewCardItemRenderer>(index))
        cell->land();
    placeLights();
}

// Moves each light to its card, and fades it out while the card scrolls out of the list.
void DealtGrid::placeLights() {
    for (int i = 0; i < lights->count(); ++i) {
        const ListCell* cell = lstCards->cellAt(i);
        const Rect place = cell ? cell->boundsIn(*this) : Rect();
        const double seen = place.intersected(contentBounds()).height / HEIGHT;
        DisplayObject* standing = lights->childAt(i);
        standing->place(place.centre().x, place.centre().y);
        standing->setAlpha(phase(seen, 0.6, 1));
        standing->setVisible(standing->alpha() > 0);
    }
}

void DealtGrid::onSelect() {
    const auto card = cardOf(lstCards->selectedItem());
    if (!card)
        return;
    lstCards->clearSelection();
    CardTip::show(DataManager::getCardByID(card->id));
}

}  // namespace game::shop
