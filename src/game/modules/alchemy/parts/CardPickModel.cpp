#include "game/modules/alchemy/parts/CardPickModel.h"

#include "engine/core/Event.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardEvoGropressData.h"

namespace game::alchemy {

int worthOf(int card) {
    const auto step = DataManager::getCardEvoGropressByID(card);
    return step ? step->add_exp : 0;
}

int nextGradeOf(int card) {
    const auto step = DataManager::getCardEvoGropressByID(card);
    return step ? step->next_cid : 0;
}

void CardPickModel::initialize() {
    mirror = make<CardMirror>(rules);
    mirror->on("change", this, &CardPickModel::onMirror);
    known = allCard();
    pickCardCollection->setKey("id");
    rebuild();
}

void CardPickModel::pickCardSet(const CardFilter& wanted) {
    if (std::tie(wanted.career, wanted.quality, wanted.kind) ==
        std::tie(filter.career, filter.quality, filter.kind))
        return;
    filter = wanted;
    rebuild();
}

void CardPickModel::rebuild() {
    Cards kept;
    std::ranges::copy_if(allCard(), std::back_inserter(kept),
                         [&](const auto& card) { return isOffered(*card); });
    sortCard(kept);
    pickCardCollection->replaceAll(kept);
}

void CardPickModel::onMirror(const Event& event) {
    const Cards touched = event.data.records<CardItemData>();
    if (touched.empty())
        return rebuild();
    onUpdateCard(touched);
    known = allCard();
}

void CardPickModel::onUpdateCard(const Cards& touched) {
    Cards listed = Value(pickCardCollection->items()).records<CardItemData>();
    for (const auto& card : touched)
        if (std::ranges::find(known, card) == known.end())
            listed.push_back(card);
    std::erase_if(listed, [](const auto& card) { return card->num <= 0; });
    pickCardCollection->replaceAll(listed);
}

void CardPickModel::refreshCardFlag() {
    const CardSetModel& decks = CardSetModel::instance();
    for (const auto& card : allCard())
        mark(card, &CardItemData::isInKit, decks.copiesInUse(card->id) > 0);
}

void CardPickModel::mark(const Ref<CardItemData>& card, bool CardItemData::*field, bool value) {
    if (std::exchange((*card).*field, value) != value)
        pickCardCollection->update(card);
}

}  // namespace game::alchemy
