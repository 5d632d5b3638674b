#include "game/controls/decks/PurposeDeckModel.h"

#include "game/base/Say.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game {

void PurposeDeckModel::initialize() {
    using Cmd = CardSetCmd;
    addService("changeKit", Cmd::DEST, Cmd::CHANGE_KIT, &PurposeDeckModel::onOpened);
    addService("addCard", Cmd::DEST, Cmd::ADD_CARD_TO_KIT, [this](const Reply& reply) { onSaved(reply); },
               {.unanswered = Unanswered::Silent});
    addService("autoChooseCard", Cmd::DEST, Cmd::AUTO_CHOOSE_CARD, &PurposeDeckModel::onAutoChosen,
               {.once = true});
    addService("setStatus", Cmd::DEST, Cmd::SET_STATUS, [] {}, {.covers = false});
    offerOwnedCards();
}

void PurposeDeckModel::open(int kid) {
    opened = kid;
    takeLimitsOfLevel();
    request("changeKit", {{"kid", kid}});
}

void PurposeDeckModel::close() {
    opened = 0;
    unload();
}

bool PurposeDeckModel::isOpen(const Reply& reply) const {
    return opened != 0 && reply.request["kid"].toInt() == opened;
}

void PurposeDeckModel::onOpened(const Reply& reply) {
    if (!isOpen(reply))
        return;
    if (reply.acceptedOrTold())
        return load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    dispatch("Refused");
}

void PurposeDeckModel::onAutoChosen(const Reply& reply) {
    if (reply.acceptedOrTold())
        forgetDraft(reply.request["kid"].toInt());
    if (!isOpen(reply))
        return;
    if (reply.accepted()) {
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
        say("cardSet_alert6");
    } else if (reply.value.isNone()) {
        // The server may have filled the deck although the reply was lost.
        keepUnsaved();
        open(opened);
    }
}

}  // namespace game
