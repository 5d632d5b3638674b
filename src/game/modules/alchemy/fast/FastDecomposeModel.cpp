#include "game/modules/alchemy/fast/FastDecomposeModel.h"

#include "game/controls/cards/CardModel.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::alchemy {

namespace {

constexpr int QUALITIES = 5;

}  // namespace

void FastDecomposeModel::initialize() {
    addService("fastDecompose", CardSetCmd::DEST, CardSetCmd::FAST_DECOMPOSE, &FastDecomposeModel::onSwept,
               {.success = SuccessIf::NotZero, .once = true});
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
        const int copies = copiesSwept(*card, sweep), worth = copies * worthOf(card->id);
        if (!row || worth == 0)
            continue;
        row->maxCardNum = row->curCardNum += copies;
        row->sumExp += worth;
        sum += worth;
    }
    allFastDecomposeCollection->updateAll();
    return sum;
}

void FastDecomposeModel::onSwept(const Reply& reply) {
    if (!reply.succeeded())
        return AlchemyModel::page<DecomposeModel>().askAgainIfLost(reply);
    for (const Value& entry : reply.value["cardListVO"])
        CardModel::instance().updateCardCallback(entry);
    const int gain = reply.value["exp_value"].toInt();
    DecomposeModel::nowEvoExp += gain;
    dispatch("FastDecomposeResult", gain);
}

}  // namespace game::alchemy
