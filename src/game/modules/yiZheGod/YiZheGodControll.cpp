#include "game/modules/yiZheGod/YiZheGodControll.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"

namespace game::yiZheGod {

void YiZheGodControll::initialize() {
    ActivityPageController::initialize();
    view()->on("RequestGod", this, &YiZheGodControll::buyPack);
    model()->on("godDrawn", this, &YiZheGodControll::revealCards);
}

void YiZheGodControll::buyPack() {
    ModuleManager::tell("shop", "rememberCards");
    model()->request("awardPackageReward");
}

// Opens the shop, which replaces the activities window. The shop reveals the cards in the same way as those
// of its own packs.
void YiZheGodControll::revealCards(const Event& event) {
    ModuleManager::openByName("shop", false);
    ModuleManager::tell("shop", "showCards", event.data);
}

}  // namespace game::yiZheGod
