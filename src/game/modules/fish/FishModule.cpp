/*
 * Joins the aquarium's model, view and controller through a single call to build().
 */
#include "game/modules/fish/FishModule.h"

#include "game/modules/fish/FishController.h"
#include "game/modules/fish/FishModel.h"
#include "game/modules/fish/FishView.h"

namespace game::fish {

void FishModule::initialize() {
    build<FishModel, FishView, FishController>();
}

}  // namespace game::fish
