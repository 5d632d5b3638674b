// What all draws of cards share: their order, and dealing many of them one by one.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Clock.h"
#include "game/base/Basics.h"
#include "game/records/common/CardData.h"
#include "kit/ListCollection.h"

namespace game::shop {

using Cards = std::vector<Ref<CardData>>;

/// Copies from the card table, for an array of ids or a text such as "31,41".
Cards cardsOf(const Value& ids);

enum class Order { BestFirst, BestLast };
/// By quality, then by kind of hero.
Cards ordered(Cards cards, Order order);

/// Fills a list card by card, once the cards have come and the stage is ready for them, whichever is later.
/// Raises "almostDealt" when one card is left.
class CardDealer : public Object {
public:
    const Ref<kit::ListCollection> dealt = make<kit::ListCollection>();

    /// Another draw is on its way. What is left of the last one is shown at once: it stays if this one fails.
    void expect();
    /// The cards have come. If the stage is ready, dealing begins after `wait` seconds.
    void store(const Value& cards, double wait);
    void onStageReady();
    bool isStageReady() const { return isShowEffect; }
    /// Nobody looks any more.
    void clear();

private:
    void begin();
    void dealNext();
    void stop();

    std::vector<Value> hand;
    bool isDataReturn = false;
    bool isShowEffect = false;
    Ref<DelayedCall> pending;
};

}  // namespace game::shop
