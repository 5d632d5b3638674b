// Functions for the cards from opened packs: they sort the cards, and add them to a list one by one. The
// shop's first tab and the activity page with card packs both use them.
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Clock.h"
#include "game/records/common/CardData.h"
#include "game/utils/Basics.h"
#include "kit/ListCollection.h"

namespace game::shop {

using Cards = std::vector<Ref<CardData>>;

/// Returns new copies of the cards with these ids. `ids` is an array or a text such as "31,41".
Cards cardsOf(const Value& ids);

enum class Order { BestFirst, BestLast };
/// Returns the cards sorted by quality. Cards of the same quality are sorted by `hero_type`, the kind of
/// hero.
Cards sortedCards(Cards cards, Order order);

/// Adds the cards from opened packs to a list one by one. This begins when the cards have come from the
/// server and the screen is ready for them. Raises "almostDealt" when at most one card is still missing from
/// the list.
class CardDealer : public Object {
public:
    const Ref<kit::ListCollection> dealtCards = make<kit::ListCollection>();

    /// Call this when the player opens more packs. If the previous cards are still being added to the list,
    /// adds the rest at once. Then waits for the new cards.
    void prepareForNextCards();
    /// Stores the cards that have come from the server, and empties the list. If the screen is already ready,
    /// dealing begins after `delaySeconds`.
    void storeCards(const Value& cards, double delaySeconds);
    /// Call this when the screen can show the cards. If they have already come, dealing begins at once.
    void onScreenReady();
    bool isScreenReady() const { return isShowEffect; }
    /// Empties the list and forgets the cards. Call this when the player has left the screen.
    void clear();

private:
    void startDealing();
    void dealNext();
    void stopDealing();

    /// The cards that were stored last, in the order in which they are dealt.
    std::vector<Value> cardsToDeal;
    /// Whether the cards have come from the server.
    bool isDataReturn = false;
    /// Whether the screen can show the cards.
    bool isShowEffect = false;
    Ref<DelayedCall> pendingStep;
};

}  // namespace game::shop
