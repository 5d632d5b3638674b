/*
 * Joins the model and the view under the standard activity page controller, since the page needs
 * no controller code of its own.
 */
#include "game/modules/midasTouch/MidasTouchModule.h"

#include "game/modules/midasTouch/MidasTouchModel.h"
#include "game/modules/midasTouch/MidasTouchView.h"

namespace game::midasTouch {

void MidasTouchModule::initialize() {
    build<MidasTouchModel, MidasTouchView, ActivityPageController>();
}

}  // namespace game::midasTouch
