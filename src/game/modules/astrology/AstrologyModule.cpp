/*
 * Builds the divination and raises two of the model's events again on the module. The model must
 * be built before its events can be forwarded.
 */
#include "game/modules/astrology/AstrologyModule.h"

#include "game/base/ForwardEvents.h"
#include "game/modules/astrology/AstrologyController.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/AstrologyView.h"

namespace game::astrology {

void AstrologyModule::initialize() {
    build<AstrologyModel, AstrologyView, AstrologyController>();
    forwardEvents(model(), {"divineDealResult", "divineDealRefused"}, *this);
}

}  // namespace game::astrology
