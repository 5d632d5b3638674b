#include "content/painter/Packer.h"

#include <algorithm>
#include <numeric>

namespace painter {

namespace {

// The rectangles fill the sheet from the top. The border between them and the free area below looks like
// steps; this is one of them.
struct Step {
    int x, y, width;
};

// The border between the used and the free part of a sheet, as steps from left to right.
class Skyline {
public:
    explicit Skyline(int width) : width(width), steps{{0, 0, width}} {}

    // Adds a rectangle as high up as possible, and returns its upper left corner.
    Spot addRectangle(Size size) {
        std::size_t best = steps.size();
        int bestTop = 0, bestWidth = 0;
        for (std::size_t i = 0; i < steps.size(); ++i) {
            if (steps[i].x + size.width > width)
                break;
            int top = topFor(i, size.width);
            if (best == steps.size() || top < bestTop || (top == bestTop && steps[i].width < bestWidth))
                best = i, bestTop = top, bestWidth = steps[i].width;
        }
        Spot spot{steps[best].x, bestTop};
        moveBorder(best, spot, size);
        return spot;
    }

private:
    // Returns the y at which a rectangle of this width can lie, if its left side is at the given step.
    int topFor(std::size_t first, int width) const {
        int top = 0;
        for (std::size_t i = first; width > 0; width -= steps[i++].width)
            top = std::max(top, steps[i].y);
        return top;
    }

    // Moves the border below a rectangle that was just added.
    void moveBorder(std::size_t first, Spot spot, Size size) {
        int right = spot.x + size.width;
        std::size_t last = first;
        while (last < steps.size() && steps[last].x + steps[last].width <= right)
            ++last;
        if (last < steps.size() && steps[last].x < right) {
            steps[last].width -= right - steps[last].x;
            steps[last].x = right;
        }
        steps.erase(steps.begin() + long(first), steps.begin() + long(last));
        steps.insert(steps.begin() + long(first), {spot.x, spot.y + size.height, size.width});
    }

    int width;
    std::vector<Step> steps;
};

Sheet packInto(int width, const std::vector<Size>& sizes, const std::vector<std::size_t>& order, int gap) {
    Sheet sheet{width, 0, std::vector<Spot>(sizes.size())};
    Skyline skyline(width - gap);
    for (std::size_t i : order) {
        Size padded{sizes[i].width + gap, sizes[i].height + gap};
        if (padded.width > width - gap)
            return {};
        Spot spot = skyline.addRectangle(padded);
        sheet.spots[i] = {spot.x + gap, spot.y + gap};
        sheet.height = std::max(sheet.height, spot.y + padded.height + gap);
    }
    sheet.height = (sheet.height + 3) / 4 * 4;
    return sheet;
}

}  // namespace

Sheet packRectangles(const std::vector<Size>& sizes, int maxSide, int gap) {
    std::vector<std::size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](std::size_t a, std::size_t b) {
        return sizes[a].height != sizes[b].height ? sizes[a].height > sizes[b].height
                                                  : sizes[a].width > sizes[b].width;
    });

    Sheet best;
    for (int width = 64; width <= maxSide; width += width < 512 ? 64 : 128) {
        Sheet sheet = packInto(width, sizes, order, gap);
        if (sheet.spots.empty() || sheet.height > maxSide)
            continue;
        if (best.spots.empty() || long(sheet.width) * sheet.height < long(best.width) * best.height)
            best = std::move(sheet);
    }
    return best;
}

}  // namespace painter
