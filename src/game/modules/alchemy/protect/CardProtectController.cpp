#include "game/modules/alchemy/protect/CardProtectController.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModule.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"

namespace game::alchemy {

void CardProtectController::initialize() {
    auto* cards = model<CardProtectModel>();
    view()->on("addedToStage", cards, &CardProtectModel::refresh);
    view()->on("AddCard", cards,
               [cards](Event& event) { cards->addCardToKit(event.data.as<CardItemData>()); });
    view()->on("RemoveCard", cards,
               [cards](Event& event) { cards->removeCardFromKit(event.data.as<CardItemData>()); });
    view()->on("Back", this, [] {
        ModuleManager::openByName(AlchemyModule::NAME);
        EvolutionModel::close_type = 0;
    });
}

}  // namespace game::alchemy
