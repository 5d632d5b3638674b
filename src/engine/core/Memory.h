// Tuning of the allocator: when freed memory goes back to the system.
#pragma once

#include <cstddef>
#include <vector>

namespace engine {

/// What one frame frees, the next one takes again, and what a closed window leaves serves the next window. Left
/// alone, some allocators hand it to the system in between, and a crowded frame takes ten times as long.
void keepFreedMemory();

/// What will soon be needed at once, in bytes: the system looks for it on another thread, and the game's own does
/// not wait.
void expectMemory(const std::vector<std::size_t>& pieces);

/// After loading, and when a window has closed: frees what is more than the next window needs.
void returnFreedMemory();

}  // namespace engine
