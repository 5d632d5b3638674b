#include "game/modules/deathGame/DeathGameModel.h"

#include "game/base/Say.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/DeathGameCmd.h"

namespace game::deathGame {

namespace {

constexpr int FEWEST_CARDS = 8;

Ref<CardItemData> cardOf(const Value& entry) {
    const auto card = make<CardItemData>();
    card->copy(DataManager::getCardByID(entry["cid"].toInt()).get());
    card->num = entry["num"].toInt();
    return card;
}

}  // namespace

void DeathGameModel::initialize() {
    using Cmd = DeathGameCmd;
    constexpr const char* STATE = "openDeathGameView";
    constexpr ServiceOptions saves{.asksAgain = STATE}, once{.once = true, .asksAgain = STATE};
    addService(STATE, Cmd::DEST, Cmd::MAIN_INFO, &DeathGameModel::onState);
    addService(
        "startFight", Cmd::DEST, Cmd::START_FIGHT,
        [this](const Reply& reply) { starter->answer(reply, FightStarter::NoDeck::Repeat); }, once);
    addService("OpenCardView", Cmd::DEST, Cmd::OPEN_CARD, &DeathGameModel::onOwnDeck);
    addService("getDeathGameCardInfo", Cmd::DEST, Cmd::OPEN_FIGHT_CARD, &DeathGameModel::onRoundDeck);
    addService(
        "addCard", Cmd::DEST, Cmd::SAVE_CARD, [this](const Reply& reply) { onSaved(reply); }, saves);
    addService("savefightcard", Cmd::DEST, Cmd::SAVE_FIGHT_CARD, &DeathGameModel::onRoundDeckSaved, saves);
    addService("autoChooseCard", Cmd::DEST, Cmd::AUTO_CHOOSE_CARD, &DeathGameModel::onAutoChosen, once);
    addService("setStatus", CardSetCmd::DEST, CardSetCmd::SET_STATUS, [] {}, {.covers = false});
    addService("recover", Cmd::DEST, Cmd::RECOVER_HP, &DeathGameModel::onChanged,
               {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = STATE});
    addService("reset", Cmd::DEST, Cmd::RESET_DEAD, &DeathGameModel::onChanged, once);
    addService(
        "change", Cmd::DEST, Cmd::CHANGE_ENEMY,
        [this](const Reply& reply) {
            if (reply.acceptedOrTold())
                dispatch("changeCallBack", reply.value);
        },
        once);
    upperLimitNum = CARDS;
    lowerLimitNum = FEWEST_CARDS;
    offerOwnedCards();
    starter->on("BattleFinish", this, [this] { request("openDeathGameView"); });
    gameEvents().on("BackInGame", this, &DeathGameModel::sendUnsavedRound);
}

// The round -------------------------------------------------------------------------------------------------

void DeathGameModel::onState(const Reply& reply) {
    if (!reply.accepted()) {
        dispatch("closeDeathGameView");
        reply.tellRefusal();
        return;
    }
    enemy_list = reply.value["enemy_list"];
    award_list = reply.value["award_list"];
    award_history = reply.value["award_history"];
    hasBegun = reply.value["user_status"].toInt() != 0;
    // This deck was for a round that is over.
    if (!hasBegun)
        unsavedRound = {};
    dispatch("openDeathGameView", reply.value);
}

void DeathGameModel::fight(int step) {
    if (isWaiting("startFight"))
        return;
    sendUnsavedRound();
    starter->start({}, *this, "startFight", Value::object({{"step_id", step}}));
}

void DeathGameModel::onChanged(const Reply& reply) {
    if (reply.acceptedOrTold())
        request("openDeathGameView");
}

// The deck --------------------------------------------------------------------------------------------------

void DeathGameModel::openDeck(bool isRound) {
    unload();
    isRoundDeck = isRound;
    sendUnsavedRound();
    request(isRound ? "getDeathGameCardInfo" : "OpenCardView");
}

int DeathGameModel::allowed(const CardData& card, DeckChange) const {
    return copiesInRound(card);
}

// Keeps the cards in their order. The order that the player has chosen is only for his normal decks.
void DeathGameModel::sortCard(DeckCards cards) {
    pickCardCollection->replaceAll(cards);
    dispatch("UpdateListPage");
}

void DeathGameModel::onOwnDeck(const Reply& reply) {
    offerOwnedCards();
    if (reply.acceptedOrTold()) {
        updateCardInfo(reply.value["cardInfoListVO"]);
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
    }
    dispatch("pickCardSet");
}

void DeathGameModel::onRoundDeck(const Reply& reply) {
    if (reply.value.isNone())
        return;
    std::map<int, Ref<CardItemData>> held;
    for (const Value& entry : reply.value["card_list"])
        held[entry["cid"].toInt()] = cardOf(entry);
    // The same card can be in the deck and in the list of other cards. Then add up the copies.
    for (const Value& entry : reply.value["user_card_list"])
        if (Ref<CardItemData>& card = held[entry["cid"].toInt()])
            ++card->num;
        else
            card = cardOf(entry);
    DeckCards cards;
    for (const auto& [id, card] : held)
        cards.push_back(card);
    offer(std::move(cards));

    const auto deck = make<CardSetKitData>();
    deck->kit_card = reply.value["user_card_list"];
    deck->battle_num = reply.value["battle_num"].toInt();
    load(deck);
    dispatch("pickCardSet");
}

std::string DeathGameModel::fightCardString() const {
    return kitText(Value(kitCardCollection->items()).records<CardItemData>(), &CardItemData::id);
}

void DeathGameModel::saveRoundDeck() {
    unsavedRound = Value::object({{"str", fightCardString()}});
    request("savefightcard", unsavedRound);
}

void DeathGameModel::keepUnsaved() {
    if (!isRoundDeck)
        DeckModel::keepUnsaved();
    else if (isNeedSave)
        unsavedRound = Value::object({{"str", fightCardString()}});
}

void DeathGameModel::saveDrafts() {
    if (!hasBegun)
        DeckModel::saveDrafts();
}

void DeathGameModel::sendUnsavedRound() {
    if (!unsavedRound.isNone() && !isWaiting("savefightcard"))
        request("savefightcard", unsavedRound);
}

// After a refusal, the deck is not sent again. When the player opens it the next time, he sees the deck that
// the server has.
void DeathGameModel::onRoundDeckSaved(const Reply& reply) {
    reply.tellRefusal();
    if (!reply.value.isNone() && reply.request == unsavedRound)
        unsavedRound = {};
}

void DeathGameModel::onAutoChosen(const Reply& reply) {
    if (reply.acceptedOrTold()) {
        forgetDraft(reply.request["kid"].toInt());
        load(reply.value["currentKitInfoVO"].to<CardSetKitData>());
        say("cardSet_alert6");
    } else if (reply.value.isNone()) {
        keepUnsaved();
        request("OpenCardView");
    }
}

}  // namespace game::deathGame
