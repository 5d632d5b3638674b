// Settings of the memory allocator: when it returns freed memory to the operating system.
#pragma once

namespace engine {

/// Makes the allocator keep freed memory, because the next frame or the next window needs it again. Otherwise
/// some allocators return it to the system, and then a frame with many objects takes ten times as long. Call
/// this when the program starts: it also prepares the memory that the game needs while it loads.
void keepFreedMemory();

/// If the program uses much memory, returns the free part to the operating system. Also prepares memory for
/// the next window. Call this after loading, and when a window has closed.
void returnFreedMemory();

}  // namespace engine
