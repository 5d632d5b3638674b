// Tuning of the allocator: when freed memory goes back to the system.
#pragma once

namespace engine {

/// What one frame frees, the next one takes again. Left alone, some allocators hand it to the system in
/// between, and a crowded frame takes ten times as long.
void keepFreedMemory();

/// After loading, when the memory in which pictures were decoded is needed no longer.
void returnFreedMemory();

}  // namespace engine
