/*
 * Puts the page together from its own model and view and the general controller for activity
 * pages.
 */
#include "game/modules/assemble/AssembleModule.h"

#include "game/modules/assemble/AssembleModel.h"
#include "game/modules/assemble/AssembleView.h"

namespace game::assemble {

void AssembleModule::initialize() {
    build<AssembleModel, AssembleView, ActivityPageController>();
}

}  // namespace game::assemble
