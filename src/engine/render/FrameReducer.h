// Reduces the work for a computer without a GPU, where every pixel takes a long time. Only those parts of a
// frame are drawn that have changed (FrameChanges) and are visible (Visibility), in batches that suit a
// software renderer (Regrouper). Without this, a window with moving scenery would need 30 to 80 % of a
// processor core instead of 5 %.
#pragma once

#include "engine/render/FrameChanges.h"
#include "engine/render/GlDevice.h"

namespace engine {

class FrameReducer {
public:
    /// Changes `passes` so that fewer pixels are drawn. The last pass must be the one for the screen, and each
    /// of its batches must have only one texture. Returns how many quads `vertices` then contains.
    int reduceFrame(std::vector<RenderPass>& passes, std::vector<Vertex>& vertices, int quadCount,
                    GlDevice& device);

private:
    std::optional<std::vector<Rect>> findChangedAreas(const std::vector<RenderPass>& passes,
                                                      const std::vector<Vertex>& vertices,
                                                      const Visibility& visibility);

    FrameChanges changes;
    Rect lastViewport, lastWindow;
    unsigned lastUploadCount = 0;
    /// The number of frames in a row that had to be drawn completely, at most MAX_WHOLE_FRAMES + 1.
    int wholeFrameCount = 0;
};

}  // namespace engine
