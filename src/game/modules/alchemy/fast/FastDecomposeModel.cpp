#include "game/modules/alchemy/fast/FastDecomposeModel.h"

#include "game/base/Say.h"
#include "game/controls/cards/CardModel.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

namespace {

constexpr int QUALITIES = 5;

int copiesTaken(const CardItemData& card, Sweep sweep) {
    return std::min(copiesSwept(card, sweep), DecomposeModel::copiesFree(card));
}

}  // namespace

void FastDecomposeModel::initialize() {
    using Cmd = CardSetCmd;
    constexpr ServiceOptions DESTROYS{.success = SuccessIf::NotZero, .once = true};
    addService("fastDecompose", Cmd::DEST, Cmd::FAST_DECOMPOSE, &FastDecomposeModel::onSwept, DESTROYS);
    addService("cardExpDispel", Cmd::DEST, Cmd::CARD_EXP_DISPEL, &FastDecomposeModel::onSwept, DESTROYS);
    resetAllFastDecomposeData();
}

void FastDecomposeModel::resetAllFastDecomposeData() {
    std::vector<Ref<FastDecomposeData>> rows;
    for (int quality = 1; quality <= QUALITIES; ++quality)
        rows.emplace_back(make<FastDecomposeData>())->quality = quality;
    allFastDecomposeCollection->replaceAll(rows);
}

int FastDecomposeModel::getExpByType(Sweep sweep) {
    resetAllFastDecomposeData();
    int sum = 0;
    for (const auto& card : AlchemyModel::page<DecomposeModel>().allCard()) {
        const auto row = allFastDecomposeCollection->at<FastDecomposeData>(card->lv - 1);
        const int copies = copiesTaken(*card, sweep), worth = copies * worthOf(card->id);
        if (!row || worth == 0)
            continue;
        row->maxCardNum = row->curCardNum += copies;
        row->sumExp += worth;
        sum += worth;
    }
    allFastDecomposeCollection->updateAll();
    return sum;
}

// The server does not know the protected cards. If it would also decompose copies that must be kept, send the
// exact list of cards instead of the type.
void FastDecomposeModel::dissolve(Sweep sweep) {
    std::string cards;
    bool sparesAny = false;
    for (const auto& card : AlchemyModel::page<DecomposeModel>().allCard()) {
        const int copies = copiesTaken(*card, sweep);
        sparesAny |= copies < copiesSwept(*card, sweep);
        if (copies > 0)
            cards += (cards.empty() ? "" : "|") + std::to_string(card->id) + "," + std::to_string(copies);
    }
    if (!sparesAny)
        request("fastDecompose", {{"type", static_cast<int>(sweep)}});
    else if (!cards.empty())
        request("cardExpDispel", {{"card_str", cards}});
    else
        say("smelt_nothingSpare");
}

void FastDecomposeModel::onSwept(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return DecomposeModel::askAgainAfter(reply);
    for (const Value& entry : reply.value["cardListVO"])
        CardModel::instance().updateCardCallback(entry);
    const int gain = reply.value["exp_value"].toInt();
    DecomposeModel::nowEvoExp += gain;
    dispatch("FastDecomposeResult", gain);
}

}  // namespace game::alchemy
