/*
 * Keeps one card in the slot and greys it in the list, and applies the server's answer to a lock
 * request to the player's cards. Every change of the slot goes through setSlotCard(), which keeps
 * the marks and the view in step.
 */
#include "game/modules/alchemy/lock/LockModel.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

void LockModel::initialize() {
    CardPickModel::initialize();
    addService("onLockCardRequest", CardSetCmd::LOCK_CARD, &LockModel::onLocked,
               {.result = ResultAt::TopLevel, .dropsRepeats = true});
}

void LockModel::setSlotCard(Ref<CardItemData> card) {
    // The old card must be enabled before slotCard_ is replaced, or it would stay grey in the
    // list.
    if (slotCard_)
        setMark(slotCard_, &CardItemData::enabled, true);
    slotCard_ = std::move(card);
    if (slotCard_)
        setMark(slotCard_, &CardItemData::enabled, false);
    dispatch("resetCard");
}

// Takes the card from the request, because the slot may contain another card by now.
void LockModel::onLocked(const Reply& reply) {
    if (!reply.accepted())
        return DecomposeModel::reloadAfterFailure(reply);
    // For the request "57:1", tid is 57 and the card becomes locked; "57:0" unlocks it.
    const std::string requestText = reply.request["str"].toText();
    const int tid = Value(requestText).toInt();
    CardModel& cardModel = CardModel::instance();
    for (const auto& [id, card] : cardModel.cardMap)
        if (card->tid == tid) {
            card->isLock = requestText.ends_with(":1");
            cardModel.reportChange(card);
            CustomAlert::show(text(card->isLock ? "decomposeCard_succeed0" : "decomposeCard_succeed1"));
        }
    if (slotCard_ && slotCard_->tid == tid)
        setSlotCard(nullptr);
}

void LockModel::onUpdateCard(const Cards&) {
    rebuildList();
    // Setting the same card again marks it once more after the list was rebuilt. A card with no
    // copies left leaves the slot.
    setSlotCard(slotCard_ && slotCard_->num > 0 ? slotCard_ : nullptr);
    dispatch("cardsChanged");
}

}  // namespace game::alchemy
