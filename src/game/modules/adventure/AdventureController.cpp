/*
 * Connects the menu, its model and the player's record: opening the menu or a "watch" event starts
 * a request, and the flags that come back are stored with the player and then passed to the view.
 */
#include "game/modules/adventure/AdventureController.h"

#include "engine/core/Event.h"
#include "game/base/Module.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::adventure {

void AdventureController::initialize() {
    view()->on("addedToStage", this, [this] { model()->request("openAdventure"); });
    owner()->on("watch", this, [this] {
        // Further "watch" events are dropped while such a request is waiting.
        if (!model()->isWaiting("watchAdventures"))
            model()->request("watchAdventures");
    });
    model()->on("flagsLoaded", this, &AdventureController::onFlags);
}

void AdventureController::onFlags(const Event& event) {
    DataManager::userData->updateValue("adventure_flag", event.data);
    // A menu that is not built yet begins with the player's data.
    if (!view()->isInitialized())
        return;
    view()->checkButtonVisible(event.data);
    view()->setBtnType(event.data);
}

}  // namespace game::adventure
