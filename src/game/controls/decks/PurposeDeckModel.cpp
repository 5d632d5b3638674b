#include "game/controls/decks/PurposeDeckModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game {

void PurposeDeckModel::initialize() {
    using Cmd = CardSetCmd;
    addService("changeKit", Cmd::CHANGE_KIT, &PurposeDeckModel::onOpened);
    addService("addCard", Cmd::ADD_CARD_TO_KIT, [this](const Reply& reply) { onSaved(reply); },
               {.unansweredNotice = UnansweredNotice::None});
    addService("autoChooseCard", Cmd::AUTO_CHOOSE_CARD, &PurposeDeckModel::onAutoChosen,
               {.dropsRepeats = true});
    addService("setStatus", Cmd::SET_STATUS, [] {}, {.coversScreen = false});
    useOwnedCards();
}

void PurposeDeckModel::open(int kid) {
    openDeckId = kid;
    setLimitsOfLevel();
    request("changeKit", {{"kid", kid}});
}

void PurposeDeckModel::close() {
    openDeckId = 0;
    unload();
}

bool PurposeDeckModel::isForOpenDeck(const Reply& reply) const {
    return openDeckId != 0 && reply.request["kid"].toInt() == openDeckId;
}

void PurposeDeckModel::onOpened(const Reply& reply) {
    if (!isForOpenDeck(reply))
        return;
    if (reply.acceptedOrShowRefusal())
        return load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    dispatch("Refused");
}

void PurposeDeckModel::onAutoChosen(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        forgetDraft(reply.request["kid"].toInt());
    if (!isForOpenDeck(reply))
        return;
    if (reply.accepted()) {
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
        showNotice("cardSet_alert6");
    } else if (reply.value.isNone()) {
        // The server may have filled the deck although the reply was lost.
        keepUnsaved();
        open(openDeckId);
    }
}

}  // namespace game
