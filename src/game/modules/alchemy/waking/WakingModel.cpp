/*
 * Runs the exchange of one chosen card for another: choose() stores the card and asks the server
 * for a preview, onPreview() keeps the answer, and transform() sends the change only once that
 * preview is there. Both replies end in choose() or in a "changed" event, so the marks in the card
 * list and the listening page follow the same two fields, the chosen card and its preview. The two
 * subclasses supply the service names and turn their own reply format into a WakingPreview.
 */
#include "game/modules/alchemy/waking/WakingModel.h"

#include "game/base/Notices.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

void WakingModel::addServices(std::string_view previewName, Command previewCommand,
                              std::string_view changeName, Command changeCommand) {
    // The names are kept because choose() and transform() send their requests by them. A subclass
    // must therefore call this before a card can be chosen.
    previewService = previewName;
    changeService = changeName;
    addService(previewService, previewCommand, &WakingModel::onPreview);
    addService(changeService, changeCommand, &WakingModel::onTransformed,
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid});
}

void WakingModel::choose(Ref<CardItemData> card) {
    mainCardItemData = std::move(card);
    // The old preview belongs to another card. While it is empty, transform() does nothing, so the
    // new card can't be changed on the terms of the old one.
    preview.reset();
    refreshMarks();
    dispatch("changed");
    if (mainCardItemData)
        request(previewService, {{"cid", mainCardItemData->id}});
}

void WakingModel::transform() {
    if (!mainCardItemData || !preview || !preview->areCardsOwned())
        return;
    if (std::ranges::any_of(preview->requiredCards, [](const WakingPreview::RequiredCard& requiredCard) {
            return DecomposeModel::isProtected(requiredCard.card->id);
        }))
        return showNotice("smelt_yisuo");
    requestTransform(changeService, {{"cid", mainCardItemData->id}}, preview->newCard->id);
}

void WakingModel::onPreview(const Reply& reply) {
    // A reply can arrive after the player has chosen another card. If card 7 was requested and
    // card 9 is chosen now, the reply for 7 is dropped.
    if (!mainCardItemData || mainCardItemData->id != reply.request["cid"].toInt())
        return;
    if (!reply.acceptedOrShowRefusal())
        return choose(nullptr);
    preview = previewOf(reply.value);
    refreshMarks();
    dispatch("changed");
}

void WakingModel::onTransformed(const Reply& reply) {
    DecomposeModel::reloadAfterFailure(reply);
    handleTransformReply(reply, reply.value["ncid"].toInt());
    // If the reply was lost, the chosen card may already be another card. So clear the choice.
    if (!reply.acceptedOrShowRefusal())
        return reply.value.isNone() ? choose(nullptr) : void();
    // Kept here because choose(nullptr) empties the member, while the listeners of "transformed"
    // still need the old card.
    const Ref<CardItemData> before = mainCardItemData;
    choose(nullptr);
    dispatch("transformed", {{"before", before}, {"cid", reply.value["ncid"]}});
}

// Makes a card grey when all copies of it are in the slots. Also marks the cards in the deck with which the
// player fights.
void WakingModel::refreshMarks() {
    for (const auto& card : allCard()) {
        // The chosen card takes one copy, and each required card takes its number, but only if the
        // player owns enough of it. With 3 copies, one chosen and 2 required, the sum is 3, and 3
        // < 3 is false: the card turns grey.
        int copiesInSlots = mainCardItemData && mainCardItemData->id == card->id;
        if (preview)
            for (const auto& requiredCard : preview->requiredCards)
                copiesInSlots +=
                    requiredCard.card->id == card->id && requiredCard.isOwned() ? requiredCard.num : 0;
        setMark(card, &CardItemData::enabled, copiesInSlots < card->num);
        setMark(card, &CardItemData::isUsing, CardSetModel::instance().copiesInUse(card->id) > 0);
    }
}

void WakingModel::onUpdateCard(const Cards&) {
    rebuildList();
    refreshCardFlag();
    // The update may have used up the last copy of the chosen card, which then can't stay in the
    // slot.
    if (mainCardItemData && mainCardItemData->num <= 0)
        choose(nullptr);
}

void AwakenModel::initialize() {
    WakingModel::initialize();
    addServices("getCardWake", CardSetCmd::GET_AWAKEN, "cardWake", CardSetCmd::AWAKEN);
}

WakingPreview AwakenModel::previewOf(const Value& reply) const {
    WakingPreview result{
        .newCard = DataManager::getCardByID(reply["ncid"].toInt()), .requiredCards = {}, .costs = {}};
    for (const Value& entry : reply["needCardVO"]) {
        const auto ownedCard = getPickItemDataByID(entry["cid"].toInt());
        result.requiredCards.push_back({DataManager::getCardByID(entry["cid"].toInt()), entry["num"].toInt(),
                                        ownedCard ? ownedCard->num : 0});
    }
    const Value costs = reply["needDataVO"];
    // The order matters: the page passes these numbers to the cost text in the same order.
    result.costs = {costs[0][1]["num"], costs[1][0]["num"]};
    return result;
}

void AkReductionModel::initialize() {
    WakingModel::initialize();
    addServices("getCardReduction", CardSetCmd::CARD_REDUCTION, "cardReductionPro",
                CardSetCmd::CARD_REDUCTION_PRO);
}

WakingPreview AkReductionModel::previewOf(const Value& reply) const {
    // With no required cards, areCardsOwned() is true, so transform() waits only for the preview.
    return {DataManager::getCardByID(reply["ncid"].toInt()), {}, {reply["needDataVO"][0][0]["num"]}};
}

}  // namespace game::alchemy
