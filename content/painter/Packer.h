// Where rectangles lie on a sheet.
#pragma once

#include <vector>

namespace painter {

struct Size {
    int width, height;
};

struct Spot {
    int x, y;
};

/// Where each rectangle lies on one sheet. An empty list of spots: they do not fit.
struct Sheet {
    int width = 0, height = 0;
    std::vector<Spot> spots;
};

/// Lays rectangles on the smallest sheet that holds them all, none of its sides above the limit, with a gap
/// around each.
Sheet pack(const std::vector<Size>& sizes, int limit, int gap);

}  // namespace painter
