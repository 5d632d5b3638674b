// Settings of the memory allocator: when it returns freed memory to the operating system.
#pragma once

namespace engine {

/// Makes the allocator keep freed memory, because the next frame or the next window needs it again. Otherwise
/// some allocators return it to the system, and then a frame with many objects takes ten times as long. Call
/// this when the program starts: it also prepares the memory that the game needs while it loads.
void keepFreedMemory();

/// Call this after loading, and when a window has closed. If the program uses much memory, returns the free
/// part of it to the system. In every case, prepares memory for the next window.
void returnFreedMemory();

}  // namespace engine
