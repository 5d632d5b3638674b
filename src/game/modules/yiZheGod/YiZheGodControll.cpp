#include "game/modules/yiZheGod/YiZheGodControll.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"

namespace game::yiZheGod {

void YiZheGodControll::initialize() {
    EventPageController::initialize();
    view()->on("RequestGod", this, &YiZheGodControll::buy);
    model()->on("godDrawn", this, &YiZheGodControll::reveal);
}

void YiZheGodControll::buy() {
    ModuleManager::tell("shop", "rememberCards");
    model()->request("awardPackageReward");
}

// The shop takes the place of the activities, and shows the cards as it shows any draw.
void YiZheGodControll::reveal(const Event& event) {
    ModuleManager::openByName("shop", false);
    ModuleManager::tell("shop", "showCards", event.data);
}

}  // namespace game::yiZheGod
