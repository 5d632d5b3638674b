/*
 * Registers the requests of the death game, stores what the server answers, and edits either the
 * player's own deck or the deck of the round. After a fight, a recovery or a reset, the stored
 * state is not patched but requested again, and onState() replaces it as a whole. A round deck
 * with unsaved changes waits in unsavedRoundDeck until an answer to the same data arrives. Until
 * then startFight(), openDeck() and the "BackInGame" event can send it again. The flags
 * isRoundDeck and hasRoundBegun decide how unsaved changes are kept.
 */
#include "game/modules/deathGame/DeathGameModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/DeathGameCmd.h"

namespace game::deathGame {

namespace {

constexpr int MIN_CARDS = 8;

}  // namespace

void DeathGameModel::initialize() {
    using Cmd = DeathGameCmd;
    constexpr const char* STATE_SERVICE = "openDeathGameView";
    constexpr ServiceOptions saveOptions{.reloadService = STATE_SERVICE},
        changeOptions{.dropsRepeats = true, .reloadService = STATE_SERVICE};
    addService(STATE_SERVICE, Cmd::MAIN_INFO, &DeathGameModel::onState);
    addService(
        "startFight", Cmd::START_FIGHT,
        [this](const Reply& reply) {
            fightStarter->handleReply(reply, FightStarter::IfDeckNotReady::ShowReason);
        },
        changeOptions);
    addService("OpenCardView", Cmd::OPEN_CARD, &DeathGameModel::onOwnDeck);
    addService("getDeathGameCardInfo", Cmd::OPEN_FIGHT_CARD, &DeathGameModel::onRoundDeck);
    addService(
        "addCard", Cmd::SAVE_CARD, [this](const Reply& reply) { onSaved(reply); }, saveOptions);
    addService("savefightcard", Cmd::SAVE_FIGHT_CARD, &DeathGameModel::onRoundDeckSaved, saveOptions);
    addService("autoChooseCard", Cmd::AUTO_CHOOSE_CARD, &DeathGameModel::onAutoChosen, changeOptions);
    addService("setStatus", CardSetCmd::SET_STATUS, [] {}, {.coversScreen = false});
    // Recovery has a price, so a missing answer gets its own notice here. The other two options
    // have the values of changeOptions.
    addService("recover", Cmd::RECOVER_HP, &DeathGameModel::onChanged,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = STATE_SERVICE});
    addService("reset", Cmd::RESET_DEAD, &DeathGameModel::onChanged, changeOptions);
    // The reply is passed on without a check. The controller ignores it if its enemy_info does not
    // convert to an enemy.
    addRequest(
        "change", Cmd::CHANGE_ENEMY, [this](const Reply& reply) { dispatch("changeCallBack", reply.value); },
        changeOptions);
    upperLimitNum = MAX_CARDS;
    lowerLimitNum = MIN_CARDS;
    useOwnedCards();
    fightStarter->on("BattleFinish", this, [this] { request("openDeathGameView"); });
    gameEvents().on("BackInGame", this, &DeathGameModel::sendUnsavedRoundDeck);
}

// The round -------------------------------------------------------------------------------------------------

void DeathGameModel::onState(const Reply& reply) {
    // Without an accepted state, the lists and hasRoundBegun keep their former values.
    if (!reply.accepted()) {
        dispatch("closeDeathGameView");
        reply.showRefusal();
        return;
    }
    enemy_list = reply.value["enemy_list"];
    award_list = reply.value["award_list"];
    award_history = reply.value["award_history"];
    hasRoundBegun = reply.value["user_status"].toInt() != DeathGameCmd::NOT_BEGUN;
    // The unsaved deck was for a round that is over.
    if (!hasRoundBegun)
        unsavedRoundDeck = {};
    // The view reads the three lists from this model while it handles the event, so they must be
    // stored before it.
    dispatch("openDeathGameView", reply.value);
}

// While an earlier start is still waiting, a further call neither saves the deck nor starts a
// fight.
void DeathGameModel::startFight(int step) {
    if (isWaiting("startFight"))
        return;
    sendUnsavedRoundDeck();
    fightStarter->start({}, *this, "startFight", {{"step_id", step}});
}

void DeathGameModel::onChanged(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        request("openDeathGameView");
}

// The deck --------------------------------------------------------------------------------------------------

void DeathGameModel::openDeck(bool isDuringRound) {
    // keepUnsaved() chooses the kind of deck by isRoundDeck, so the old deck is unloaded while the
    // flag still describes it. The unsaved round deck is sent before the new deck is requested.
    unload();
    isRoundDeck = isDuringRound;
    sendUnsavedRoundDeck();
    request(isDuringRound ? "getDeathGameCardInfo" : "OpenCardView");
}

int DeathGameModel::copyLimit(const CardData& card, DeckChange) const {
    return maxCopiesInDeathGame(card);
}

// Keeps the cards in their order. The order that the player has chosen is only for his normal decks.
void DeathGameModel::sortCard(DeckCards cards) {
    pickCardCollection->replaceAll(cards);
    dispatch("UpdateListPage");
}

void DeathGameModel::onOwnDeck(const Reply& reply) {
    // This is done even after a refusal, because onRoundDeck() may have left the cards of a round
    // in the list.
    useOwnedCards();
    if (reply.acceptedOrShowRefusal()) {
        updateCardInfo(reply.value["cardInfoListVO"]);
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    }
    dispatch("pickCardSet");
}

void DeathGameModel::onRoundDeck(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return;
    // Some servers send one entry for each copy of a card.
    std::map<int, Ref<CardItemData>> roundCards;
    // A card that is met first is listed with its own number, and a repeated one raises that
    // number. If card_list has id 7 twice, with 2 and 1 copies, the entry has 3. If id 7 is then
    // also in user_card_list, it becomes 4.
    const auto addCard = [&roundCards](const Ref<CardItemData>& card, int copiesIfListed) {
        if (const auto [listed, isNew] = roundCards.emplace(card->id, card); !isNew)
            listed->second->num += copiesIfListed;
    };
    for (const auto& card : cardsInList(reply.value["card_list"]))
        addCard(card, card->num);
    // The same card can be in the deck and in the list of other cards. Then both entries become one.
    for (const auto& card : cardsInList(reply.value["user_card_list"]))
        addCard(card, 1);
    DeckCards cards;
    // The map is sorted by id, so the cards are listed by ascending id.
    for (const auto& [id, card] : roundCards)
        cards.push_back(card);
    useCards(std::move(cards));

    // The reply has the deck as a plain list, so the kit record that load() takes is put together
    // here.
    const auto deck = make<CardSetKitData>();
    deck->kit_card = reply.value["user_card_list"];
    deck->battle_num = reply.value["battle_num"].toInt();
    load(deck);
    dispatch("pickCardSet");
}

std::string DeathGameModel::fightCardString() const {
    return deckText(Value(kitCardCollection->items()).records<CardItemData>(), &CardItemData::id);
}

void DeathGameModel::saveRoundDeck() {
    unsavedRoundDeck = {{"str", fightCardString()}};
    request("savefightcard", unsavedRoundDeck);
}

// A round deck is only remembered here, and sendUnsavedRoundDeck() sends it later. If nothing has
// changed, a deck that still waits for its answer stays in place.
void DeathGameModel::keepUnsaved() {
    if (!isRoundDeck)
        DeckModel::keepUnsaved();
    else if (isNeedSave)
        unsavedRoundDeck = {{"str", fightCardString()}};
}

void DeathGameModel::saveDrafts() {
    if (!hasRoundBegun)
        DeckModel::saveDrafts();
}

void DeathGameModel::sendUnsavedRoundDeck() {
    if (!unsavedRoundDeck.isNone() && !isWaiting("savefightcard"))
        request("savefightcard", unsavedRoundDeck);
}

// After a refusal, the deck is not sent again. When the player opens it the next time, he sees the deck that
// the server has.
void DeathGameModel::onRoundDeckSaved(const Reply& reply) {
    reply.showRefusal();
    // A reply without a value leaves the deck waiting, so that it can be sent again. The
    // comparison protects a newer deck: if deck B was stored after deck A was sent, the answer to
    // A does not discard B.
    if (!reply.value.isNone() && reply.request == unsavedRoundDeck)
        unsavedRoundDeck = {};
}

void DeathGameModel::onAutoChosen(const Reply& reply) {
    if (reply.acceptedOrShowRefusal()) {
        // The server has replaced the cards of this kit, so its draft is dropped before the new
        // deck is loaded.
        forgetDraft(reply.request["kid"].toInt());
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
        showNotice("cardSet_alert6");
    } else if (reply.value.isNone()) {
        // Without an answer it is unknown whether the server has chosen the cards. The changes are
        // kept and the deck is requested again. After a refusal, the loaded deck stays as it is.
        keepUnsaved();
        request("OpenCardView");
    }
}

}  // namespace game::deathGame
