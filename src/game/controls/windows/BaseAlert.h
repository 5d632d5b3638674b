// The base class of messages, menus and other small pop-ups.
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
