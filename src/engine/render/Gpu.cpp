#include "engine/render/Gpu.h"

#include <GLES3/gl3.h>

#include <vector>

namespace engine::gpu {

namespace {

unsigned lives = 0;
bool running = false;
unsigned sent = 0;
std::vector<GLuint> dropped;

}  // namespace

unsigned generation() {
    return running ? lives : 0;
}

void started() {
    ++lives;
    running = true;
    // These went with the lost context, and their handles will soon be reused.
    dropped.clear();
}

void stopped() {
    running = false;
    dropped.clear();
}

unsigned uploads() {
    return sent;
}

void uploaded() {
    ++sent;
}

void dropTexture(unsigned handle) {
    if (running && handle)
        dropped.push_back(handle);
}

void frameDrawn() {
    if (!dropped.empty())
        glDeleteTextures(static_cast<GLsizei>(dropped.size()), dropped.data());
    dropped.clear();
}

}  // namespace engine::gpu
