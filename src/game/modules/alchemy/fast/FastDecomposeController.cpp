/*
 * Connects the preview and the choice of a type with the model. Choosing a type fills the preview,
 * confirming sends the request, and opening the page, cancelling or a result all lead to reset().
 * The experience pool takes its own path through DecomposeModel.
 */
#include "game/modules/alchemy/fast/FastDecomposeController.h"

#include "engine/core/Event.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"

namespace game::alchemy {

void FastDecomposeController::initialize() {
    view()->on("addedToStage", this, [this] {
        // The answer arrives later through showPool(); until then reset() shows the last known
        // value.
        AlchemyModel::pageModel<DecomposeModel>().request("openDecompose");
        reset();
    });
    view()->on("ChangeDecomposeType", this, &FastDecomposeController::onTypeChange);
    view()->on("ConfirmDecompose", this, &FastDecomposeController::onConfirm);
    view()->on("CancelDecompose", this, &FastDecomposeController::reset);
    model()->on("FastDecomposeResult", this, &FastDecomposeController::onResult);
    AlchemyModel::pageModel<DecomposeModel>().on("openDecomposeResult", this,
                                                 &FastDecomposeController::showPool);
}

std::optional<FastDecomposeType> FastDecomposeController::chosenType() const {
    const int typeIndex = view()->fastDecomposeDescCanvas->selectedType();
    return typeIndex < 0
               ? std::nullopt
               : std::optional(typeIndex == 0 ? FastDecomposeType::Common : FastDecomposeType::Rare);
}

void FastDecomposeController::onTypeChange() {
    // value() would throw without a choice, but the view stores the type before it raises this
    // event.
    const int sum = model()->getExpByType(chosenType().value());
    view()->fastDecomposeExpCanvas->updateSumExp(sum);
}

void FastDecomposeController::onConfirm() {
    if (const auto type = chosenType())
        model()->decompose(*type);
    else
        CustomAlert::show("请先选择一种分解方式");
}

void FastDecomposeController::onResult(const Event& event) {
    // The gained experience comes with the event, so clearing the rows first loses nothing.
    reset();
    view()->createDecomposeMC(event.data.toInt());
}

void FastDecomposeController::showPool() {
    // The pool can also be requested elsewhere, so the answer may come before the view has created
    // its canvas.
    if (const auto& canvas = view()->fastDecomposeExpCanvas)
        canvas->updateNowExp(DecomposeModel::nowEvoExp);
}

void FastDecomposeController::reset() {
    model()->resetAllFastDecomposeData();
    view()->fastDecomposeDescCanvas->resetTabButton();
    view()->fastDecomposeExpCanvas->updateSumExp(0);
    showPool();
}

}  // namespace game::alchemy
