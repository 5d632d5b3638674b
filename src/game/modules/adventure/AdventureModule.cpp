/*
 * Builds the menu's parts and raises the model's two answers to an opening request again as events
 * of the module itself.
 */
#include "game/modules/adventure/AdventureModule.h"

#include "game/base/ForwardEvents.h"
#include "game/modules/adventure/AdventureController.h"
#include "game/modules/adventure/AdventureModel.h"
#include "game/modules/adventure/AdventureView.h"

namespace game::adventure {

void AdventureModule::initialize() {
    build<AdventureModel, AdventureView, AdventureController>();
    forwardEvents(model(), {"openAdventureResult", "openAdventureFailed"}, *this);
}

}  // namespace game::adventure
