#include "engine/render/Gpu.h"

namespace engine::gpu {

namespace {

unsigned lives = 0;
bool running = false;

}  // namespace

unsigned generation() {
    return running ? lives : 0;
}

void started() {
    ++lives;
    running = true;
}

void stopped() {
    running = false;
}

}  // namespace engine::gpu
