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

// Victories count towards the army's pay.
void MapView::onClose() {
    dispatch("Close");
    ModuleManager::tell("provisions", "get_army_pay_list");
}

}  // namespace game::map
