#include "game/modules/alchemy/waking/WakingModel.h"

#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

void WakingModel::addServices(std::string_view preview, int previewCommand, std::string_view change,
                              int changeCommand) {
    asking = preview;
    doing = change;
    addService(asking, CardSetCmd::DEST, previewCommand, &WakingModel::onPreview);
    addService(doing, CardSetCmd::DEST, changeCommand, &WakingModel::onTransformed,
               {.once = true, .unanswered = Unanswered::MaybePaid});
}

void WakingModel::choose(Ref<CardItemData> card) {
    mainCardItemData = std::move(card);
    preview.reset();
    refreshMarks();
    dispatch("changed");
    if (mainCardItemData)
        request(asking, {{"cid", mainCardItemData->id}});
}

void WakingModel::transform() {
    if (mainCardItemData && preview && preview->isReady())
        exchange(doing, Value::object({{"cid", mainCardItemData->id}}), preview->becomes->id);
}

void WakingModel::onPreview(const Reply& reply) {
    if (!mainCardItemData || mainCardItemData->id != reply.request["cid"].toInt())
        return;
    if (!reply.acceptedOrTold())
        return choose(nullptr);
    preview = previewOf(reply.value);
    refreshMarks();
    dispatch("changed");
}

void WakingModel::onTransformed(const Reply& reply) {
    DecomposeModel::askAgainAfter(reply);
    follow(reply, reply.value["ncid"].toInt());
    // If the reply was lost, the chosen card may already be another card.
    if (!reply.acceptedOrTold())
        return reply.value.isNone() ? choose(nullptr) : void();
    const Ref<CardItemData> before = mainCardItemData;
    choose(nullptr);
    dispatch("transformed", Value::object({{"before", before}, {"cid", reply.value["ncid"]}}));
}

// Makes a card grey when all copies of it are in the slots.
void WakingModel::refreshMarks() {
    for (const auto& card : allCard()) {
        int used = mainCardItemData && mainCardItemData->id == card->id;
        if (preview)
            for (const auto& need : preview->needs)
                used += need.card->id == card->id && need.isMet() ? need.num : 0;
        mark(card, &CardItemData::enabled, used < card->num);
        mark(card, &CardItemData::isUsing, CardSetModel::instance().copiesInUse(card->id) > 0);
    }
}

void WakingModel::onUpdateCard(const Cards&) {
    rebuild();
    refreshCardFlag();
    if (mainCardItemData && mainCardItemData->num <= 0)
        choose(nullptr);
}

void AwakenModel::initialize() {
    WakingModel::initialize();
    addServices("getCardWake", CardSetCmd::GET_AWAKEN, "cardWake", CardSetCmd::AWAKEN);
}

WakingPreview AwakenModel::previewOf(const Value& reply) const {
    WakingPreview told{.becomes = DataManager::getCardByID(reply["ncid"].toInt()), .needs = {}, .costs = {}};
    for (const Value& entry : reply["needCardVO"]) {
        const auto owned = getPickItemDataByID(entry["cid"].toInt());
        told.needs.push_back(
            {DataManager::getCardByID(entry["cid"].toInt()), entry["num"].toInt(), owned ? owned->num : 0});
    }
    const Value costs = reply["needDataVO"];
    told.costs = {costs[0][1]["num"], costs[1][0]["num"]};
    return told;
}

void AkReductionModel::initialize() {
    WakingModel::initialize();
    addServices("getCardReduction", CardSetCmd::CARD_REDUCTION, "cardReductionPro",
                CardSetCmd::CARD_REDUCTION_PRO);
}

WakingPreview AkReductionModel::previewOf(const Value& reply) const {
    return {DataManager::getCardByID(reply["ncid"].toInt()), {}, {reply["needDataVO"][0][0]["num"]}};
}

}  // namespace game::alchemy
