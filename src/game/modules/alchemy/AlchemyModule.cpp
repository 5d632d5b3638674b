/*
 * Builds the alchemy window's module out of its model, its tabbed view and its controller when the
 * module is initialized.
 */
#include "game/modules/alchemy/AlchemyModule.h"

#include "game/modules/alchemy/AlchemyController.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/AlchemyView.h"

namespace game::alchemy {

void AlchemyModule::initialize() {
    build<AlchemyModel, AlchemyView, AlchemyController>();
}

}  // namespace game::alchemy
