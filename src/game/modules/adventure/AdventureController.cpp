#include "game/modules/adventure/AdventureController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/adventure/AdventureView.h"
#include "game/records/common/UserData.h"

namespace game::adventure {

void AdventureController::initialize() {
    const auto loadFlags = [this] { model()->request("openAdventure"); };
    view()->on("addedToStage", this, loadFlags);
    onGameEventWhileShown("HourBegan", loadFlags);
    model()->on("openAdventureResult", this, &AdventureController::onFlags);
}

void AdventureController::onFlags(const Event& event) {
    DataManager::userData->updateValue("adventure_flag", event.data);
    view<AdventureView>()->checkButtonVisible(event.data);
    view<AdventureView>()->setBtnType(event.data);
}

}  // namespace game::adventure
