/*
 * Passes the window's events on. The model refreshes its lists whenever the window comes onto the
 * stage, and cards dropped on a list are added to or removed from the protected ones. "Back" opens
 * the alchemy module and then resets EvolutionModel::close_type.
 */
#include "game/modules/alchemy/protect/CardProtectController.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModule.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"

namespace game::alchemy {

void CardProtectController::initialize() {
    auto* protectModel = model();
    view()->on("addedToStage", protectModel, &CardProtectModel::refresh);
    view()->on("AddCard", protectModel,
               [protectModel](Event& event) { protectModel->addCardToKit(event.data.as<CardItemData>()); });
    view()->on("RemoveCard", protectModel, [protectModel](Event& event) {
        protectModel->removeCardFromKit(event.data.as<CardItemData>());
    });
    view()->on("Back", this, [] {
        ModuleManager::openByName(AlchemyModule::NAME);
        EvolutionModel::close_type = 0;
    });
}

}  // namespace game::alchemy
