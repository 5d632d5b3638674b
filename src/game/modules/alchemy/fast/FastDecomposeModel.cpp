#include "game/modules/alchemy/fast/FastDecomposeModel.h"

#include "game/base/Notices.h"
#include "game/controls/cards/CardModel.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

namespace {

constexpr int QUALITY_COUNT = 5;

// Books of war are only useful if they are decomposed, so the player keeps none of them.
int copiesToDecompose(const CardItemData& card, FastDecomposeType type) {
    const bool takesAll = isWarBook(card.id) && takesQuality(type, card.lv);
    return std::min(takesAll ? card.num : copiesToFastDecompose(card, type),
                    DecomposeModel::decomposableCopiesOf(card));
}

// Returns whether the player has spare copies of a material for awakening. A server can take them like the
// spare copies of other cards.
bool isSpareMaterial(const CardItemData& card, FastDecomposeType type) {
    return isMaterialCard(card.id) && takesQuality(type, card.lv) && card.num > copiesToKeep(card);
}

}  // namespace

void FastDecomposeModel::initialize() {
    using Cmd = CardSetCmd;
    constexpr ServiceOptions DECOMPOSE_OPTIONS{.success = SuccessIf::NotZero, .dropsRepeats = true};
    addService("fastDecompose", Cmd::FAST_DECOMPOSE, &FastDecomposeModel::onDecomposed, DECOMPOSE_OPTIONS);
    addService("cardExpDispel", Cmd::CARD_EXP_DISPEL, &FastDecomposeModel::onDecomposed, DECOMPOSE_OPTIONS);
    resetAllFastDecomposeData();
}

void FastDecomposeModel::resetAllFastDecomposeData() {
    std::vector<Ref<FastDecomposeData>> rows;
    for (int quality = 1; quality <= QUALITY_COUNT; ++quality)
        rows.emplace_back(make<FastDecomposeData>())->quality = quality;
    allFastDecomposeCollection->replaceAll(rows);
}

int FastDecomposeModel::getExpByType(FastDecomposeType type) {
    resetAllFastDecomposeData();
    int sum = 0;
    for (const auto& card : AlchemyModel::pageModel<DecomposeModel>().allCard()) {
        const auto row = allFastDecomposeCollection->at<FastDecomposeData>(card->lv - 1);
        const int copies = copiesToDecompose(*card, type), gainedExp = copies * decomposeExpOf(card->id);
        if (!row || gainedExp == 0)
            continue;
        row->maxCardNum = row->curCardNum += copies;
        row->sumExp += gainedExp;
        sum += gainedExp;
    }
    allFastDecomposeCollection->updateAll();
    return sum;
}

// Sends only the type if the server then takes exactly the right cards. Otherwise, sends lists of cards: the
// server does not know which cards are protected, keeps some copies of books of war, and can take materials.
void FastDecomposeModel::decompose(FastDecomposeType type) {
    listedCards.clear();
    gainedExp = 0;
    bool needsList = false;
    for (const auto& card : AlchemyModel::pageModel<DecomposeModel>().allCard()) {
        const int copies = copiesToDecompose(*card, type);
        needsList |= copies != copiesToFastDecompose(*card, type) || isSpareMaterial(*card, type);
        if (copies > 0)
            listedCards.push_back(std::to_string(card->id) + "," + std::to_string(copies));
    }
    if (!needsList) {
        listedCards.clear();
        request("fastDecompose", {{"type", static_cast<int>(type)}});
    } else if (!listedCards.empty())
        decomposeListedCards();
    else
        showNotice("smelt_nothingSpare");
}

// Sends one list after the other, because a server can refuse a list that is too long.
void FastDecomposeModel::decomposeListedCards() {
    std::string cards;
    for (int card = 0; card < MAX_DECOMPOSED_CARDS && !listedCards.empty(); ++card) {
        cards += (card == 0 ? "" : "|") + listedCards.front();
        listedCards.pop_front();
    }
    request("cardExpDispel", {{"card_str", cards}});
}

void FastDecomposeModel::onDecomposed(const Reply& reply) {
    if (reply.acceptedOrShowRefusal()) {
        for (const Value& entry : reply.value["cardListVO"])
            CardModel::instance().updateCardCallback(entry);
        const int gain = reply.value["exp_value"].toInt();
        DecomposeModel::nowEvoExp += gain;
        gainedExp += gain;
        if (!listedCards.empty())
            return decomposeListedCards();
    } else {
        DecomposeModel::reloadAfterFailure(reply);
        if (gainedExp == 0)
            return;
    }
    dispatch("FastDecomposeResult", gainedExp);
}

}  // namespace game::alchemy
