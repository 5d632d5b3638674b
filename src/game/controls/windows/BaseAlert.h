// What the game says to the player outside its screens lies on one of these.
#pragma once

#include "game/controls/theme/ThemeBackground.h"

namespace game {

class BaseAlert : public ThemeBackground {
public:
    static constexpr const char* ALERT_TWO = "alert_two";

    explicit BaseAlert(std::string_view style = ALERT_TWO) { setStyleName(style); }
    const std::string& style() const { return styleName(); }
};

}  // namespace game
