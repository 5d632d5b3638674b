#include "kit/Layout.h"

#include <algorithm>

namespace kit {

namespace {

/// Returns how far an entry is moved when `free` pixels are not used.
double offset(Side side, double free) {
    if (side == Side::Centre)
        return free / 2;
    return side == Side::End ? free : 0;
}

/// Puts entries below each other. A row is calculated as a column with x and y exchanged.
class Line : public Layout {
public:
    Line(bool sideways, double gap, Side across, Side along)
        : sideways(sideways), gap(gap), across(across), along(along) {}

    void arrange(const std::vector<Point>& all, Point room) override {
        const Point view = turned(room);
        width = view.x;
        entries.clear();
        double end = 0, widest = 0;
        for (const Point& entry : all) {
            const Point size = turned(entry);
            entries.push_back({end, size});
            end += size.y + gap;
            widest = std::max(widest, size.x);
        }
        total = {widest, entries.empty() ? 0 : end - gap};
        start = offset(along, std::max(0.0, view.y - total.y));
    }

    Rect place(int index) const override {
        const Entry& entry = entries[static_cast<std::size_t>(index)];
        const double breadth = across == Side::Stretch ? width : entry.size.x;
        const double left = offset(across, std::max(0.0, width - breadth));
        const Point at = turned({left, start + entry.start}), size = turned({breadth, entry.size.y});
        return {at.x, at.y, size.x, size.y};
    }

    Point extent() const override { return turned(total); }

    Range visible(const Rect& window) const override {
        const double top = turned({window.x, window.y}).y - start;
        const double bottom = top + turned({window.width, window.height}).y;
        const auto first = std::partition_point(entries.begin(), entries.end(), [&](const Entry& entry) {
            return entry.start + entry.size.y <= top;
        });
        const auto last = std::partition_point(first, entries.end(),
                                               [&](const Entry& entry) { return entry.start < bottom; });
        return {static_cast<int>(first - entries.begin()), static_cast<int>(last - entries.begin())};
    }

    bool stretchesWidth() const override { return !sideways && across == Side::Stretch; }

private:
    struct Entry {
        double start;
        Point size;
    };

    Point turned(Point point) const { return sideways ? Point{point.y, point.x} : point; }

    bool sideways;
    double gap;
    Side across;
    Side along;
    std::vector<Entry> entries;
    Point total;
    double width = 0;
    double start = 0;
};

/// Puts entries into tiles of the same size. Columns are calculated as rows with x and y exchanged.
class Tiles : public Layout {
public:
    Tiles(bool byColumns, Gaps gap, Pages paging, bool beginsLikeFull = false)
        : byColumns(byColumns),
          gap(turned({gap.across, gap.down})),
          paging(paging),
          beginsLikeFull(beginsLikeFull) {}

    void arrange(const std::vector<Point>& sizes, Point room) override {
        count = static_cast<int>(sizes.size());
        tile = {};
        for (const Point& size : sizes)
            tile = {std::max(tile.x, size.x), std::max(tile.y, size.y)};
        tile = turned(tile);
        view = turned(room);
        columns = fitting(view.x, tile.x, gap.x, beginsLikeFull ? MOST_COLUMNS : count);
        rows = paging == Pages::None ? std::max(1, (count + columns - 1) / columns)
                                     : fitting(view.y, tile.y, gap.y, count);
        // Rows are centred in the view. Columns begin at its top.
        const double used = columns * (tile.x + gap.x) - gap.x;
        start = byColumns ? 0 : std::max(0.0, (view.x - used) / 2);
    }

    Rect place(int index) const override {
        const int page = index / (columns * rows), onPage = index % (columns * rows);
        Point at{start + onPage % columns * (tile.x + gap.x), onPage / columns * (tile.y + gap.y)};
        at = turned(at) + pageStart(page);
        const Point size = turned(tile);
        return {at.x, at.y, size.x, size.y};
    }

    Point extent() const override {
        if (paging != Pages::None) {
            const Point page = turned(view);
            const int pages = std::max(1, (count + columns * rows - 1) / (columns * rows));
            return paging == Pages::Across ? Point{page.x * pages, page.y} : Point{page.x, page.y * pages};
        }
        if (count == 0)
            return {};
        return turned({std::min(count, columns) * (tile.x + gap.x) - gap.x, rows * (tile.y + gap.y) - gap.y});
    }

    Range visible(const Rect& window) const override {
        if (paging != Pages::None)
            return visiblePages(window);
        const double top = turned({window.x, window.y}).y;
        const double bottom = top + turned({window.width, window.height}).y;
        const double step = std::max(1.0, tile.y + gap.y);
        const int first = std::clamp(static_cast<int>(std::floor((top - tile.y) / step)) + 1, 0, rows);
        const int last = std::clamp(static_cast<int>(std::ceil(bottom / step)), first, rows);
        return {std::min(count, first * columns), std::min(count, last * columns)};
    }

    Pages pages() const override { return paging; }

private:
    Point turned(Point point) const { return byColumns ? Point{point.y, point.x} : point; }

    static int fitting(double room, double size, double space, int most) {
        const double step = size + space;
        const double fit = step > 0 ? std::floor((room + space + 0.001) / step) : 1;
        return static_cast<int>(std::clamp(fit, 1.0, std::max(1.0, static_cast<double>(most))));
    }

    Point pageStart(int page) const {
        const Point size = turned(view);
        if (paging == Pages::None)
            return {};
        return paging == Pages::Across ? Point{page * size.x, 0} : Point{0, page * size.y};
    }

    Range visiblePages(const Rect& window) const {
        const bool sideways = paging == Pages::Across;
        const Point size = turned(view);
        const double page = std::max(1.0, sideways ? size.x : size.y);
        const double from = sideways ? window.x : window.y;
        const double to = from + (sideways ? window.width : window.height);
        const int onPage = columns * rows;
        const int pages = (count + onPage - 1) / onPage;
        const int first = std::clamp(static_cast<int>(std::floor(from / page)), 0, pages);
        const int last = std::clamp(static_cast<int>(std::ceil(to / page)), first, pages);
        return {std::min(count, first * onPage), std::min(count, last * onPage)};
    }

    static constexpr int MOST_COLUMNS = 1000;

    bool byColumns;
    Point gap;
    Pages paging;
    bool beginsLikeFull;
    int count = 0;
    int columns = 1;
    int rows = 1;
    Point tile;
    Point view;
    double start = 0;
};

}  // namespace

Column::operator Ref<Layout>() const {
    return make<Line>(false, gap, across, along);
}

Row::operator Ref<Layout>() const {
    return make<Line>(true, gap, across, along);
}

TiledRows::operator Ref<Layout>() const {
    return make<Tiles>(false, gap, pages, beginsLikeFull);
}

TiledColumns::operator Ref<Layout>() const {
    return make<Tiles>(true, gap, pages);
}

}  // namespace kit
