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
    RenderTarget screen(int width, int height) const { return {windowFramebuffer, 0, width, height}; }
    /// Returns a texture of this size that keeps its picture from frame to frame. If the size has changed,
    /// returns a new texture.
    RenderTarget prepareScreenCopy(int width, int height);
    /// Returns a render target of at least this size. Later calls return other targets until the frame has
    /// been drawn.
    RenderTarget borrowTarget(int width, int height);

    void drawFrame(const std::vector<RenderPass>& passes, const Vertex* vertices, int quadCount);
    Picture readPixels(const RenderTarget& target, int width, int height) const;

private:
    /// A linked shader program, and the locations of its uniforms. The location of a uniform that the program
    /// doesn't have is -1.
    struct Program {
        unsigned id;
        int projection, colours, offset, effect, tint;
    };

    /// The current settings of OpenGL. Settings that don't change are not sent again, because the driver
    /// would check them each time.
    struct State {
        const Program* program = nullptr;
        std::array<unsigned, Batch::MAX_TEXTURES> textures{};
        Rect scissor;
    };

    const Program& programFor(Shader shader, int textureCount);
    void reserveIndices(int quadCount);
    void beginPass(const RenderPass& pass);
    void drawPatch(const Patch& patch, const RenderPass& pass);
    void drawBatch(const Batch& batch, const RenderPass& pass, const Rect& scissor);
    void useShader(const Batch& batch, const RenderPass& pass);
    void bindTextures(const Batch& batch);
    void setScissor(const Rect& scissor, const RenderPass& pass);

    const unsigned contextNumber;
    unsigned windowFramebuffer = 0;
    RenderTarget screenCopy_;
    unsigned vertexArray = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
    int indexedQuadCount = 0;
    State state;
    std::map<int, Program> programs;
    std::vector<RenderTarget> idleTargets;
    std::vector<RenderTarget> borrowedTargets;
};

}  // namespace engine
