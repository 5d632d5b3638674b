/*
 * Sets the style name and plays the click sound from the button's own "triggered" event.
 */
#include "game/controls/CustomButton.h"

#include "game/manager/SoundManager.h"

namespace game {

CustomButton::CustomButton(std::string_view style) {
    setStyleName(style);
    on("triggered", this, [] { SoundManager::playEffect("click"); });
}

}  // namespace game
