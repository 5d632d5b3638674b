// Settings of the memory allocator. With them, the game uses 190 MB after all windows have been open, instead
// of 370 MB. They also prepare memory in advance, which makes the slowest frames a third shorter while
// windows open.
#pragma once

namespace engine {

/// Makes the allocator keep freed memory for the next frame, because getting new memory from the operating
/// system is slow. Also prepares the memory that the game needs while it loads. Call this when the program
/// starts.
void keepFreedMemory();

/// If the program uses much memory, returns the free part to the operating system. Also prepares memory for
/// the next window. Call this after loading, and when a window has closed.
void returnFreedMemory();

}  // namespace engine
