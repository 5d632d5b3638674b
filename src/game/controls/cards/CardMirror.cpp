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
    CardModel& store = CardModel::instance();
    for (const auto& [id, card] : store.cardMap)
        join(*card);
    store.on("UpdateCard", this, &CardMirror::onCards);
    store.on("UpdateCardWithoutItem", this, [this] { dispatch("change", Cards()); });
}

Ref<CardItemData> CardMirror::find(int id) const {
    const auto found = std::ranges::find(copies, id, idOf);
    return found == copies.end() ? nullptr : *found;
}

void CardMirror::onCards(const Event& event) {
    Cards touched;
    for (const auto& card : event.data.records<CardItemData>())
        if (auto copy = takeOver(*card))
            touched.push_back(std::move(copy));
    if (!touched.empty())
        dispatch("change", touched);
}

Ref<CardItemData> CardMirror::takeOver(const CardItemData& card) {
    const Ref<CardItemData> copy = find(card.id);
    if (!copy)
        return join(card);
    copy->num = std::max(0, card.num);
    copy->tid = card.tid;
    if (rules.status)
        copy->status = card.status;
    if (rules.lock)
        copy->isLock = card.isLock;
    if (copy->num == 0)
        std::erase(copies, copy);
    return copy;
}

Ref<CardItemData> CardMirror::join(const CardItemData& card) {
    if (card.num <= 0 || (rules.keeps && !rules.keeps(card)))
        return nullptr;
    const auto place = rules.appends ? copies.end() : std::ranges::upper_bound(copies, card.id, {}, idOf);
    return *copies.insert(place, card.clone());
}

}  // namespace game
