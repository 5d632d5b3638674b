/*
 * Keeps the player's choice of cards and exchanges it with the server. The choice is held twice,
 * as decomNum on the card in the pick list and as a clone in a slot, and setSlot() writes both
 * together. decompose() sends the slots as text; onDecomposed() then empties them and requests the
 * pool again. When the deck or the cards change, trimSlots() cuts the choice down to what may
 * still be used up.
 */
#include "game/modules/alchemy/decompose/DecomposeModel.h"

#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

namespace {

using Cmd = CardSetCmd;

}  // namespace

void DecomposeModel::initialize() {
    CardPickModel::initialize();
    // The pool is static and outlives a model, so it must be set back here.
    nowEvoExp = 0;
    addService("openDecompose", Cmd::OPEN_DECOMPOSE, &DecomposeModel::onPoolLoaded,
               {.reloadService = "openDecompose"});
    addService("cardExpDispel", Cmd::CARD_EXP_DISPEL, &DecomposeModel::onDecomposed,
               {.success = SuccessIf::NotZero, .dropsRepeats = true});
    // The slots are fixed entries. Later only their cardData is exchanged, and setSlot() uses an
    // entry without checking it for null.
    for (int slot = 0; slot < maxMaterial; ++slot)
        allItemCollection->append(make<EvolutionCardVO>());
    gameEvents().on("BackInGame", this, [this] { request("openDecompose"); });
    // A change of the deck also changes copiesInUse(), and with it the number of copies that may
    // stay in the slots.
    CardSetModel::instance().on("UpdateKitInfo", this, [this] {
        refreshCardFlag();
        trimSlots();
    });
}

// The server ------------------------------------------------------------------------------------------------

void DecomposeModel::onPoolLoaded(const Reply& reply) {
    // A reply without this number leaves the pool as it is and raises no event.
    if (!reply.value.has("exp_value"))
        return;
    nowEvoExp = reply.value["exp_value"].toInt();
    dispatch("openDecomposeResult", nowEvoExp);
}

void DecomposeModel::decompose() {
    if (const std::string cards = getMateralString(); !cards.empty())
        request("cardExpDispel", {{"card_str", cards}});
}

void DecomposeModel::onDecomposed(const Reply& reply) {
    // If the reply was lost, the cards may already be decomposed. Empty the slots, so that a second tap does
    // not decompose more copies.
    if (reply.accepted() || reply.value.isNone())
        cleanAllMaterialCards();
    if (!reply.acceptedOrShowRefusal()) {
        reloadAfterFailure(reply);
        return dispatch("DecomposeRefused");
    }
    // The slots are already empty here, so the gain has to come from the reply; countFillExp()
    // would return 0.
    dispatch("CardExpDispelResult", reply.value["exp_value"].toInt());
    request("openDecompose");
}

void DecomposeModel::reloadAfterFailure(const Reply& reply) {
    if (reply.accepted() || !SocketConnection::instance().isConnected())
        return;
    CardModel::instance().reload();
    CardSetModel::instance().reload();
    // A static method has no model of its own, so the request goes through the page's model.
    AlchemyModel::pageModel<DecomposeModel>().request("openDecompose");
}

// The slots -------------------------------------------------------------------------------------------------

Ref<CardItemData> DecomposeModel::cardIn(int slot) const {
    const auto entry = allItemCollection->at<EvolutionCardVO>(slot);
    return entry ? entry->cardData : nullptr;
}

int DecomposeModel::slotOf(int id) const {
    // An empty slot counts as id 0. With the slots 12, empty, 35, slotOf(35) returns 2 and
    // slotOf(0) returns 1.
    for (int slot = 0; slot < maxMaterial; ++slot)
        if (const auto card = cardIn(slot); (card ? card->id : 0) == id)
            return slot;
    return -1;
}

int DecomposeModel::countFillExp() const {
    int sum = 0;
    // In a slot, num is the number of chosen copies, not of owned ones. Three chosen copies worth
    // 10 each add 30.
    for (int slot = 0; slot < maxMaterial; ++slot)
        if (const auto card = cardIn(slot))
            sum += decomposeExpOf(card->id) * card->num;
    return sum;
}

std::string DecomposeModel::getMateralString() const {
    std::string materials;
    for (int slot = 0; slot < maxMaterial; ++slot)
        if (const auto card = cardIn(slot))
            materials +=
                (materials.empty() ? "" : "|") + std::to_string(card->id) + "," + std::to_string(card->num);
    return materials;
}

bool DecomposeModel::isProtected(int card) {
    const auto* protectModel = ModuleManager::model<CardProtectModel>();
    return protectModel && protectModel->isProtected(card);
}

int DecomposeModel::decomposableCopiesOf(const CardItemData& card) {
    if (card.isLock || isProtected(card.id))
        return 0;
    // The player must keep all copies that are in the deck. maxCopiesToDecompose() does not know their
    // number.
    const int copiesInDeck = CardSetModel::instance().copiesInUse(card.id);
    // With 5 owned copies and 2 in the deck, 3 are left, or fewer if maxCopiesToDecompose() is
    // lower. If the deck uses more copies than the player owns, the negative difference becomes 0.
    return std::clamp(card.num - copiesInDeck, 0, maxCopiesToDecompose(card));
}

// The first reason that applies is returned, so a locked card is reported as locked even when the
// slots are full.
std::string_view DecomposeModel::refusalKeyFor(const CardItemData& card, bool isBatch) const {
    if (card.isLock)
        return "decomposeCard_hasLock";
    if (isProtected(card.id))
        return "smelt_yisuo";
    if (card.isInKit && card.decomNum >= decomposableCopiesOf(card))
        return "decomposeCard_kapaibuzu";
    if (card.isInKit && isBatch)
        return "decomposeCard_wufapiliang";
    if (isMaterialCard(card.id))
        return "smelt_cailiaokawufafenjie";
    // A card that is already in a slot needs no free one, so full slots refuse only a new card.
    return slotOf(card.id) < 0 && slotOf(0) < 0 ? "decomposeCard_full" : "";
}

void DecomposeModel::putDecomposableFirst() {
    Cards cards = Value(pickCardCollection->items()).records<CardItemData>();
    // The partition is stable, so both groups keep the order that they had in the list. Passing
    // false leaves out the refusal that applies only to batches.
    std::ranges::stable_partition(cards,
                                  [&](const auto& card) { return refusalKeyFor(*card, false).empty(); });
    // If the list were not emptied first, it would scroll to the cards that it has shown before.
    pickCardCollection->removeAll();
    pickCardCollection->replaceAll(cards);
}

void DecomposeModel::addCardToDecompose(const Ref<CardItemData>& card, bool isBatch) {
    const int currentSlot = slotOf(card->id), slot = currentSlot >= 0 ? currentSlot : slotOf(0);
    // Both numbers may be too high, because setSlot() cuts them. With 5 owned copies, a limit of 3
    // and 1 already chosen, a single tap asks for 2, and a batch asks for 5 and gets 3.
    if (slot >= 0)
        setSlot(slot, card->id, isBatch ? card->num : card->decomNum + 1);
}

void DecomposeModel::removeMaterialCard(int index) {
    if (const auto card = cardIn(index))
        setSlot(index, card->id, 0);
}

void DecomposeModel::cleanAllMaterialCards() {
    // Emptying a slot does not move the others, so the loop can run forwards without skipping a
    // card.
    for (int slot = 0; slot < maxMaterial; ++slot)
        removeMaterialCard(slot);
}

void DecomposeModel::setSlot(int slot, int id, int copies) {
    Ref<CardItemData> slotCard;
    // If the card is not in the pick list, or none of its copies may be decomposed, slotCard stays
    // null and the slot becomes empty.
    if (const auto card = getPickItemDataByID(id)) {
        card->decomNum = std::min(copies, decomposableCopiesOf(*card));
        // This compares with all owned copies, not with the limit. With 5 owned and 3 chosen, the
        // card stays enabled even if 3 is the limit.
        card->enabled = card->decomNum < card->num;
        pickCardCollection->update(card);
        if (card->decomNum > 0) {
            // The slot needs its own clone, because num means the chosen copies there, while the
            // card in the list must keep the number of owned copies.
            slotCard = card->clone();
            slotCard->num = card->decomNum;
        }
    }
    allItemCollection->at<EvolutionCardVO>(slot)->cardData = slotCard;
    allItemCollection->updateAt(slot);
    dispatch("UpdateCountFillExp");
}

// Reduces the copies in each slot to the number that can still be decomposed.
void DecomposeModel::trimSlots() {
    // Each card is set again with its own number, and setSlot() lowers it where needed. If the
    // limit has fallen to 2, a slot with 3 copies keeps 2; with a limit of 0 it becomes empty.
    for (int slot = 0; slot < maxMaterial; ++slot)
        if (const auto card = cardIn(slot))
            setSlot(slot, card->id, card->num);
}

void DecomposeModel::onUpdateCard(const Cards& changedCards) {
    // The base class gets the changed cards first, because trimSlots() works with the cards of the
    // pick list.
    CardPickModel::onUpdateCard(changedCards);
    refreshCardFlag();
    trimSlots();
    // If the player no longer owns all cards of the deck, the server has changed the deck. Then load it
    // again.
    CardSetModel& deckModel = CardSetModel::instance();
    // If the deck holds 3 copies of a changed card and the player now owns 2, the deck is out of
    // date.
    const auto isMissingInDeck = [&](const Ref<CardItemData>& card) {
        const auto deckCard = deckModel.getKitItemDataByID(card->id);
        return deckCard && deckCard->num > card->num;
    };
    if (!deckModel.isNeedSave && !deckModel.isWaiting("openCard") &&
        std::ranges::any_of(changedCards, isMissingInDeck))
        deckModel.reload();
}

}  // namespace game::alchemy
