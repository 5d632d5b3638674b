// Draws recorded frames with OpenGL ES 3.
#pragma once

#include <map>

#include "engine/render/Drawing.h"
#include "engine/render/Picture.h"

namespace engine {

class GlDevice {
public:
    GlDevice();
    ~GlDevice();
    GlDevice(const GlDevice&) = delete;
    GlDevice& operator=(const GlDevice&) = delete;

    /// The window as a render target.
    Target screen(int width, int height) const { return {windowFramebuffer, 0, width, height}; }
    /// Returns a texture of this size that keeps its picture from frame to frame. If the size has changed,
    /// returns a new texture.
    Target lastingScreen(int width, int height);
    /// Returns a render target of at least this size. Nobody else gets it until the frame has been drawn.
    Target borrow(int width, int height);

    void play(const std::vector<Pass>& passes, const Vertex* vertices, int quads);
    Picture read(const Target& target, int width, int height) const;

private:
    struct Program {
        unsigned name;
        int projection, colours, offset, effect, tint;
    };

    /// The current settings of OpenGL. Settings that don't change are not sent again, because the driver
    /// would check them each time.
    struct State {
        const Program* program = nullptr;
        std::array<unsigned, Batch::MOST_TEXTURES> textures{};
        Rect scissor;
    };

    const Program& program(Shader shader, int textures);
    void reserveIndices(int quads);
    void begin(const Pass& pass);
    void draw(const Patch& patch, const Pass& pass);
    void draw(const Batch& batch, const Pass& pass, const Rect& scissor);
    void use(const Batch& batch, const Pass& pass);
    void bind(const Batch& batch);
    void cut(const Rect& scissor, const Pass& pass);

    const unsigned generation;
    unsigned windowFramebuffer = 0;
    Target lasting;
    unsigned array = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
    int indexedQuads = 0;
    State state;
    std::map<int, Program> programs;
    std::vector<Target> idle;
    std::vector<Target> borrowed;
};

}  // namespace engine
