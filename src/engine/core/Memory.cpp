#include "engine/core/Memory.h"

// It says which C library this is.
#include <cstdlib>

// The checked builds bring an allocator of their own.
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
/// Room for all that the game's thread ever needs. It takes no memory until it is used.
constexpr std::size_t HEAP = 256 * MEGABYTE;
/// What the start needs until the city stands, and what a large window needs at once.
constexpr std::size_t START = 64 * MEGABYTE, WINDOW = 16 * MEGABYTE;
/// Beyond this, what is free goes back to the system.
constexpr std::size_t MUCH = 175 * MEGABYTE;

/// Calls back with the free end of the heap, of which the allocator takes the next large pieces.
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

/// The system looks for memory on another thread, ahead of the game. This changes no byte, and may go on while
/// the game uses it already.
void populate(std::size_t size) {
    withFreeEnd(size, [](std::uint8_t* start, std::size_t length) {
        const auto work = [start, length] {
            for (std::size_t done = 0; done < length; done += HUGE_PAGE)
                madvise(start + done, HUGE_PAGE, MADV_POPULATE_WRITE);
        };
        Background::start(work, [] {});
    });
}

/// Without what is mapped from files.
std::size_t memoryInUse() {
    std::size_t size = 0, resident = 0, shared = 0;
    std::ifstream("/proc/self/statm") >> size >> resident >> shared;
    return (resident - shared) * std::size_t(sysconf(_SC_PAGESIZE));
}

}  // namespace

void keepFreedMemory() {
    mallopt(M_TRIM_THRESHOLD, 2 * HEAP);
    // Other threads decode pictures, which are soon on the GPU.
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
