/*
 * Builds the menu from a view alone, without model or controller.
 */
#include "game/modules/more/MoreModule.h"

#include "game/modules/more/MoreView.h"

namespace game::more {

void MoreModule::initialize() {
    build<MoreView>();
}

}  // namespace game::more
