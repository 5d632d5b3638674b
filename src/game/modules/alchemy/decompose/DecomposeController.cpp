/*
 * Connects the decompose page with its model. Events of the page become calls of the model, and
 * the outcome of a decomposition goes back to the page, as an animation or as a refusal. Each time
 * the page is shown, the pool is requested again and the list of cards is reset.
 */
#include "game/modules/alchemy/decompose/DecomposeController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/records/common/SettingData.h"

namespace game::alchemy {

void DecomposeController::initialize() {
    auto* decomposeModel = model();
    auto* page = view();
    page->on("addedToStage", this, &DecomposeController::onShown);
    // Leaving the page empties the slots, so no choice is left over when the page is shown again.
    page->on("removedFromStage", decomposeModel, &DecomposeModel::cleanAllMaterialCards);
    page->on("addCardDecompose", decomposeModel, [decomposeModel](Event& event) {
        decomposeModel->addCardToDecompose(event.data.as<CardItemData>(), DataManager::settingData->isBatch);
    });
    page->on("RemoveCard", decomposeModel,
             [decomposeModel](Event& event) { decomposeModel->removeMaterialCard(event.data.toInt()); });
    page->on("clickCardExpDecompose", decomposeModel, &DecomposeModel::decompose);
    decomposeModel->on("CardExpDispelResult", page,
                       [page](Event& event) { page->createDecomposeMC(event.data.toInt()); });
    decomposeModel->on("DecomposeRefused", page, [page] { page->dispatch("DecomposeRefused"); });
}

void DecomposeController::onShown() {
    model()->request("openDecompose");
    view()->dispatch("resetPick");
    model()->refreshCardFlag();
}

}  // namespace game::alchemy
