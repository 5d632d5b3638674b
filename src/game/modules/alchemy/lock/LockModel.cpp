#include "game/modules/alchemy/lock/LockModel.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

void LockModel::initialize() {
    CardPickModel::initialize();
    addService("onLockCardRequest", CardSetCmd::DEST, CardSetCmd::LOCK_CARD, &LockModel::onLocked,
               {.result = ResultAt::TopLevel, .once = true});
}

void LockModel::setSlotCard(Ref<CardItemData> card) {
    if (inSlot)
        mark(inSlot, &CardItemData::enabled, true);
    inSlot = std::move(card);
    if (inSlot)
        mark(inSlot, &CardItemData::enabled, false);
    dispatch("resetCard");
}

// Takes the card from the request, because the slot may contain another card by now.
void LockModel::onLocked(const Reply& reply) {
    if (!reply.accepted())
        return DecomposeModel::askAgainAfter(reply);
    const std::string asked = reply.request["str"].toText();
    const int tid = Value(asked).toInt();
    CardModel& store = CardModel::instance();
    for (const auto& [id, card] : store.cardMap)
        if (card->tid == tid) {
            card->isLock = asked.ends_with(":1");
            store.changed(card);
            CustomAlert::show(text(card->isLock ? "decomposeCard_succeed0" : "decomposeCard_succeed1"));
        }
    if (inSlot && inSlot->tid == tid)
        setSlotCard(nullptr);
}

void LockModel::onUpdateCard(const Cards&) {
    rebuild();
    setSlotCard(inSlot && inSlot->num > 0 ? inSlot : nullptr);
    dispatch("cardsChanged");
}

}  // namespace game::alchemy
