// Tuning of the allocator: when freed memory goes back to the system.
#pragma once

namespace engine {

/// What one frame frees, the next one takes again, and what a closed window leaves serves the next window. Left
/// alone, some allocators hand it to the system in between, and a crowded frame takes ten times as long.
void keepFreedMemory();

/// After loading, and when a window has closed: frees what is more than the next window needs.
void returnFreedMemory();

}  // namespace engine
