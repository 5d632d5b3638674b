// Arranges rectangles on a sheet without overlaps.
#pragma once

#include <vector>

namespace painter {

struct Size {
    int width, height;
};

struct Spot {
    int x, y;
};

/// A sheet with the upper left corner of each rectangle. `spots` is empty when the rectangles do not fit.
struct Sheet {
    int width = 0, height = 0;
    std::vector<Spot> spots;
};

/// Arranges the rectangles on the smallest sheet that holds them all, with a gap around each. No side of the
/// sheet is longer than `maxSide`.
Sheet packRectangles(const std::vector<Size>& sizes, int maxSide, int gap);

}  // namespace painter
