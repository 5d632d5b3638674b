#include "engine/render/Thrift.h"

#include <utility>

#include "engine/render/Gpu.h"
#include "engine/render/Regrouper.h"

namespace engine {

namespace {

// When more frames than this are completely new, one after the other, the next ones will probably be too.
constexpr int UNREST = 3;

Rect allOf(const Target& target) {
    return {0, 0, double(target.width), double(target.height)};
}

// Returns a pass that copies one render target to another. It draws a quad, because software renderers do
// this several times faster than a real copy.
Pass copy(const Target& from, const Target& to, std::vector<Vertex>& vertices, int quad) {
    const auto right = float(to.width), bottom = float(to.height);
    const Vertex corners[] = {{0, 0, 0, 0, UNTINTED, 0},
                              {right, 0, 65535, 0, UNTINTED, 0},
                              {0, bottom, 0, 65535, UNTINTED, 0},
                              {right, bottom, 65535, 65535, UNTINTED, 0}};
    std::copy_n(corners, 4, cornersOf(quad, vertices));
    Batch batch{.shader = Shader::Bare, .firstQuad = quad};
    batch.take(from.texture);
    return {.target = to,
            .region = allOf(to),
            .viewport = allOf(to),
            .batches = {batch},
            .isKept = true,
            .replaces = true};
}

}  // namespace

// Changes are drawn into a texture that keeps the last frame, and this texture is copied to the screen. While
// everything moves, the copy would only cost time, so frames are drawn directly to the screen. Afterwards the
// texture is out of date, and the next frame draws it completely.
int Thrift::cutDown(std::vector<Pass>& passes, std::vector<Vertex>& vertices, int quads, GlDevice& device) {
    if (quads > Changes::MOST_QUADS) {
        changes.forget();
        return quads;
    }
    Pass& pass = passes.back();
    const Sight sight(pass, vertices);
    const auto changed = changesOf(passes, vertices, sight);
    pass.isKept = changed && wholeFrames <= UNREST;
    pass.patches = sight.patchesFor(pass.isKept ? *changed : std::vector{pass.region});
    Regrouper regrouper(pass, sight, vertices, quads);
    for (Patch& patch : *pass.patches)
        patch.batches = regrouper.batchesFor(patch);

    wholeFrames = changed ? 0 : std::min(wholeFrames, UNREST) + 1;
    if (wholeFrames > UNREST)
        return regrouper.quads();
    const Target lasting = device.lastingScreen(pass.target.width, pass.target.height);
    passes.push_back(copy(lasting, std::exchange(pass.target, lasting), vertices, regrouper.quads()));
    return regrouper.quads() + 1;
}

std::optional<std::vector<Rect>> Thrift::changesOf(const std::vector<Pass>& passes,
                                                   const std::vector<Vertex>& vertices, const Sight& sight) {
    const Pass& pass = passes.back();
    const bool isComparable =
        lastWindow == allOf(pass.target) && lastViewport == pass.viewport && lastUploads == gpu::uploads();
    lastWindow = allOf(pass.target);
    lastViewport = pass.viewport;
    lastUploads = gpu::uploads();
    // Textures that were drawn for filters can't be compared.
    const bool hasAsides = passes.size() > 1;
    if (!isComparable || hasAsides)
        changes.forget();
    return hasAsides ? std::nullopt : changes.take(pass, vertices, sight);
}

}  // namespace engine
