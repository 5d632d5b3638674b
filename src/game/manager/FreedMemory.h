// Returns unused memory to the operating system. This takes longer than several frames, so it happens only
// after a pause.
#pragma once

namespace game {

/// Returns the memory two seconds after the last call. Call this when something large has been removed from
/// memory, for instance after loading, or when a window has closed.
void returnMemorySoon();

}  // namespace game
