/*
 * Turns card ids into cards, sorts them, and deals them one by one into a collection. Dealing
 * needs both the cards and a ready screen, in either order; two flags record which has arrived,
 * and startDealing() clears both so that each set is dealt once. `pendingStep` holds either the
 * delayed start or the repeated dealing.
 */
#include "game/modules/shop/parts/Draws.h"

#include <sstream>

#include "game/manager/DataManager.h"

namespace game::shop {

namespace {

constexpr double SECONDS_PER_CARD = 0.05;

}  // namespace

// Takes an array of ids or a text such as "12,7,12", which gives three cards: order and duplicates
// are kept. For an array the text is empty, so the second loop adds nothing.
Cards cardsOf(const Value& ids) {
    Cards cards;
    for (const Value& id : ids)
        cards.push_back(DataManager::getCardByID(id.toInt(), true));
    std::istringstream text(ids.isArray() ? "" : ids.toText());
    for (std::string id; std::getline(text, id, ',');)
        cards.push_back(DataManager::getCardByID(Value(id).toInt(), true));
    return cards;
}

// Do not replace this algorithm with std::sort. With std::sort, equal cards would have another order, which
// players would see in the grid and in shared texts.
Cards sortedCards(Cards cards, Order order) {
    // Cards compare by `lv` first, then by `hero_type`. The comparison below looks reversed, but
    // each pass inserts one card into the sorted front: with BestFirst, levels 1, 3, 2 become 3,
    // 1, 2 and then 3, 2, 1.
    const auto rank = [](const Ref<CardData>& card) { return std::pair(card->lv, card->hero_type); };
    for (auto& first : cards)
        for (auto& second : cards)
            if (order == Order::BestFirst ? rank(first) > rank(second) : rank(first) < rank(second))
                std::swap(first, second);
    return cards;
}

void CardDealer::prepareForNextCards() {
    // If dealing has begun, the remaining cards appear at once. If no card is visible yet, the
    // waiting ones are dropped.
    if (!dealtCards->isEmpty())
        while (dealtCards->size() < std::ssize(cardsToDeal))
            dealNext();
    stopDealing();
}

void CardDealer::storeCards(const Value& cards, double delaySeconds) {
    if (pendingStep)
        pendingStep->cancel();
    cardsToDeal = cards.items();
    dealtCards->removeAll();
    isDataReturn = true;
    if (isShowEffect)
        pendingStep = after(delaySeconds, this, &CardDealer::startDealing);
}

void CardDealer::onScreenReady() {
    isShowEffect = true;
    if (isDataReturn)
        startDealing();
}

void CardDealer::clear() {
    stopDealing();
    dealtCards->removeAll();
}

void CardDealer::startDealing() {
    if (pendingStep)
        pendingStep->cancel();
    isDataReturn = isShowEffect = false;
    dealtCards->removeAll();
    if (!cardsToDeal.empty())
        pendingStep =
            every(SECONDS_PER_CARD, this, &CardDealer::dealNext, static_cast<int>(cardsToDeal.size()));
}

void CardDealer::dealNext() {
    dealtCards->append(cardsToDeal[static_cast<std::size_t>(dealtCards->size())]);
    // Raised one card before the end: at the ninth of ten. The minimum of 1 lets a single card
    // raise it too.
    if (dealtCards->size() == std::max<std::ptrdiff_t>(1, std::ssize(cardsToDeal) - 1))
        dispatch("almostDealt");
}

// The cards already dealt stay visible; clear() removes those as well.
void CardDealer::stopDealing() {
    if (pendingStep)
        pendingStep->cancel();
    cardsToDeal.clear();
    isDataReturn = isShowEffect = false;
}

}  // namespace game::shop
