/*
 * Builds the arena's model, view and controller together as soon as the module is initialized.
 */
#include "game/modules/arena/ArenaModule.h"

#include "game/modules/arena/ArenaController.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"

namespace game::arena {

void ArenaModule::initialize() {
    build<ArenaModel, ArenaView, ArenaController>();
}

}  // namespace game::arena
