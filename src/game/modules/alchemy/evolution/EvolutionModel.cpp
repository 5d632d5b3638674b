/*
 * Carries one upgrade from the choice of a card to the end of its animation. choose() stores the
 * card and asks the server for its progress, upgrade() sends the request, and onUpgraded() either
 * gives up with "EvolutionRefused" or raises "ShowEvolutionEffect". In the second case the model
 * waits for playEffectComplete(), which reports the new card and makes the next choice.
 * isUpgrading covers both the request and the animation; while it is set, updateMainCard() leaves
 * the choice alone.
 */
#include "game/modules/alchemy/evolution/EvolutionModel.h"

#include "engine/text/Characters.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/alchemy/DecomposeRules.h"
#include "game/records/generated/CardsAndItems.h"

namespace game::alchemy {

namespace {

using Cmd = CardSetCmd;

constexpr int MAX_GRADE = 10;

}  // namespace

void EvolutionModel::initialize() {
    TransformModel::initialize();
    close_type = 0;
    addService("getCardEvolution", Cmd::GET_CARD_EVOLUTION, &EvolutionModel::onProgress,
               {.success = SuccessIf::NotZero});
    addService("cardEvolution", Cmd::CARD_EVOLUTION, &EvolutionModel::onUpgraded,
               {.success = SuccessIf::NotZero, .dropsRepeats = true});
    addPush(Cmd::GET_LOCK_CARD, &EvolutionModel::onLockList);
    CardSetModel::instance().on("UpdateKitInfo", this, &EvolutionModel::refreshCardFlag);
}

// Choosing --------------------------------------------------------------------------------------------------

std::string_view EvolutionModel::refusalKeyFor(const CardItemData& card) {
    // The first matching reason wins, so a card of grade 10 gets this text whatever its kind.
    if (card.grade >= MAX_GRADE)
        return "smelt_zuigao";
    if (isWarBook(card.id))
        return "smelt_zhinengzuocailiao";
    if (card.id >= Card::BARRICADE && card.id <= Card::IRON_WALL)
        return "smelt_bunengjinhua";
    if (isMaterialCard(card.id))
        return "smelt_cailiaokawufajinhua";
    // Not every card has ten grades; demons have five.
    return nextGradeOf(card.id) == 0 ? "smelt_zuigao" : "";
}

void EvolutionModel::choose(Ref<CardItemData> card) {
    // updateMainCard() may have made the old card grey, so it is enabled again before the choice
    // moves on.
    if (mainCardItemData)
        setMark(mainCardItemData, &CardItemData::enabled, true);
    mainCardItemData = std::move(card);
    evolutionInfo = nullptr;
    // If the player owns no copy, this calls choose(nullptr) from within. That is why the code
    // below tests the member again before it sends the request.
    updateMainCard();
    dispatch("MainCardChanged");
    if (mainCardItemData)
        request("getCardEvolution", {{"cid", mainCardItemData->id}});
}

void EvolutionModel::updateMainCard() {
    if (!mainCardItemData || isUpgrading)
        return;
    // With 3 copies the card stays enabled, with 1 it turns grey, and with 0 the choice is
    // cleared.
    if (mainCardItemData->num > 0)
        setMark(mainCardItemData, &CardItemData::enabled, mainCardItemData->num > 1);
    else
        choose(nullptr);
}

void EvolutionModel::onProgress(const Reply& reply) {
    // The player may have chosen another card since the request. Progress for a different id is
    // dropped.
    if (!reply.acceptedOrShowRefusal() || !mainCardItemData ||
        mainCardItemData->id != reply.request["cid"].toInt())
        return;
    evolutionInfo = reply.value["evolutionInfoVO"].to<EvolutionInfoVO>();
    dispatch("EvolutionInfoReturn");
}

// Upgrading -------------------------------------------------------------------------------------------------

void EvolutionModel::upgrade() {
    if (isUpgrading || !mainCardItemData)
        return;
    const int card = mainCardItemData->id;
    requestTransform("cardEvolution", {{"cid", card}}, nextGradeOf(card));
    // Follows the request that is really pending. If none was sent, the model does not stay
    // locked.
    isUpgrading = isWaiting("cardEvolution");
}

void EvolutionModel::onUpgraded(const Reply& reply) {
    DecomposeModel& decomposeModel = AlchemyModel::pageModel<DecomposeModel>();
    // Has to be false before the calls below, because updateMainCard() does nothing during an
    // upgrade.
    isUpgrading = false;
    handleTransformReply(reply, reply.value["up_cid"].toInt());
    if (!reply.accepted()) {
        if (!reply.result().msg.empty())
            CustomAlertColor::show(reply.result().msg, 0x00FF00);
        decomposeModel.reloadAfterFailure(reply);
        updateMainCard();
        return dispatch("EvolutionRefused");
    }
    // An upgrade takes experience from the pool, so its new value is requested.
    decomposeModel.request("openDecompose");
    up_cid = reply.value["up_cid"].toInt();
    if (reply.value["evolutionInfoVO"].isNone()) {
        // The player may have no other copy of an upgraded card, so don't request its progress.
        choose(up_cid > 0 ? nullptr : mainCardItemData);
        return dispatch("EvolutionRefused");
    }
    crit_flag = reply.value["flag"].toInt();
    // Set again for the animation. Until playEffectComplete() clears it, upgrade() refuses to
    // start.
    isUpgrading = true;
    dispatch("ShowEvolutionEffect");
}

void EvolutionModel::playEffectComplete() {
    isUpgrading = false;
    // No new card was produced. Choosing the same card again requests its new progress.
    if (up_cid <= 0)
        return choose(mainCardItemData);
    // Raised before choose(), because the view still needs the old card on its canvas to compare
    // it with the new one.
    dispatch("ShowEvolutionSuccEffect");
    resetPickCardLockAndUse();
    const auto newCard = getPickItemDataByID(up_cid);
    // A card that has just gone from grade 9 to 10 is not chosen again; the slot is then empty.
    choose(newCard && newCard->grade < MAX_GRADE && nextGradeOf(up_cid) != 0 ? newCard : nullptr);
}

// Marks -----------------------------------------------------------------------------------------------------

void EvolutionModel::resetPickCardLockAndUse() {
    for (const auto& card : allCard()) {
        setMark(card, &CardItemData::isLock, false);
        setMark(card, &CardItemData::isUsing, false);
    }
}

void EvolutionModel::onLockList(const Reply& reply) {
    arrAllLockCard.clear();
    // Empty parts are skipped, so "12,15," gives 12 and 15 but no id 0.
    for (const std::string& id : split(reply.value["str"].toText(), ','))
        if (!id.empty())
            arrAllLockCard.push_back(Value(id).toInt());
    isChangeProtectCardData = true;
    // Goes through the whole collection, so a card that is missing from the new list loses its
    // mark.
    for (const auto& card : allCard()) {
        setMark(card, &CardItemData::isUsing,
                CardSetModel::instance().getKitItemDataByID(card->id) != nullptr);
        setMark(card, &CardItemData::isLock, std::ranges::count(arrAllLockCard, card->id) > 0);
    }
}

void EvolutionModel::markAsSeen(int id) {
    CardModel& cardModel = CardModel::instance();
    if (const auto owned = cardModel.cardMap.find(id); owned != cardModel.cardMap.end()) {
        // The mark disappears here at once, without waiting for the server's answer.
        owned->second->status = 0;
        cardModel.reportChange(owned->second);
    }
    CardSetModel::instance().request("setStatus", {{"cid", id}});
}

void EvolutionModel::onUpdateCard(const Cards& changedCards) {
    CardPickModel::onUpdateCard(changedCards);
    refreshCardFlag();
    updateMainCard();
}

}  // namespace game::alchemy
