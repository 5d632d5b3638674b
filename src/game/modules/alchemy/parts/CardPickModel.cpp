/*
 * Keeps pickCardCollection, the list that views show, in step with the card records in the mirror.
 * A new filter, or a change event that names no cards, rebuilds the list from all records. A
 * change event that names cards goes to onUpdateCard(), which edits the present list instead.
 */
#include "game/modules/alchemy/parts/CardPickModel.h"

#include "engine/core/Event.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardEvoGropressData.h"

namespace game::alchemy {

int decomposeExpOf(int card) {
    const auto step = DataManager::getCardEvoGropressByID(card);
    return step ? step->add_exp : 0;
}

int nextGradeOf(int card) {
    const auto step = DataManager::getCardEvoGropressByID(card);
    return step ? step->next_cid : 0;
}

void CardPickModel::initialize() {
    mirror = make<CardMirror>(rules);
    mirror->on("change", this, &CardPickModel::onMirrorChange);
    previousCards = allCard();
    pickCardCollection->setKey("id");
    rebuildList();
}

void CardPickModel::pickCardSet(const CardFilter& newFilter) {
    if (std::tie(newFilter.career, newFilter.quality, newFilter.kind) ==
        std::tie(filter.career, filter.quality, filter.kind))
        return;
    filter = newFilter;
    rebuildList();
}

void CardPickModel::rebuildList() {
    Cards listedCards;
    std::ranges::copy_if(allCard(), std::back_inserter(listedCards),
                         [&](const auto& card) { return passesFilter(*card); });
    sortCard(listedCards);
    pickCardCollection->replaceAll(listedCards);
}

void CardPickModel::onMirrorChange(const Event& event) {
    const Cards changedCards = event.data.records<CardItemData>();
    if (changedCards.empty())
        return rebuildList();
    onUpdateCard(changedCards);
    // Must come after onUpdateCard(), which finds the new cards by comparing with the old state.
    previousCards = allCard();
}

void CardPickModel::onUpdateCard(const Cards& changedCards) {
    Cards listedCards = Value(pickCardCollection->items()).records<CardItemData>();
    for (const auto& card : changedCards)
        if (std::ranges::find(previousCards, card) == previousCards.end())
            listedCards.push_back(card);
    std::erase_if(listedCards, [](const auto& card) { return card->num <= 0; });
    pickCardCollection->replaceAll(listedCards);
}

void CardPickModel::refreshCardFlag() {
    const CardSetModel& deckModel = CardSetModel::instance();
    for (const auto& card : allCard())
        setMark(card, &CardItemData::isInKit, deckModel.copiesInUse(card->id) > 0);
}

void CardPickModel::setMark(const Ref<CardItemData>& card, bool CardItemData::*field, bool value) {
    // exchange() stores the value and returns the old one, so the cell is updated only if the mark
    // has really changed. This matters because refreshCardFlag() goes through all cards.
    if (std::exchange((*card).*field, value) != value)
        pickCardCollection->update(card);
}

}  // namespace game::alchemy
