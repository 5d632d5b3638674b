// Finds the parts of the screen that have changed since the last frame, so that only these are drawn again.
#pragma once

#include "engine/render/Visibility.h"

namespace engine {

class FrameChanges {
public:
    /// Frames with more quads are always drawn completely. They show a large battle, where nearly everything
    /// moves.
    static constexpr int MAX_QUADS = 3000;

    /// Returns the areas of the stage that have changed since the last call. Returns std::nullopt if the
    /// whole frame should be drawn.
    std::optional<std::vector<Rect>> findChanges(const RenderPass& pass, const std::vector<Vertex>& vertices,
                                                 const Visibility& visibility);
    /// Forgets the last frame, so that the next one is drawn completely.
    void forget() { lastFrame.clear(); }

private:
    struct Quad {
        std::uint64_t hash;
        Rect area;
    };
    using Frame = std::vector<Quad>;

    static Frame readFrame(const RenderPass& pass, const std::vector<Vertex>& vertices,
                           const Visibility& visibility);
    void compareWith(const Frame& newFrame, double maxArea);
    double totalArea() const;
    void addArea(const Rect& newArea);

    Frame lastFrame;
    std::vector<Rect> changedAreas;
};

}  // namespace engine
