// Dirty rectangles: finds where a frame differs from the last one, so that only those are redrawn.
#pragma once

#include "engine/render/Sight.h"

namespace engine {

class Changes {
public:
    /// A frame with more parts is a battle in full swing: comparing it would cost more than it saves.
    static constexpr int MOST_QUADS = 3000;

    /// The places on the stage that look different now; nothing when it is better to draw everything.
    std::optional<std::vector<Rect>> take(const Pass& pass, const std::vector<Vertex>& vertices,
                                          const Sight& sight);
    /// The last frame is lost: the next one is drawn whole.
    void forget() { last.clear(); }

private:
    struct Quad {
        std::uint64_t look;
        Rect place;
    };
    using Frame = std::vector<Quad>;

    static Frame read(const Pass& pass, const std::vector<Vertex>& vertices, const Sight& sight);
    void compare(const Frame& now, double tooMuch);
    double changedArea() const;
    void add(const Rect& place);

    Frame last;
    std::vector<Rect> places;
};

}  // namespace engine
