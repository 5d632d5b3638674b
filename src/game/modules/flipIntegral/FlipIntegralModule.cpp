/*
 * Joins the shop's model and view with the general ActivityPageController, so the page needs no
 * controller of its own.
 */
#include "game/modules/flipIntegral/FlipIntegralModule.h"

#include "game/modules/flipIntegral/FlipIntegralModel.h"
#include "game/modules/flipIntegral/FlipIntegralView.h"

namespace game::flipIntegral {

void FlipIntegralModule::initialize() {
    build<FlipIntegralModel, FlipIntegralView, ActivityPageController>();
}

}  // namespace game::flipIntegral
