#include "game/modules/map/MapView.h"

#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"

namespace game::map {

void MapView::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    orvaliaWarMapWin = make<OrvaliaWarMapWin>();
    orvaliaWarMapWin->settle(model(), assets());
    add(orvaliaWarMapWin)->on("Close", this, &MapView::onClose);
}

// The player may have earned army pay with his victories, so load its list again.
void MapView::onClose() {
    dispatch("Close");
    ModuleManager::tell("provisions", "get_army_pay_list");
}

}  // namespace game::map
