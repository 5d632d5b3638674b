/*
 * Builds the page from its own model and view, with a controller that adds the wish events.
 */
#include "game/modules/wishingWell/WishingWellModule.h"

#include "game/modules/wishingWell/WishingWellController.h"
#include "game/modules/wishingWell/WishingWellModel.h"
#include "game/modules/wishingWell/WishingWellView.h"

namespace game::wishingWell {

void WishingWellModule::initialize() {
    build<WishingWellModel, WishingWellView, WishingWellController>();
}

}  // namespace game::wishingWell
