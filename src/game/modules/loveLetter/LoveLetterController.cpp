/*
 * Adds to the base controller a listener that turns the event bubbling up from the canvas into a
 * request to open that many letters.
 */
#include "game/modules/loveLetter/LoveLetterController.h"

#include "engine/core/Event.h"

namespace game::loveLetter {

void LoveLetterController::initialize() {
    ActivityPageController::initialize();
    view()->on("giveLoveLetterGirlRequest", this, [this](Event& event) {
        model()->request("openLetters", {{"num", event.data}});
    });
}

}  // namespace game::loveLetter
