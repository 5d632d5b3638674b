// What the arena pays, on sheets that the next tap takes away.
#pragma once

namespace game::arena {

void showWeekRewards();
void showDayRewards();
/// The titles of the best.
void showTitles();

}  // namespace game::arena
