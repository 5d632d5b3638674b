#include "game/modules/alchemy/AlchemyController.h"

#include "game/base/Module.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/modules/alchemy/Pages.h"
#include "game/records/common/SettingData.h"

namespace game::alchemy {

void AlchemyController::initialize() {
    for (std::size_t pageIndex = 0; pageIndex < pages().size(); ++pageIndex)
        if (const auto createController = pages()[pageIndex].parts.createController) {
            controllers.push_back(createController());
            controllers.back()->setOwner(owner());
            controllers.back()->settle(view()->views[pageIndex].get(), model()->models[pageIndex].get());
        }
    // The pages must know which cards are in the deck that the player uses in battles. Load this deck again,
    // because the deck model may still hold another deck, which was edited last.
    view()->on("addedToStage", this, [] { CardSetModel::instance().reload(); });
    owner()->on("showTab", this, [this](Event& event) {
        view()->validate();
        view()->setTabIndex(event.data.toInt());
    });
    owner()->on("PickSingly", this, [wasBatch = false](Event& event) mutable {
        bool& isBatch = DataManager::settingData->isBatch;
        if (event.data.toBool())
            wasBatch = std::exchange(isBatch, false);
        else
            isBatch = wasBatch;
    });
    owner()->on("resetPick", this, [this](Event& event) {
        if (View* page = view()->shownPage())
            page->dispatch("resetPick", event.data);
    });
}

void AlchemyController::onDispose() {
    for (const auto& controller : std::exchange(controllers, {}))
        controller->dispose();
    Controller::onDispose();
}

}  // namespace game::alchemy
