/*
 * Builds the page from its model, view and controller, and adds no behaviour of its own.
 */
#include "game/modules/loveLetter/LoveLetterModule.h"

#include "game/modules/loveLetter/LoveLetterController.h"
#include "game/modules/loveLetter/LoveLetterModel.h"
#include "game/modules/loveLetter/LoveLetterView.h"

namespace game::loveLetter {

void LoveLetterModule::initialize() {
    build<LoveLetterModel, LoveLetterView, LoveLetterController>();
}

}  // namespace game::loveLetter
