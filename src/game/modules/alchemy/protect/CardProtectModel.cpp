/*
 * Keeps the protected cards in a collection of their own, next to the player's cards, whose
 * `isLock` marks must agree with it. The saved ids fill the collection at the start, and from then
 * on its "change" event saves them again. Opening the window runs refresh(), which can replace the
 * whole collection by the server's list. Changes of the player's cards arrive in onUpdateCard(),
 * which renews marks and counts.
 */
#include "game/modules/alchemy/protect/CardProtectModel.h"

#include "engine/text/Characters.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/Remembered.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"

namespace game::alchemy {

namespace {

constexpr const char *SETTINGS_GROUP = "alchemy", *PROTECTED_IDS_KEY = "protected";

}  // namespace

void CardProtectModel::initialize() {
    CardPickModel::initialize();
    for (const std::string& id :
         engine::split(rememberedValue(SETTINGS_GROUP, PROTECTED_IDS_KEY).toText(), ','))
        if (const auto card = getPickItemDataByID(Value(id).toInt()))
            addCardToKit(card);
    // Connected only after the loop, so that restoring the saved list does not write it back card
    // by card.
    kitCardCollection->on("change", this,
                          [this] { remember(SETTINGS_GROUP, PROTECTED_IDS_KEY, protectedIds()); });
}

std::string CardProtectModel::protectedIds() const {
    std::string ids;
    // The comma must match the separator at which initialize() splits the saved text.
    for (const Value& card : kitCardCollection->items())
        ids += (ids.empty() ? "" : ",") + card["id"].toText();
    return ids;
}

// Creates the entry from the table of cards, because the player's cards may not contain the new card yet.
void CardProtectModel::onCardTransformed(int oldCard, int newCard) {
    // The old card keeps its entry, as the player may own more copies of it. A new card that is
    // already protected gets no second entry.
    if (!isProtected(oldCard) || isProtected(newCard))
        return;
    const auto protectedCard = make<CardItemData>();
    protectedCard->copy(DataManager::getCardByID(newCard).get());
    protectedCard->isLock = true;
    kitCardCollection->append(protectedCard);
    updateCopyCounts();
}

bool CardProtectModel::isProtected(int id) const {
    return std::ranges::any_of(kitCardCollection->items(),
                               [&](const Value& card) { return card["id"].toInt() == id; });
}

void CardProtectModel::addCardToKit(const Ref<CardItemData>& card) {
    // The mark is set before cloning, so the entry in the collection carries it too. The entry is
    // a separate record, which is why updateCopyCounts() has to carry the number of copies over.
    setMark(card, &CardItemData::isLock, true);
    if (!isProtected(card->id))
        kitCardCollection->append(card->clone());
}

void CardProtectModel::removeCardFromKit(const Ref<CardItemData>& protectedCard) {
    kitCardCollection->remove(protectedCard);
    // A card that the player no longer owns has no record to unmark.
    if (const auto card = getPickItemDataByID(protectedCard->id))
        setMark(card, &CardItemData::isLock, false);
}

void CardProtectModel::onUpdateCard(const Cards& changedCards) {
    // The collection decides whether a card is protected, so the mark of a changed record is
    // derived from it.
    for (const auto& card : changedCards)
        setMark(card, &CardItemData::isLock, isProtected(card->id));
    updateCopyCounts();
    rebuildList();
}

void CardProtectModel::refresh() {
    removeCardsNoLongerOwned();
    updateKitCardList();
    setUsingCardState();
    // Comes last, so that the list is built from the marks that the steps before have set.
    rebuildList();
}

// Is called only when the window opens. A card that is being upgraded disappears before the server tells what
// it has become, so its entry must not be removed at once.
void CardProtectModel::removeCardsNoLongerOwned() {
    // Runs backwards, because a removal shifts the later entries: after removing index 1, the old
    // index 2 would be skipped by a forward loop.
    for (int index = kitCardCollection->size() - 1; index >= 0; --index)
        if (!getPickItemDataByID(kitCardCollection->at(index)["id"].toInt()))
            kitCardCollection->removeAt(index);
}

void CardProtectModel::updateCopyCounts() {
    for (int index = 0; index < kitCardCollection->size(); ++index) {
        const auto card = kitCardCollection->at<CardItemData>(index);
        const auto owned = getPickItemDataByID(card->id);
        const int copies = owned ? owned->num : 0;
        // Stores the new number and compares it with the old one, so that only changed entries are
        // redrawn.
        if (std::exchange(card->num, copies) != copies)
            kitCardCollection->updateAt(index);
    }
}

// While the units of all armies are listed, material cards are listed too.
bool CardProtectModel::passesFilter(const CardItemData& card) const {
    CardFilter materialFilter = filter;
    materialFilter.kind = CardFilter::Kind::Material;
    return filter.accepts(card) || (filter.kind == CardFilter::Kind::Normal && materialFilter.accepts(card));
}

void CardProtectModel::updateKitCardList() {
    EvolutionModel& upgradeModel = AlchemyModel::pageModel<EvolutionModel>();
    // Reads and clears the flag in one step, so each new list is taken once.
    if (!std::exchange(upgradeModel.isChangeProtectCardData, false))
        return;
    kitCardCollection->removeAll();
    // addCardToKit() only sets marks, so the old ones are cleared first.
    for (const auto& card : allCard())
        setMark(card, &CardItemData::isLock, false);
    for (const int id : upgradeModel.arrAllLockCard)
        if (const auto card = getPickItemDataByID(id))
            addCardToKit(card);
}

void CardProtectModel::setUsingCardState() {
    for (const auto& card : allCard())
        setMark(card, &CardItemData::isUsing,
                CardSetModel::instance().getKitItemDataByID(card->id) != nullptr);
}

}  // namespace game::alchemy
