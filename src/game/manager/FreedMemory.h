// Memory that was needed for a moment goes back to the system once nothing moves: that takes several frames'
// time.
#pragma once

namespace game {

/// After loading, and when a window or a battle has closed. Many calls in a row are one.
void returnMemorySoon();

}  // namespace game
