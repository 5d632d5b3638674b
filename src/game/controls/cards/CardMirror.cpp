/*
 * Fills a list of cloned cards from CardModel once, and then keeps it in step through the model's
 * events. Each changed card goes through updateCopy(), which changes the existing copy or passes
 * the card to addCopy(). The copies affected are reported together in one "change".
 */
#include "game/controls/cards/CardMirror.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "game/controls/cards/CardModel.h"

namespace game {

namespace {

int idOf(const Ref<CardItemData>& card) {
    return card->id;
}

}  // namespace

CardMirror::CardMirror(MirrorRules rules) : rules(std::move(rules)) {
    CardModel& cardModel = CardModel::instance();
    for (const auto& [id, card] : cardModel.cardMap)
        addCopy(*card);
    cardModel.on("UpdateCard", this, &CardMirror::onCards);
    cardModel.on("UpdateCardWithoutItem", this, [this] { dispatch("change", Cards()); });
}

Ref<CardItemData> CardMirror::find(int id) const {
    const auto found = std::ranges::find(cards_, id, idOf);
    return found == cards_.end() ? nullptr : *found;
}

void CardMirror::onCards(const Event& event) {
    Cards changedCopies;
    for (const auto& card : event.data.records<CardItemData>())
        if (auto copy = updateCopy(*card))
            changedCopies.push_back(std::move(copy));
    if (!changedCopies.empty())
        dispatch("change", changedCopies);
}

Ref<CardItemData> CardMirror::updateCopy(const CardItemData& card) {
    // An existing copy is updated without asking `accepts` again, so it stays even if the card no
    // longer fulfils that rule.
    const Ref<CardItemData> copy = find(card.id);
    if (!copy)
        return addCopy(card);
    copy->num = std::max(0, card.num);
    copy->tid = card.tid;
    if (rules.copiesStatus)
        copy->status = card.status;
    if (rules.copiesLock)
        copy->isLock = card.isLock;
    // The copy leaves the list but is still returned, so listeners receive it with `num` 0.
    if (copy->num == 0)
        std::erase(cards_, copy);
    return copy;
}

Ref<CardItemData> CardMirror::addCopy(const CardItemData& card) {
    if (card.num <= 0 || (rules.accepts && !rules.accepts(card)))
        return nullptr;
    // With copies 3 and 7, a new card 5 goes before 7, or to the end if appendsNewCards is set.
    const auto position =
        rules.appendsNewCards ? cards_.end() : std::ranges::upper_bound(cards_, card.id, {}, idOf);
    return *cards_.insert(position, card.clone());
}

}  // namespace game
