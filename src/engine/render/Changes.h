// Finds the parts of the screen that have changed since the last frame, so that only these are drawn again.
#pragma once

#include "engine/render/Sight.h"

namespace engine {

class Changes {
public:
    /// A frame with more quads is a large battle, where nearly everything moves. Comparing it would take more
    /// time than it saves.
    static constexpr int MOST_QUADS = 3000;

    /// Returns the areas of the stage that have changed since the last call. Returns nothing if the whole
    /// frame should be drawn.
    std::optional<std::vector<Rect>> take(const Pass& pass, const std::vector<Vertex>& vertices,
                                          const Sight& sight);
    /// Forgets the last frame, so that the next one is drawn completely.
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
