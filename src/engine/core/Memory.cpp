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

constexpr std::size_t MEGABYTE = 1 << 20, HUGE_PAGE_BYTES = 2 * MEGABYTE;
/// The address space that is reserved for everything the game's thread ever needs. It takes no memory until
/// it is used.
constexpr std::size_t HEAP_BYTES = 256 * MEGABYTE;
/// The memory that is prepared for the time from the start until the city is visible.
constexpr std::size_t START_BYTES = 64 * MEGABYTE;
/// The memory that is prepared for the next large window.
constexpr std::size_t WINDOW_BYTES = 16 * MEGABYTE;
/// If the program uses more than this, returnFreedMemory() returns all free memory to the system.
constexpr std::size_t MAX_UNTRIMMED_BYTES = 175 * MEGABYTE;

/// Calls `use` with the start and the length of about `size` free bytes at the end of the heap. The allocator
/// takes its next large pieces from there.
template <class Function>
void withFreeHeapEnd(std::size_t size, Function use) {
    mallopt(M_MMAP_MAX, 0);
    if (void* const block = std::malloc(size)) {
        const std::uintptr_t start =
            (reinterpret_cast<std::uintptr_t>(block) / HUGE_PAGE_BYTES + 1) * HUGE_PAGE_BYTES;
        use(reinterpret_cast<std::uint8_t*>(start), size - HUGE_PAGE_BYTES);
        std::free(block);
    }
    mallopt(M_MMAP_MAX, 65536);
}

void reserveHeap() {
    withFreeHeapEnd(HEAP_BYTES, [](void* start, std::size_t size) { madvise(start, size, MADV_HUGEPAGE); });
}

/// Makes the system provide memory before the game needs it. This happens on another thread and changes no
/// content, so the game can already use the same memory.
void prepareMemory(std::size_t size) {
    withFreeHeapEnd(size, [](std::uint8_t* start, std::size_t length) {
        const auto work = [start, length] {
            for (std::size_t offset = 0; offset < length; offset += HUGE_PAGE_BYTES)
                madvise(start + offset, HUGE_PAGE_BYTES, MADV_POPULATE_WRITE);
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
    mallopt(M_TRIM_THRESHOLD, 2 * HEAP_BYTES);
    // Blocks of this size or more are mostly pictures that other threads decode. They are freed as soon as
    // the picture is on the GPU, and then go back to the system at once.
    mallopt(M_MMAP_THRESHOLD, MEGABYTE);
    reserveHeap();
    prepareMemory(START_BYTES);
}

void returnFreedMemory() {
    if (memoryInUse() > MAX_UNTRIMMED_BYTES) {
        malloc_trim(0);
        reserveHeap();
    }
    prepareMemory(WINDOW_BYTES);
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
