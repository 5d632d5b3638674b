/*
 * Assembles the money tree's module from its model, view and controller, which build() receives as
 * types.
 */
#include "game/modules/amining/AminingModule.h"

#include "game/modules/amining/AminingController.h"
#include "game/modules/amining/AminingModel.h"
#include "game/modules/amining/AminingView.h"

namespace game::amining {

void AminingModule::initialize() {
    build<AminingModel, AminingView, AminingController>();
}

}  // namespace game::amining
