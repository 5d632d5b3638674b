// Popups that explain the rewards of the arena. The next tap closes them.
#pragma once

namespace game::arena {

void showWeekRewards();
void showDayRewards();
/// Shows the titles that the best players receive.
void showTitles();

}  // namespace game::arena
