#include "engine/render/FrameReducer.h"

#include <utility>

#include "engine/render/Gpu.h"
#include "engine/render/Regrouper.h"

namespace engine {

namespace {

// After more than this many completely new frames in a row, frames are drawn directly to the screen.
constexpr int MAX_WHOLE_FRAMES = 3;

Rect wholeRect(const RenderTarget& target) {
    return {0, 0, double(target.width), double(target.height)};
}

// Returns a pass that copies one render target to another. It draws a quad, because software renderers do
// this several times faster than a real copy.
RenderPass copyPass(const RenderTarget& source, const RenderTarget& destination,
                    std::vector<Vertex>& vertices, int quad) {
    const auto right = float(destination.width), bottom = float(destination.height);
    const Vertex corners[] = {{0, 0, 0, 0, UNTINTED, 0},
                              {right, 0, 65535, 0, UNTINTED, 0},
                              {0, bottom, 0, 65535, UNTINTED, 0},
                              {right, bottom, 65535, 65535, UNTINTED, 0}};
    std::copy_n(corners, 4, reserveCorners(quad, vertices));
    Batch batch{.shader = Shader::Bare, .firstQuad = quad};
    batch.addQuad(source.texture);
    return {.target = destination,
            .region = wholeRect(destination),
            .viewport = wholeRect(destination),
            .batches = {batch},
            .keepsTarget = true,
            .replacesPixels = true};
}

}  // namespace

// Changes are drawn into a texture that keeps the last frame, and this texture is copied to the screen. While
// everything moves, the copy would only cost time, so frames are drawn directly to the screen. Afterwards the
// texture is out of date, and the next frame draws it completely.
int FrameReducer::reduceFrame(std::vector<RenderPass>& passes, std::vector<Vertex>& vertices, int quadCount,
                              GlDevice& device) {
    if (quadCount > FrameChanges::MAX_QUADS) {
        changes.forget();
        return quadCount;
    }
    RenderPass& pass = passes.back();
    const Visibility visibility(pass, vertices);
    const auto changedAreas = findChangedAreas(passes, vertices, visibility);
    pass.keepsTarget = changedAreas && wholeFrameCount <= MAX_WHOLE_FRAMES;
    pass.patches = visibility.patchesFor(pass.keepsTarget ? *changedAreas : std::vector{pass.region});
    Regrouper regrouper(pass, visibility, vertices, quadCount);
    for (Patch& patch : *pass.patches)
        patch.batches = regrouper.makeBatches(patch);

    wholeFrameCount = changedAreas ? 0 : std::min(wholeFrameCount, MAX_WHOLE_FRAMES) + 1;
    if (wholeFrameCount > MAX_WHOLE_FRAMES)
        return regrouper.quadCount();
    const RenderTarget screenCopy = device.prepareScreenCopy(pass.target.width, pass.target.height);
    passes.push_back(
        copyPass(screenCopy, std::exchange(pass.target, screenCopy), vertices, regrouper.quadCount()));
    return regrouper.quadCount() + 1;
}

std::optional<std::vector<Rect>> FrameReducer::findChangedAreas(const std::vector<RenderPass>& passes,
                                                                const std::vector<Vertex>& vertices,
                                                                const Visibility& visibility) {
    const RenderPass& pass = passes.back();
    const bool isComparable = lastWindow == wholeRect(pass.target) && lastViewport == pass.viewport &&
                              lastUploadCount == gpu::uploadCount();
    lastWindow = wholeRect(pass.target);
    lastViewport = pass.viewport;
    lastUploadCount = gpu::uploadCount();
    // Textures that were drawn for filters can't be compared.
    const bool hasFilterPasses = passes.size() > 1;
    if (!isComparable || hasFilterPasses)
        changes.forget();
    return hasFilterPasses ? std::nullopt : changes.findChanges(pass, vertices, visibility);
}

}  // namespace engine
