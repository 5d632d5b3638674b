/*
 * Builds the campaign's model, view and controller, and lets other modules ask for the current
 * chapter's id.
 */
#include "game/modules/map/MapModule.h"

#include "game/modules/map/MapController.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"

namespace game::map {

void MapModule::initialize() {
    answer("mapId", [] { return MapModel::map_id; });
    build<MapModel, MapView, MapController>();
}

}  // namespace game::map
