/*
 * Loads, fills and closes one deck, whose id it keeps in openDeckId. Replies that load a deck are
 * first compared with that id, so an answer for a deck that has been closed or replaced is not
 * loaded. Requesting a deck may change the deck in use on the server, so the earlier deck is
 * requested again, either by restoreDeckInUse() or, after a lost connection, once the player is
 * back.
 */
#include "game/controls/decks/PurposeDeckModel.h"

#include "game/base/Notices.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/utils/Hooks.h"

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
    gameEvents().on("ConnectionLost", this, &PurposeDeckModel::onConnectionLost);
}

void PurposeDeckModel::open(int kid) {
    openDeckId = kid;
    setLimitsOfLevel();
    request("changeKit", {{"kid", kid}});
}

std::optional<int> PurposeDeckModel::replacedDeckId() const {
    const CardSetModel& decks = CardSetModel::instance();
    if (!openDeckId || (!decks.selectedKit && !decks.currentKit))
        return {};
    // If the list of decks has not arrived, the loaded deck is most likely the one in use.
    const int deckInUse = decks.selectedKit ? decks.selectedKit->tid : decks.currentKit->kid;
    // With deck 3 in use and deck 7 open, the result is 3; with 7 in both places there is nothing
    // to restore.
    return deckInUse != openDeckId ? std::optional(deckInUse) : std::nullopt;
}

void PurposeDeckModel::restoreDeckInUse() {
    // Call this before close(), which clears the id that replacedDeckId() needs.
    if (const auto kid = replacedDeckId())
        request("changeKit", {{"kid", *kid}});
}

// The editor closes now, and its last request can only be sent when the player is back.
void PurposeDeckModel::onConnectionLost() {
    CardSetModel& decks = CardSetModel::instance();
    // The id is worked out now and copied, because close() may have cleared openDeckId by then.
    // CardSetModel listens and sends in place of this model.
    if (const auto kid = replacedDeckId())
        gameEvents().once("BackInGame", &decks, [&decks, kid] {
            decks.request("changeKit", {{"kid", *kid}});
        });
}

void PurposeDeckModel::close() {
    openDeckId.reset();
    unload();
}

bool PurposeDeckModel::isForOpenDeck(const Reply& reply) const {
    // An empty openDeckId equals no number, so after close() the result is false.
    return openDeckId == reply.request["kid"].toInt();
}

void PurposeDeckModel::onOpened(const Reply& reply) {
    if (!isForOpenDeck(reply))
        return;
    if (reply.acceptedOrShowRefusal())
        return load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    dispatch("Refused");
}

void PurposeDeckModel::onAutoChosen(const Reply& reply) {
    // The draft is dropped by the id in the request, even if that deck has been closed meanwhile.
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
        open(*openDeckId);
    }
}

}  // namespace game
