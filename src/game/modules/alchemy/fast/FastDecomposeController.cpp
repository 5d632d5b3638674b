#include "game/modules/alchemy/fast/FastDecomposeController.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/fast/FastDecomposeModel.h"
#include "game/modules/alchemy/fast/FastDecomposeView.h"

namespace game::alchemy {

void FastDecomposeController::initialize() {
    view()->on("addedToStage", this, [this] {
        AlchemyModel::page<DecomposeModel>().request("openDecompose");
        reset();
    });
    view()->on("ChangeDecomposeType", this, &FastDecomposeController::onMode);
    view()->on("ConfirmDecompose", this, &FastDecomposeController::onConfirm);
    view()->on("CancelDecompose", this, &FastDecomposeController::reset);
    model()->on("FastDecomposeResult", this, &FastDecomposeController::onResult);
    AlchemyModel::page<DecomposeModel>().on("openDecomposeResult", this, &FastDecomposeController::showPool);
}

std::optional<Sweep> FastDecomposeController::chosen() const {
    const int mode = view<FastDecomposeView>()->fastDecomposeDescCanvas->selectedType();
    return mode < 0 ? std::nullopt : std::optional(mode == 0 ? Sweep::Common : Sweep::Rare);
}

void FastDecomposeController::onMode() {
    const int sum = model<FastDecomposeModel>()->getExpByType(chosen().value());
    view<FastDecomposeView>()->fastDecomposeExpCanvas->updateSumExp(sum);
}

void FastDecomposeController::onConfirm() {
    if (const auto sweep = chosen())
        model<FastDecomposeModel>()->dissolve(*sweep);
    else
        CustomAlert::show("请先选择一种分解方式");
}

void FastDecomposeController::onResult(const Event& event) {
    reset();
    view<FastDecomposeView>()->createDecomposeMC(event.data.toInt());
}

void FastDecomposeController::showPool() {
    if (const auto& canvas = view<FastDecomposeView>()->fastDecomposeExpCanvas)
        canvas->updateNowExp(DecomposeModel::nowEvoExp);
}

void FastDecomposeController::reset() {
    model<FastDecomposeModel>()->resetAllFastDecomposeData();
    view<FastDecomposeView>()->fastDecomposeDescCanvas->resetTabButton();
    view<FastDecomposeView>()->fastDecomposeExpCanvas->updateSumExp(0);
    showPool();
}

}  // namespace game::alchemy
