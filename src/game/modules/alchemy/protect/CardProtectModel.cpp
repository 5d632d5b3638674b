#include "game/modules/alchemy/protect/CardProtectModel.h"

#include "engine/text/Characters.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/Remembered.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"

namespace game::alchemy {

namespace {

constexpr const char *STORE = "alchemy", *LIST = "protected";

}  // namespace

void CardProtectModel::initialize() {
    CardPickModel::initialize();
    for (const std::string& id : engine::split(remembered(STORE, LIST).toText(), ','))
        if (const auto card = getPickItemDataByID(Value(id).toInt()))
            addCardToKit(card);
    kitCardCollection->on("change", this, [this] { remember(STORE, LIST, protectedIds()); });
}

std::string CardProtectModel::protectedIds() const {
    std::string ids;
    for (const Value& card : kitCardCollection->items())
        ids += (ids.empty() ? "" : ",") + card["id"].toText();
    return ids;
}

// Creates the entry from the table of cards, because the player's cards do not contain the new card yet.
void CardProtectModel::onExchanged(int from, int to) {
    if (!isProtected(from) || isProtected(to))
        return;
    const auto better = make<CardItemData>();
    better->copy(DataManager::getCardByID(to).get());
    better->isLock = true;
    kitCardCollection->append(better);
    recount();
}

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

void CardProtectModel::onUpdateCard(const Cards& touched) {
    for (const auto& card : touched)
        mark(card, &CardItemData::isLock, isProtected(card->id));
    recount();
    rebuild();
}

void CardProtectModel::refresh() {
    dropGone();
    updateKitCardList();
    setUsingCardState();
    rebuild();
}

// Is called only when the window opens. A card that is being upgraded disappears before the server tells what
// it has become, so its entry must not be removed at once.
void CardProtectModel::dropGone() {
    for (int place = kitCardCollection->size() - 1; place >= 0; --place)
        if (!getPickItemDataByID(kitCardCollection->at(place)["id"].toInt()))
            kitCardCollection->removeAt(place);
}

void CardProtectModel::recount() {
    for (int place = 0; place < kitCardCollection->size(); ++place) {
        const auto card = kitCardCollection->at<CardItemData>(place);
        const auto owned = getPickItemDataByID(card->id);
        const int copies = owned ? owned->num : 0;
        if (std::exchange(card->num, copies) != copies)
            kitCardCollection->updateAt(place);
    }
}

// Lists materials together with the soldiers.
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
