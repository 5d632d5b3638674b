/*
 * Keeps the state of the OpenGL context in variables that all callers share. contextCreated() and
 * contextLost() switch it, and the questions about it can be asked without a context too. Dropped
 * textures wait in a list until freeDropped() deletes them together; a new or lost context empties
 * the list without calling OpenGL.
 */
#include "engine/render/Gpu.h"

#include <GLES3/gl3.h>

#include <atomic>
#include <string_view>
#include <utility>
#include <vector>

namespace engine::gpu {

namespace {

// Not reset when a context is lost, so the next one gets a new number: 1, then 0 after
// contextLost(), then 2.
unsigned contextCount = 0;
bool hasContext = false;
void (*delayedStarter)() = nullptr;
// Atomic, because the threads that decode pictures read it too.
std::atomic<bool> isDelayed = false;
unsigned sentPageCount = 0;
std::vector<GLuint> droppedTextures;

bool glStringContains(GLenum property, std::string_view word) {
    const auto* answer = hasContext ? reinterpret_cast<const char*>(glGetString(property)) : nullptr;
    return answer && std::string_view(answer).find(word) != std::string_view::npos;
}

}  // namespace

unsigned contextNumber() {
    return hasContext ? contextCount : 0;
}

void startWhenNeeded(void (*starter)()) {
    isDelayed = true;
    if (!hasContext)
        delayedStarter = starter;
}

bool isStartDelayed() {
    return isDelayed;
}

unsigned start() {
    isDelayed = false;
    // The pointer is cleared before the call, so a starter runs only once, even if it calls
    // start() itself.
    if (void (*starter)() = std::exchange(delayedStarter, nullptr))
        starter();
    return contextNumber();
}

bool isSlow() {
    return !hasContext || glStringContains(GL_RENDERER, "llvmpipe") ||
           glStringContains(GL_RENDERER, "softpipe") || glStringContains(GL_RENDERER, "SwiftShader");
}

bool isBlueFirst() {
    // Without a context this is false, although isSlow() is then true.
    return isSlow() && glStringContains(GL_EXTENSIONS, "GL_EXT_texture_format_BGRA8888");
}

void contextCreated() {
    ++contextCount;
    hasContext = true;
    // These textures were lost with the old context. Their numbers will soon belong to new textures.
    droppedTextures.clear();
}

void contextLost() {
    hasContext = false;
    droppedTextures.clear();
}

unsigned uploadCount() {
    return sentPageCount;
}

void recordUpload() {
    ++sentPageCount;
}

void dropTexture(unsigned handle) {
    // 0 is not a texture, and without a context there is nothing left to free.
    if (hasContext && handle)
        droppedTextures.push_back(handle);
}

void freeDropped() {
    if (!droppedTextures.empty())
        glDeleteTextures(static_cast<GLsizei>(droppedTextures.size()), droppedTextures.data());
    droppedTextures.clear();
}

}  // namespace engine::gpu
