#include "game/modules/adventure/AdventureController.h"

#include "engine/core/Event.h"
#include "game/manager/DataManager.h"
#include "game/modules/adventure/AdventureView.h"
#include "game/records/common/UserData.h"

namespace game::adventure {

void AdventureController::initialize() {
    const auto ask = [this] { model()->request("openAdventure"); };
    view()->on("addedToStage", this, ask);
    whileShown("HourBegan", ask);
    model()->on("openAdventureResult", this, &AdventureController::onFlags);
}

void AdventureController::onFlags(const Event& event) {
    DataManager::userData->updateValue("adventure_flag", event.data);
    view<AdventureView>()->checkButtonVisible(event.data);
    view<AdventureView>()->setBtnType(event.data);
}

}  // namespace game::adventure
