#include "game/modules/alchemy/evolution/EvolutionController.h"

#include "engine/core/Event.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"

namespace game::alchemy {

void EvolutionController::initialize() {
    auto* cards = model<EvolutionModel>();
    view()->on("addedToStage", this, &EvolutionController::onShown);
    view()->on("removedFromStage", this, &EvolutionController::onHidden);
    view()->on("AddMainCard", cards, [cards](Event& event) { cards->choose(event.data.as<CardItemData>()); });
    view()->on("CleanMainCard", cards, [cards] { cards->choose(nullptr); });
    view()->on("EvolutionCardRequest", cards, &EvolutionModel::upgrade);
    view()->on("PlayEffectComplete", cards, &EvolutionModel::playEffectComplete);
    view()->on("setCardStatus", cards,
               [cards](Event& event) { cards->markAsSeen(event.data["cid"].toInt()); });
}

void EvolutionController::onShown() {
    auto* cards = model<EvolutionModel>();
    AlchemyModel::pageModel<DecomposeModel>().request("openDecompose");
    cards->resetPickCardLockAndUse();
    cards->refreshCardFlag();
    if (EvolutionModel::close_type == 0)
        cards->choose(nullptr);
    view()->dispatch("resetPick");
}

void EvolutionController::onHidden() {
    if (EvolutionModel::close_type == 0)
        model<EvolutionModel>()->choose(nullptr);
}

}  // namespace game::alchemy
