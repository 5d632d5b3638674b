#include "Packer.h"

#include <algorithm>
#include <numeric>

namespace painter {

namespace {

// The upper edge of what is laid down so far, as steps from left to right.
struct Step {
    int x, y, width;
};

class Skyline {
public:
    explicit Skyline(int width) : _width(width), _steps{{0, 0, width}} {}

    Spot place(Size size) {
        std::size_t best = _steps.size();
        int bestTop = 0, bestWidth = 0;
        for (std::size_t i = 0; i < _steps.size(); ++i) {
            if (_steps[i].x + size.width > _width)
                break;
            int top = restingHeight(i, size.width);
            if (best == _steps.size() || top < bestTop || (top == bestTop && _steps[i].width < bestWidth))
                best = i, bestTop = top, bestWidth = _steps[i].width;
        }
        Spot spot{_steps[best].x, bestTop};
        raise(best, spot, size);
        return spot;
    }

private:
    int restingHeight(std::size_t first, int width) const {
        int top = 0;
        for (std::size_t i = first; width > 0; width -= _steps[i++].width)
            top = std::max(top, _steps[i].y);
        return top;
    }

    void raise(std::size_t first, Spot spot, Size size) {
        int covered = spot.x + size.width;
        std::size_t last = first;
        while (last < _steps.size() && _steps[last].x + _steps[last].width <= covered)
            ++last;
        if (last < _steps.size() && _steps[last].x < covered) {
            _steps[last].width -= covered - _steps[last].x;
            _steps[last].x = covered;
        }
        _steps.erase(_steps.begin() + long(first), _steps.begin() + long(last));
        _steps.insert(_steps.begin() + long(first), {spot.x, spot.y + size.height, size.width});
    }

    int _width;
    std::vector<Step> _steps;
};

Sheet packInto(int width, const std::vector<Size>& sizes, const std::vector<std::size_t>& order, int gap) {
    Sheet sheet{width, 0, std::vector<Spot>(sizes.size())};
    Skyline skyline(width - gap);
    for (std::size_t i : order) {
        Size padded{sizes[i].width + gap, sizes[i].height + gap};
        if (padded.width > width - gap)
            return {};
        Spot spot = skyline.place(padded);
        sheet.spots[i] = {spot.x + gap, spot.y + gap};
        sheet.height = std::max(sheet.height, spot.y + padded.height + gap);
    }
    sheet.height = (sheet.height + 3) / 4 * 4;
    return sheet;
}

}  // namespace

Sheet pack(const std::vector<Size>& sizes, int limit, int gap) {
    std::vector<std::size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](std::size_t a, std::size_t b) {
        return sizes[a].height != sizes[b].height ? sizes[a].height > sizes[b].height
                                                  : sizes[a].width > sizes[b].width;
    });

    Sheet best;
    for (int width = 64; width <= limit; width += width < 512 ? 64 : 128) {
        Sheet sheet = packInto(width, sizes, order, gap);
        if (sheet.spots.empty() || sheet.height > limit)
            continue;
        if (best.spots.empty() || long(sheet.width) * sheet.height < long(best.width) * best.height)
            best = std::move(sheet);
    }
    return best;
}

}  // namespace painter
