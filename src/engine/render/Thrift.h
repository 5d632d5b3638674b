// Without a GPU every pixel is dear. This cuts a recorded frame down to what has changed (Changes) and can be
// seen (Sight), in batches that suit a software renderer (Regrouper).
#pragma once

#include "engine/render/Changes.h"
#include "engine/render/GlDevice.h"

namespace engine {

class Thrift {
public:
    /// Rewrites the passes, of which the last is the screen's. Gives how many quads are in use after that.
    int cutDown(std::vector<Pass>& passes, std::vector<Vertex>& vertices, int quads, GlDevice& device);

private:
    std::optional<std::vector<Rect>> changesOf(const std::vector<Pass>& passes,
                                               const std::vector<Vertex>& vertices, const Sight& sight);

    Changes changes;
    Rect lastViewport, lastWindow;
    unsigned lastUploads = 0;
    /// How many frames in a row have changed all over.
    int wholeFrames = 0;
};

}  // namespace engine
