// What the month card brings, and the button that claims it.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::month {

/// Raises "GetMonthReward".
class MonthView : public Window {
protected:
    void initialize() override;
};

}  // namespace game::month
