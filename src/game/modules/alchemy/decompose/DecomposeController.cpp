#include "game/modules/alchemy/decompose/DecomposeController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/decompose/DecomposeView.h"
#include "game/records/common/SettingData.h"

namespace game::alchemy {

void DecomposeController::initialize() {
    auto* slots = model<DecomposeModel>();
    auto* page = view<DecomposeView>();
    page->on("addedToStage", this, &DecomposeController::onShown);
    page->on("removedFromStage", slots, &DecomposeModel::cleanAllMaterialCards);
    page->on("addCardDecompose", slots, [slots](Event& event) {
        slots->addCardToDecompose(event.data.as<CardItemData>(), DataManager::settingData->isBatch);
    });
    page->on("RemoveCard", slots, [slots](Event& event) { slots->removeMaterialCard(event.data.toInt()); });
    page->on("clickCardExpDecompose", slots, &DecomposeModel::dissolve);
    slots->on("CardExpDispelResult", page,
              [page](Event& event) { page->createDecomposeMC(event.data.toInt()); });
    slots->on("DecomposeRefused", page, [page] { page->dispatch("DecomposeRefused"); });
}

void DecomposeController::onShown() {
    model()->request("openDecompose");
    view()->dispatch("resetPick");
    model<DecomposeModel>()->refreshCardFlag();
}

}  // namespace game::alchemy
