#include "game/modules/shop/parts/Draws.h"

#include <sstream>

#include "game/manager/DataManager.h"

namespace game::shop {

namespace {

constexpr double SECONDS_A_CARD = 0.05;

}  // namespace

Cards cardsOf(const Value& ids) {
    Cards cards;
    for (const Value& id : ids)
        cards.push_back(DataManager::getCardByID(id.toInt(), true));
    std::istringstream text(ids.isArray() ? "" : ids.toText());
    for (std::string id; std::getline(text, id, ',');)
        cards.push_back(DataManager::getCardByID(Value(id).toInt(), true));
    return cards;
}

// Do not replace this algorithm with std::sort. It would change the order of equal cards, which players see
// in the grid and in shared texts.
Cards ordered(Cards cards, Order order) {
    const auto rank = [](const Ref<CardData>& card) { return std::pair(card->lv, card->hero_type); };
    for (auto& one : cards)
        for (auto& other : cards)
            if (order == Order::BestFirst ? rank(one) > rank(other) : rank(one) < rank(other))
                std::swap(one, other);
    return cards;
}

void CardDealer::expect() {
    if (!dealt->isEmpty())
        while (dealt->size() < std::ssize(hand))
            dealNext();
    stop();
}

void CardDealer::store(const Value& cards, double wait) {
    if (pending)
        pending->cancel();
    hand = cards.items();
    dealt->removeAll();
    isDataReturn = true;
    if (isShowEffect)
        pending = after(wait, this, &CardDealer::begin);
}

void CardDealer::onStageReady() {
    isShowEffect = true;
    if (isDataReturn)
        begin();
}

void CardDealer::clear() {
    stop();
    dealt->removeAll();
}

void CardDealer::begin() {
    if (pending)
        pending->cancel();
    isDataReturn = isShowEffect = false;
    dealt->removeAll();
    if (!hand.empty())
        pending = every(SECONDS_A_CARD, this, &CardDealer::dealNext, static_cast<int>(hand.size()));
}

void CardDealer::dealNext() {
    dealt->append(hand[static_cast<std::size_t>(dealt->size())]);
    if (dealt->size() == std::max<std::ptrdiff_t>(1, std::ssize(hand) - 1))
        dispatch("almostDealt");
}

void CardDealer::stop() {
    if (pending)
        pending->cancel();
    hand.clear();
    isDataReturn = isShowEffect = false;
}

}  // namespace game::shop
