// How cards move between a deck and the list of cards that the player can add. DeckModelSaving.cpp contains
// the functions that save decks on the server, and load them.
#include <algorithm>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/time/Clock.h"
#include "game/base/Notices.h"
#include "game/controls/cards/CardFilter.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/DeckModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

const auto& ownedCards() {
    return CardModel::instance().cardMap;
}

// Returns the position of the card with this id, or the position where it would have to be inserted. The
// cards must be sorted by id.
auto positionOf(const DeckCards& cards, int id) {
    return std::ranges::lower_bound(cards, id, {}, [](const auto& card) { return card->id; });
}

}  // namespace

// The deck --------------------------------------------------------------------------------------------------

void DeckModel::changeKit(Ref<CardSetKitData> kit) {
    if (!kit)
        return;
    // CardModel reports its changes only in the next frame. So take them now.
    if (followsCardModel)
        for (const Value& entry : kit->kit_card)
            if (const auto owned = ownedCards().find(entry["cid"].toInt()); owned != ownedCards().end())
                updateCard(*owned->second);
    // addCopies() below adds to the counts that it finds, so the counts of the old deck and its
    // disabled cards must go first.
    resetPickCard();
    currentKit = std::move(kit);
    kitCardCollection->removeAll();
    // An entry is skipped if allCard has no card with its id, or if it has no copies. So
    // kitCardCollection can hold fewer cards than kit_card.
    for (const Value& entry : currentKit->kit_card)
        if (const auto pick = getPickItemDataByID(entry["cid"].toInt()); pick && copyCount(entry) > 0)
            addCopies(pick, copyCount(entry), DeckChange::Loading);
    isNeedSave = false;
}

// changeKit() returns at once for null, so an empty deck is loaded first: this clears the
// collection, the counts and isNeedSave. Then currentKit becomes null, and addCardToKit() does
// nothing.
void DeckModel::unload() {
    changeKit(make<CardSetKitData>());
    currentKit = nullptr;
}

std::string_view DeckModel::refusalFor(const CardItemData& pick) const {
    if (!suitsCareer(pick, DataManager::userData->career_id))
        return "cardSet_alert7";
    return isFullCard() ? "cardSet_alert8" : "";
}

void DeckModel::addCardToKit(const Ref<CardItemData>& pick) {
    // A push from the server may have removed the card while the player carried it.
    if (!currentKit || !pick || !pick->enabled)
        return;
    if (const std::string_view refusal = refusalFor(*pick); !refusal.empty())
        return showNotice(refusal);
    addCopies(pick, 1, DeckChange::ByHand);
    onCardMoved(powerOf(*pick));
}

// The deck holds its own clone of the card, because there `num` means the copies in the deck, but
// in allCard the copies that can be used. `change` is just passed on to copyLimit().
void DeckModel::addCopies(const Ref<CardItemData>& pick, int copies, DeckChange change) {
    if (const auto inKit = getKitItemDataByID(pick->id)) {
        inKit->num += copies;
        kitCardCollection->update(inKit);
    } else {
        const auto newEntry = pick->clone();
        newEntry->num = copies;
        newEntry->enabled = true;
        kitCardCollection->append(newEntry);
    }
    // The order matters: first the card's own copies decide, then the limit of its set_type can
    // disable the whole family. With a limit of 2 and one copy in the deck, a second one makes 2
    // >= 2, and the other grades are disabled too, even if copies of them are left.
    setPickable(pick, hasCopyLeft(*pick));
    if ((cardNumByTypeMap[pick->set_type] += copies) >= copyLimit(*pick, change))
        setCardDisnabledByType(pick->set_type);
}

void DeckModel::removeCardFromKit(const Ref<CardItemData>& inKit) {
    // Another deck may have been loaded while the player carried the card.
    if (!kitCardCollection->contains(inKit))
        return;
    if (--inKit->num > 0)
        kitCardCollection->update(inKit);
    else
        kitCardCollection->remove(inKit);
    // The collection must be up to date before setCardEnabledByType(), because hasCopyLeft()
    // counts the copies there. If 1 of 2 owned copies remains in the deck, 1 < 2 makes the card
    // available again.
    --cardNumByTypeMap[inKit->set_type];
    setCardEnabledByType(inKit->set_type);
    onCardMoved(-powerOf(*inKit));
}

// Needs a loaded deck. The sum is made in 64 bits, so that it can't overflow an int before toInt()
// converts it.
void DeckModel::onCardMoved(int powerChange) {
    currentKit->battle_num = Value(std::int64_t{currentKit->battle_num} + powerChange).toInt();
    isNeedSave = true;
    dispatch("UpdateKitInfo");
    dispatch("StartCardMove");
}

void DeckModel::operateCard(std::string_view type) {
    auto& history = type == "backward" ? allBackOperateRecordCard : allForOperateRecordCard;
    if (history.empty())
        return;
    // This is a copy, because pop_back() destroys the element to which back() refers.
    const CardOperateRecordData record = history.back();
    history.pop_back();
    if (record.operateType == 1)
        addCardToKit(getPickItemDataByID(record.cardItemData->id));
    else
        removeCardFromKit(getKitItemDataByID(record.cardItemData->id));
}

Ref<CardItemData> DeckModel::getKitItemDataByID(int id) const {
    for (const Value& entry : kitCardCollection->items())
        if (const auto card = entry.as<CardItemData>(); card->id == id)
            return card;
    return nullptr;
}

// Adds up the counts by set_type, not the cards themselves. So whatever changes the copies in
// kitCardCollection must change cardNumByTypeMap too, or isFullCard() gives a wrong answer.
int DeckModel::kitCardNum() const {
    int sum = 0;
    for (const auto& [family, copies] : cardNumByTypeMap)
        sum += copies;
    return sum;
}

std::string DeckModel::kitCardString() const {
    return deckText(Value(kitCardCollection->items()).records<CardItemData>());
}

CardSetKitDetailData DeckModel::kitDetailData() const {
    return deckStatistics(Value(kitCardCollection->items()).records<CardItemData>(),
                          currentKit ? currentKit->battle_num : 0);
}

// The cards that the player can add -------------------------------------------------------------------------

void DeckModel::pickCardSet(int career, int quality, int isExp, int isMaterial, bool all) {
    careerSelected = career;
    qualitySelcted = quality;
    isExpSelected = isExp;
    isMaterialSelected = isMaterial;
    using enum CardFilter::Kind;
    // Material wins if both flags are set, and `all` has an effect just for normal cards. For
    // example, isExp = 1 with all = true gives the kind Experience, and the last field of the
    // filter is false.
    const CardFilter::Kind kind = isMaterial ? Material : isExp ? Experience : Normal;
    const CardFilter filter{career, quality, kind, all && kind == Normal};
    DeckCards kept;
    std::ranges::copy_if(allCard, std::back_inserter(kept),
                         [&](const auto& card) { return filter.accepts(*card); });
    sortCard(std::move(kept));
}

void DeckModel::sortCard(DeckCards cards) {
    sortCards(cards);
    pickCardCollection->replaceAll(cards);
    dispatch("UpdateListPage");
}

Ref<CardItemData> DeckModel::getPickItemDataByID(int id) const {
    // The search also returns a position for a missing id, namely that of the next larger one, so
    // the id must be compared. With the ids 3 and 7, a search for 5 stops at 7, and the result is
    // null.
    if (const auto position = positionOf(allCard, id); position != allCard.end() && (*position)->id == id)
        return *position;
    log("不存在卡牌ID:" + std::to_string(id));
    return nullptr;
}

DeckCards DeckModel::getPickItemDataByType(int setType) const {
    DeckCards family;
    std::ranges::copy_if(allCard, std::back_inserter(family),
                         [&](const auto& card) { return card->set_type == setType; });
    return family;
}

void DeckModel::resetPickCard() {
    for (const auto& pick : allCard)
        setPickable(pick, true);
    cardNumByTypeMap.clear();
}

void DeckModel::setCardEnabledByType(int setType) {
    for (const auto& pick : getPickItemDataByType(setType))
        if (hasCopyLeft(*pick))
            setPickable(pick, true);
}

void DeckModel::setCardDisnabledByType(int setType) {
    for (const auto& pick : getPickItemDataByType(setType))
        setPickable(pick, false);
}

bool DeckModel::hasCopyLeft(const CardItemData& pick) const {
    const auto inKit = getKitItemDataByID(pick.id);
    return (inKit ? inKit->num : 0) < pick.num;
}

// exchange() returns the old value, so the list is told only about real changes. This spares it
// needless updates when resetPickCard() goes through the whole of allCard.
void DeckModel::setPickable(const Ref<CardItemData>& pick, bool isPickable) {
    if (std::exchange(pick->enabled, isPickable) != isPickable)
        pickCardCollection->update(pick);
}

int DeckModel::copyLimit(const CardData& card, DeckChange change) const {
    return maxCopies(card, change);
}

// Changes of the player's cards -----------------------------------------------------------------------------

void DeckModel::useOwnedCards() {
    allCard = CardModel::instance().getAllCard();
    followsCardModel = true;
    CardModel::instance().on("UpdateCard", this, &DeckModel::onCardsChanged);
    CardModel::instance().on("CardsRenewed", this, &DeckModel::onCardsRenewed);
    registerForSaving();
}

void DeckModel::updateCardInfo(const Value& list) {
    for (const Value& entry : list["listVO"])
        CardModel::instance().updateCardCallback(entry);
}

// While followsCardModel is false, changeKit() and onCardsChanged() don't bring the player's own
// cards into this list. The sorting is needed for the binary search in positionOf().
void DeckModel::useCards(DeckCards cards) {
    followsCardModel = false;
    allCard = std::move(cards);
    std::ranges::sort(allCard, {}, [](const auto& card) { return card->id; });
}

void DeckModel::onCardsChanged(Event& event) {
    if (!followsCardModel)
        return;
    for (const auto& owned : event.data.records<CardItemData>())
        updateCard(*owned);
    careerSelected = qualitySelcted = -1;
}

// Wait one frame, so that other features can first report which cards have become other cards.
void DeckModel::onCardsRenewed() {
    after(0, this, [this] {
        if (!isWaiting("addCard"))
            saveDrafts();
    });
}

// Takes the change of one card that the player owns. The card keeps its position in the visible list until a
// screen requests the list again, so that no card moves under the player's finger.
void DeckModel::updateCard(const CardItemData& owned) {
    auto position = positionOf(allCard, owned.id);
    const bool isNew = position == allCard.end() || (*position)->id != owned.id;
    if (isNew)
        position = allCard.insert(position, owned.clone());
    const Ref<CardItemData> pick = *position;
    // Must be worked out before copyFields(), which makes the two numbers equal.
    const bool isRecounted = isNew || pick->num != owned.num;
    pick->copyFields(owned, {"tid", "num", "status"});
    const auto inKit = getKitItemDataByID(owned.id);
    // A card that the player has lost and got again has a new `tid`.
    if (inKit)
        inKit->tid = owned.tid;
    // If the number changes for a card that is neither new, lost nor in the deck, `enabled` stays
    // as it is. Otherwise the card's own copies and the family count decide together: with 2
    // copies in the deck, a rise from 2 to 3 owned gives 2 < 3, and the card is enabled if its
    // set_type is below the limit.
    if (isRecounted && (inKit || isNew || owned.num <= 0))
        pick->enabled = hasCopyLeft(*pick) &&
                        cardNumByTypeMap[owned.set_type] < copyLimit(owned, DeckChange::OwnedCopiesChanged);
    if (owned.num <= 0)
        allCard.erase(position);
    // `pick` still holds the object after erase(). A lost card can stay in the visible list, but
    // it is disabled, because hasCopyLeft() is false without owned copies.
    pickCardCollection->update(pick);
}

// A card can exist three times: as the clone in the deck, as the entry in allCard, and in
// CardModel. Each has its own status, so each is reset.
void DeckModel::markSeen(int id) {
    for (const auto& [card, list] : {std::pair(getKitItemDataByID(id), kitCardCollection),
                                     std::pair(getPickItemDataByID(id), pickCardCollection)})
        if (card) {
            card->status = 0;
            list->update(card);
        }
    if (const auto owned = ownedCards().find(id); owned != ownedCards().end())
        owned->second->status = 0;
}

DeckCards cardsInList(const Value& entries) {
    DeckCards cards;
    for (const Value& entry : entries)
        if (const int copies = copyCount(entry); copies > 0) {
            const auto& card = cards.emplace_back(make<CardItemData>());
            card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
            card->num = copies;
        }
    return cards;
}

}  // namespace game
