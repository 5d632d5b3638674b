/*
 * Assembles the card lottery from its model, its window and the controller between them in a
 * single build call.
 */
#include "game/modules/luckyDraw/LuckyDrawModule.h"

#include "game/modules/luckyDraw/LuckyDrawController.h"
#include "game/modules/luckyDraw/LuckyDrawModel.h"
#include "game/modules/luckyDraw/LuckyDrawView.h"

namespace game::luckyDraw {

void LuckyDrawModule::initialize() {
    build<LuckyDrawModel, LuckyDrawView, LuckyDrawController>();
}

}  // namespace game::luckyDraw
