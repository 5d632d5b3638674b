/*
 * Tracks each request to transform a card from sending until its result is known. A reply normally
 * settles the entry. An entry without an answer is only flagged, and the next "CardsRenewed"
 * settles it by comparing copies.
 */
#include "game/modules/alchemy/parts/TransformModel.h"

#include "game/controls/cards/CardModel.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"

namespace game::alchemy {

namespace {

// `newCard` is 0 if the card has only made progress.
void replaceInDecksAndProtection(int oldCard, int newCard) {
    CardSetModel::instance().handleReplacedCard(oldCard, newCard);
    if (auto* protectModel = ModuleManager::model<CardProtectModel>(); protectModel && newCard > 0)
        protectModel->onCardTransformed(oldCard, newCard);
}

}  // namespace

bool TransformModel::PendingTransform::hasHappened() const {
    const CardModel& cardModel = CardModel::instance();
    // Both counts must have changed. With 3 old and 0 new copies before, 2 and 1 now prove the
    // change, but 2 and 0 do not.
    return cardModel.copiesOwned(request["cid"].toInt()) < copiesOfOldCard &&
           cardModel.copiesOwned(newCard) > copiesOfNewCard;
}

void TransformModel::initialize() {
    CardPickModel::initialize();
    CardModel::instance().on("CardsRenewed", this, &TransformModel::onCardsRenewed);
}

void TransformModel::requestTransform(std::string_view service, const Value& data, int newCard) {
    if (isWaiting(service))
        return;
    const CardModel& cardModel = CardModel::instance();
    // The copies are counted before the request is sent, since they are the base for
    // hasHappened().
    pendingTransforms.push_back(
        {data, newCard, cardModel.copiesOwned(data["cid"].toInt()), cardModel.copiesOwned(newCard)});
    request(service, data);
}

void TransformModel::handleTransformReply(const Reply& reply, int newCard) {
    const auto pending = std::ranges::find(pendingTransforms, reply.request, &PendingTransform::request);
    // The reply came too late: onCardsRenewed() has already handled this request.
    if (pending == pendingTransforms.end())
        return;
    if (reply.value.isNone()) {
        pending->isUnanswered = true;
        return;
    }
    // A refused request is forgotten too, but changes no deck.
    pendingTransforms.erase(pending);
    if (reply.accepted())
        replaceInDecksAndProtection(reply.request["cid"].toInt(), newCard);
}

void TransformModel::onCardsRenewed() {
    // Moves the flagged entries to the end. Requests that still wait for a reply stay in the list.
    const auto unansweredRange =
        std::ranges::partition(pendingTransforms, std::not_fn(&PendingTransform::isUnanswered));
    // The entries are copied and erased before the decks change, so the loop does not depend on
    // `pendingTransforms`.
    const std::vector<PendingTransform> unanswered(unansweredRange.begin(), unansweredRange.end());
    pendingTransforms.erase(unansweredRange.begin(), unansweredRange.end());
    for (const PendingTransform& transform : unanswered)
        if (transform.hasHappened())
            replaceInDecksAndProtection(transform.request["cid"].toInt(), transform.newCard);
}

}  // namespace game::alchemy
