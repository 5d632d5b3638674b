/*
 * Turns the hold events of the list into a card tip: the start of a hold shows it at
 * tipsPosition(), and the end closes it.
 */
#include "game/controls/cards/CardList.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/cards/CardTip.h"

namespace game {

CardList::CardList(CellFactory factory, Ref<Layout> layout) : List(std::move(factory), std::move(layout)) {
    on(ControlsEvent::START_HOLD, this, &CardList::onStartHold);
    on(ControlsEvent::END_HOLD, this, &CardList::onEndHold);
}

void CardList::onStartHold(Event& event) {
    CardTip::show(event.data, tipsPosition());
}

void CardList::onEndHold() {
    CardTip::close();
}

}  // namespace game
