#include "game/modules/alchemy/protect/CardProtectModel.h"

#include "game/controls/decks/CardSetModel.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"

namespace game::alchemy {

bool CardProtectModel::isProtected(int id) const {
    return std::ranges::any_of(kitCardCollection->items(),
                               [&](const Value& card) { return card["id"].toInt() == id; });
}

void CardProtectModel::addCardToKit(const Ref<CardItemData>& card) {
    mark(card, &CardItemData::isLock, true);
    if (!isProtected(card->id))
        kitCardCollection->append(card->clone());
}

void CardProtectModel::removeCardFromKit(const Ref<CardItemData>& entry) {
    kitCardCollection->remove(entry);
    if (const auto card = getPickItemDataByID(entry->id))
        mark(card, &CardItemData::isLock, false);
}

void CardProtectModel::refresh() {
    updateKitCardList();
    setUsingCardState();
    rebuild();
}

// Materials count as soldiers here.
bool CardProtectModel::isOffered(const CardItemData& card) const {
    CardFilter materials = filter;
    materials.kind = CardFilter::Kind::Material;
    return filter.accepts(card) || (filter.kind == CardFilter::Kind::Normal && materials.accepts(card));
}

void CardProtectModel::updateKitCardList() {
    EvolutionModel& upgrades = AlchemyModel::page<EvolutionModel>();
    if (!std::exchange(upgrades.isChangeProtectCardData, false))
        return;
    kitCardCollection->removeAll();
    for (const auto& card : allCard())
        mark(card, &CardItemData::isLock, false);
    for (const int id : upgrades.arrAllLockCard)
        if (const auto card = getPickItemDataByID(id))
            addCardToKit(card);
}

void CardProtectModel::setUsingCardState() {
    for (const auto& card : allCard())
        mark(card, &CardItemData::isUsing, CardSetModel::instance().getKitItemDataByID(card->id) != nullptr);
}

}  // namespace game::alchemy
