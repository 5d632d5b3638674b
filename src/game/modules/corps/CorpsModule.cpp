/*
 * Creates the guild window's model, view and controller as one unit when the module is
 * initialized.
 */
#include "game/modules/corps/CorpsModule.h"

#include "game/modules/corps/CorpsController.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/CorpsView.h"

namespace game::corps {

void CorpsModule::initialize() {
    build<CorpsModel, CorpsView, CorpsController>();
}

}  // namespace game::corps
