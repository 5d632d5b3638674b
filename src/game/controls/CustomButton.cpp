#include "game/controls/CustomButton.h"

namespace game {

CustomButton::CustomButton(std::string_view style) {
    setStyleName(style);
}

}  // namespace game
