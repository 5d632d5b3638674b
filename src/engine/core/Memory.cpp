#include "engine/core/Memory.h"

// This header defines __GLIBC__ if the program uses the GNU C library.
#include <cstdlib>

// Builds with a sanitizer have their own allocator.
#if defined(__GLIBC__) && !defined(__SANITIZE_ADDRESS__) && !defined(__SANITIZE_THREAD__)

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdint>
#include <fstream>

#include "engine/core/Background.h"

namespace engine {

namespace {

constexpr std::size_t MEGABYTE = 1 << 20, HUGE_PAGE = 2 * MEGABYTE;
/// The address space that is reserved for everything the game's thread ever needs. It takes no memory until
/// it is used.
constexpr std::size_t HEAP = 256 * MEGABYTE;
/// START_BYTES is prepared for the time from the start until the city is visible, WINDOW_BYTES for the next
/// large window.
constexpr std::size_t START = 64 * MEGABYTE, WINDOW = 16 * MEGABYTE;
/// If the program uses more than this, returnFreedMemory() returns all free memory to the system.
constexpr std::size_t MUCH = 175 * MEGABYTE;

/// Calls `use` with the start and the length of the free block at the end of the heap. The allocator takes
/// its next large pieces from this block.
template <class Function>
void withFreeEnd(std::size_t size, Function use) {
    mallopt(M_MMAP_MAX, 0);
    if (void* const room = std::malloc(size)) {
        const std::uintptr_t start = (reinterpret_cast<std::uintptr_t>(room) / HUGE_PAGE + 1) * HUGE_PAGE;
        use(reinterpret_cast<std::uint8_t*>(start), size - HUGE_PAGE);
        std::free(room);
    }
    mallopt(M_MMAP_MAX, 65536);
}

void reserveHeap() {
    withFreeEnd(HEAP, [](void* start, std::size_t size) { madvise(start, size, MADV_HUGEPAGE); });
}

/// Makes the system provide memory before the game needs it. This happens on another thread and changes no
/// content, so the game can already use the same memory.
void populate(std::size_t size) {
    withFreeEnd(size, [](std::uint8_t* start, std::size_t length) {
        const auto work = [start, length] {
            for (std::size_t done = 0; done < length; done += HUGE_PAGE)
                madvise(start + done, HUGE_PAGE, MADV_POPULATE_WRITE);
        };
        Background::start(work, [] {});
    });
}

/// The memory that the program uses, in bytes, without files that are mapped into memory.
std::size_t memoryInUse() {
    std::size_t size = 0, resident = 0, shared = 0;
    std::ifstream("/proc/self/statm") >> size >> resident >> shared;
    return (resident - shared) * std::size_t(sysconf(_SC_PAGESIZE));
}

}  // namespace

void keepFreedMemory() {
    mallopt(M_TRIM_THRESHOLD, 2 * HEAP);
    // Other threads allocate blocks of this size or more mostly for decoded pictures, and free them as soon
    // as the picture is on the GPU. Such blocks go back to the system at once.
    mallopt(M_MMAP_THRESHOLD, MEGABYTE);
    reserveHeap();
    populate(START);
}

void returnFreedMemory() {
    if (memoryInUse() > MUCH) {
        malloc_trim(0);
        reserveHeap();
    }
    populate(WINDOW);
}

}  // namespace engine

#else

namespace engine {

void keepFreedMemory() {
}

void returnFreedMemory() {
}

}  // namespace engine

#endif
