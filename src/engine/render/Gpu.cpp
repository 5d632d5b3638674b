#include "engine/render/Gpu.h"

#include <GLES3/gl3.h>

#include <atomic>
#include <string_view>
#include <utility>
#include <vector>

namespace engine::gpu {

namespace {

unsigned lives = 0;
bool running = false;
void (*waitingStarter)() = nullptr;
// Atomic, because the threads that decode pictures read it too.
std::atomic<bool> isUnseen = false;
unsigned sent = 0;
std::vector<GLuint> dropped;

bool says(GLenum question, std::string_view word) {
    const auto* answer = running ? reinterpret_cast<const char*>(glGetString(question)) : nullptr;
    return answer && std::string_view(answer).find(word) != std::string_view::npos;
}

}  // namespace

unsigned generation() {
    return running ? lives : 0;
}

void awaitFirstLook(void (*starter)()) {
    isUnseen = true;
    if (!running)
        waitingStarter = starter;
}

bool isAwaitingFirstLook() {
    return isUnseen;
}

unsigned start() {
    isUnseen = false;
    if (void (*starter)() = std::exchange(waitingStarter, nullptr))
        starter();
    return generation();
}

bool isSlow() {
    return !running || says(GL_RENDERER, "llvmpipe") || says(GL_RENDERER, "softpipe") ||
           says(GL_RENDERER, "SwiftShader");
}

bool isBlueFirst() {
    return isSlow() && says(GL_EXTENSIONS, "GL_EXT_texture_format_BGRA8888");
}

void started() {
    ++lives;
    running = true;
    // These textures were lost with the old context. Their numbers will soon belong to new textures.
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

void freeDropped() {
    if (!dropped.empty())
        glDeleteTextures(static_cast<GLsizei>(dropped.size()), dropped.data());
    dropped.clear();
}

}  // namespace engine::gpu
