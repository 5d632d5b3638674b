/*
 * Builds the list of protected cards from its own model, view and controller; AlchemyModel
 * registers this module while it initializes itself.
 */
#include "game/modules/alchemy/CardProtectModule.h"

#include "game/modules/alchemy/protect/CardProtectController.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
#include "game/modules/alchemy/protect/CardProtectView.h"

namespace game::alchemy {

void CardProtectModule::initialize() {
    build<CardProtectModel, CardProtectView, CardProtectController>();
}

}  // namespace game::alchemy
