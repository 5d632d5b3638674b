#include "game/modules/map/MapModule.h"

#include "game/modules/map/MapController.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"

namespace game::map {

void MapModule::initialize() {
    build<MapModel, MapView, MapController>();
    answer("mapId", [] { return MapModel::map_id; });
    Module::initialize();
}

}  // namespace game::map
