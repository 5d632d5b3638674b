// The window explains what the month card brings, and has a button that claims the daily gold.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::month {

/// Raises "GetMonthReward" when the player taps the button that claims the gold.
class MonthView : public Window {
protected:
    void initialize() override;
};

}  // namespace game::month
