#include "game/modules/adventure/AdventureController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/adventure/AdventureView.h"
#include "game/records/common/UserData.h"

namespace game::adventure {

void AdventureController::initialize() {
    view()->on("addedToStage", this, [this] { model()->request("openAdventure"); });
    model()->on("openAdventureResult", this, &AdventureController::onFlags);
}

void AdventureController::onFlags(const Event& event) {
    DataManager::userData->updateValue("adventure_flag", event.data);
    view<AdventureView>()->checkButtonVisible(event.data);
    view<AdventureView>()->setBtnType(event.data);
}

}  // namespace game::adventure
