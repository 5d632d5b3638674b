// Remembers which pixels of a picture are opaque, with one bit for each pixel.
#pragma once

#include <vector>

#include "engine/display/Geometry.h"
#include "engine/render/Picture.h"

namespace engine {

class OpaquePixels {
public:
    /// Contains no opaque pixels.
    OpaquePixels() = default;
    explicit OpaquePixels(const Picture& picture);

    /// Returns whether this part of the picture is completely opaque, together with the neighbouring pixels
    /// that are mixed into its edge when the picture is scaled.
    bool isOpaque(const Rect& part) const;

private:
    int width = 0;
    int height = 0;
    std::size_t wordsPerRow = 0;
    std::vector<std::uint64_t> bits;
};

}  // namespace engine
