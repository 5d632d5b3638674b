// Which pixels of a picture hide what lies behind them, one bit for each.
#pragma once

#include <vector>

#include "engine/display/Geometry.h"
#include "engine/render/Picture.h"

namespace engine {

class OpaquePixels {
public:
    /// None are.
    OpaquePixels() = default;
    explicit OpaquePixels(const Picture& picture);

    /// Whether all that a smoothed sample within this part of the picture may touch is opaque.
    bool fill(const Rect& part) const;

private:
    int width = 0;
    int height = 0;
    std::size_t wordsARow = 0;
    std::vector<std::uint64_t> bits;
};

}  // namespace engine
