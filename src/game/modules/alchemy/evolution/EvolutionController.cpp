/*
 * Connects the upgrade page with its model by passing the page's events on as calls. When the page
 * is shown, it refreshes the pool and the flags of the cards, and then resets the list. The chosen
 * card is dropped both on showing and on hiding the page, but only while
 * EvolutionModel::close_type is 0.
 */
#include "game/modules/alchemy/evolution/EvolutionController.h"

#include "engine/core/Event.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"

namespace game::alchemy {

void EvolutionController::initialize() {
    auto* evolutionModel = model();
    view()->on("addedToStage", this, &EvolutionController::onShown);
    view()->on("removedFromStage", this, &EvolutionController::onHidden);
    view()->on("AddMainCard", evolutionModel,
               [evolutionModel](Event& event) { evolutionModel->choose(event.data.as<CardItemData>()); });
    view()->on("CleanMainCard", evolutionModel, [evolutionModel] { evolutionModel->choose(nullptr); });
    view()->on("EvolutionCardRequest", evolutionModel, &EvolutionModel::upgrade);
    view()->on("PlayEffectComplete", evolutionModel, &EvolutionModel::playEffectComplete);
    view()->on("setCardStatus", evolutionModel,
               [evolutionModel](Event& event) { evolutionModel->markAsSeen(event.data["cid"].toInt()); });
}

void EvolutionController::onShown() {
    // DecomposeModel registers the service "openDecompose", so the request goes to that model and
    // not to the model of this page.
    AlchemyModel::pageModel<DecomposeModel>().request("openDecompose");
    model()->resetPickCardLockAndUse();
    model()->refreshCardFlag();
    if (EvolutionModel::close_type == 0)
        model()->choose(nullptr);
    view()->dispatch("resetPick");
}

void EvolutionController::onHidden() {
    if (EvolutionModel::close_type == 0)
        model()->choose(nullptr);
}

}  // namespace game::alchemy
