/*
 * Calculates positions for entries of which only the sizes are known. arrange() has to run first
 * and again after any change of sizes or view: it stores the results that boundsOf(), totalSize()
 * and entriesIn() read. entriesIn() returns the first index and the one after the last, so equal
 * numbers mean no entries. Both classes calculate in one direction and exchange x and y on the way
 * in and out for the other. The conversion operators at the end turn plain settings into these
 * layouts.
 */
#include "kit/Layout.h"

#include <algorithm>

namespace kit {

namespace {

/// Returns how far entries are moved if their space is `unusedLength` pixels longer than they are.
double alignedOffset(EntryAlign align, double unusedLength) {
    if (align == EntryAlign::Centre)
        return unusedLength / 2;
    return align == EntryAlign::End ? unusedLength : 0;
}

/// Puts entries below each other. A row is calculated as a column with x and y exchanged.
class LinearLayout : public Layout {
public:
    LinearLayout(bool isRow, double gap, EntryAlign crossAlign, EntryAlign mainAlign)
        : isRow(isRow), gap(gap), crossAlign(crossAlign), mainAlign(mainAlign) {}

    void arrange(const std::vector<Point>& sizes, Point viewSize) override {
        const Point view = swapIfRow(viewSize);
        viewWidth = view.x;
        entries.clear();
        double nextStart = 0, maxWidth = 0;
        for (const Point& entry : sizes) {
            const Point size = swapIfRow(entry);
            entries.push_back({nextStart, size});
            nextStart += size.y + gap;
            maxWidth = std::max(maxWidth, size.x);
        }
        // Heights 20 and 30 with a gap of 5 start at 0 and 25. nextStart is then 60, and without
        // the last gap the column is 55 long.
        columnSize = {maxWidth, entries.empty() ? 0 : nextStart - gap};
        // Entries longer than the view get no offset, so that the first one stays reachable at 0.
        firstEntryStart = alignedOffset(mainAlign, std::max(0.0, view.y - columnSize.y));
    }

    Rect boundsOf(int index) const override {
        const Entry& entry = entries[static_cast<std::size_t>(index)];
        const double entryWidth = crossAlign == EntryAlign::Stretch ? viewWidth : entry.size.x;
        const double left = alignedOffset(crossAlign, std::max(0.0, viewWidth - entryWidth));
        const Point position = swapIfRow({left, firstEntryStart + entry.start}),
                    size = swapIfRow({entryWidth, entry.size.y});
        return {position.x, position.y, size.x, size.y};
    }

    Point totalSize() const override { return swapIfRow(columnSize); }

    Range entriesIn(const Rect& window) const override {
        const double top = swapIfRow({window.x, window.y}).y - firstEntryStart;
        const double bottom = top + swapIfRow({window.width, window.height}).y;
        // Binary search, which needs starts and ends in ascending order. Entries that only touch
        // the edge of the window don't count: with entries at 0 to 20 and 25 to 55, a window from
        // 20 to 25 finds none, and one from 10 to 30 finds both.
        const auto first = std::partition_point(entries.begin(), entries.end(), [&](const Entry& entry) {
            return entry.start + entry.size.y <= top;
        });
        const auto last = std::partition_point(first, entries.end(),
                                               [&](const Entry& entry) { return entry.start < bottom; });
        return {static_cast<int>(first - entries.begin()), static_cast<int>(last - entries.begin())};
    }

    // In a row, stretching changes the height, so the width of the entries stays their own.
    bool stretchesWidth() const override { return !isRow && crossAlign == EntryAlign::Stretch; }

private:
    struct Entry {
        double start;
        Point size;
    };

    // Exchanging twice gives the original point, so the same function converts in both directions.
    Point swapIfRow(Point point) const { return isRow ? Point{point.y, point.x} : point; }

    bool isRow;
    double gap;
    EntryAlign crossAlign;
    EntryAlign mainAlign;
    std::vector<Entry> entries;
    Point columnSize;
    double viewWidth = 0;
    double firstEntryStart = 0;
};

/// Puts entries into tiles of the same size. Columns are calculated as rows with x and y exchanged.
class TiledLayout : public Layout {
public:
    TiledLayout(bool isInColumns, Gaps gap, Pages paging, bool beginsLikeFullRow = false)
        : isInColumns(isInColumns),
          gap(swapIfColumns({gap.across, gap.down})),
          paging(paging),
          beginsLikeFullRow(beginsLikeFullRow) {}

    void arrange(const std::vector<Point>& sizes, Point viewSize) override {
        tileCount = static_cast<int>(sizes.size());
        tileSize = {};
        for (const Point& size : sizes)
            tileSize = {std::max(tileSize.x, size.x), std::max(tileSize.y, size.y)};
        // From here on x runs along a line of tiles and y across the lines, also for columns.
        tileSize = swapIfColumns(tileSize);
        viewSize_ = swapIfColumns(viewSize);
        // Limiting the columns to the number of tiles centres a short row by itself. Two tiles of
        // 100 with a gap of 10 in a view of 320 start at 55. With beginsLikeFullRow three columns
        // are counted, so they start at 0, where a full row would.
        columns = countFitting(viewSize_.x, tileSize.x, gap.x, beginsLikeFullRow ? MAX_COLUMNS : tileCount);
        // Without pages there are as many rows as the tiles need, rounded up: 7 tiles in 3 columns
        // make 3 rows. With pages, only the rows that fit into the view count.
        rows = paging == Pages::None ? std::max(1, (tileCount + columns - 1) / columns)
                                     : countFitting(viewSize_.y, tileSize.y, gap.y, tileCount);
        // Rows are centred in the view. Columns begin at its top.
        const double usedWidth = columns * (tileSize.x + gap.x) - gap.x;
        firstTileStart = isInColumns ? 0 : std::max(0.0, (viewSize_.x - usedWidth) / 2);
    }

    Rect boundsOf(int index) const override {
        // With 3 columns and 2 rows, index 8 is on page 1 as number 2 there: column 2, row 0.
        const int page = index / (columns * rows), indexOnPage = index % (columns * rows);
        Point position{firstTileStart + indexOnPage % columns * (tileSize.x + gap.x),
                       indexOnPage / columns * (tileSize.y + gap.y)};
        // pageStart() already returns real coordinates, so it is added after the exchange.
        position = swapIfColumns(position) + pageStart(page);
        const Point size = swapIfColumns(tileSize);
        return {position.x, position.y, size.x, size.y};
    }

    Point totalSize() const override {
        if (paging != Pages::None) {
            const Point page = swapIfColumns(viewSize_);
            // The last page counts in full even if it is partly filled, and without entries one
            // empty page remains.
            const int pages = std::max(1, (tileCount + columns * rows - 1) / (columns * rows));
            return paging == Pages::Across ? Point{page.x * pages, page.y} : Point{page.x, page.y * pages};
        }
        // Without this check, the gap taken off below would make the size negative.
        if (tileCount == 0)
            return {};
        return swapIfColumns({std::min(tileCount, columns) * (tileSize.x + gap.x) - gap.x,
                              rows * (tileSize.y + gap.y) - gap.y});
    }

    Range entriesIn(const Rect& window) const override {
        if (paging != Pages::None)
            return entriesOnVisiblePages(window);
        const double top = swapIfColumns({window.x, window.y}).y;
        const double bottom = top + swapIfColumns({window.width, window.height}).y;
        // At least 1, so that tiles without a size don't cause a division by zero.
        const double step = std::max(1.0, tileSize.y + gap.y);
        // Skips rows that end at or above the top. With tiles of 100 and a gap of 10, a top of 99
        // gives row 0, and 100 gives row 1.
        const int first = std::clamp(static_cast<int>(std::floor((top - tileSize.y) / step)) + 1, 0, rows);
        const int last = std::clamp(static_cast<int>(std::ceil(bottom / step)), first, rows);
        // The last row may be incomplete, so both ends are limited to the number of tiles.
        return {std::min(tileCount, first * columns), std::min(tileCount, last * columns)};
    }

    Pages pages() const override { return paging; }

private:
    Point swapIfColumns(Point point) const { return isInColumns ? Point{point.y, point.x} : point; }

    static int countFitting(double available, double size, double gap, int max) {
        const double step = size + gap;
        // A tile needs its gap only before the next one, so one gap is added to the space: (320 +
        // 10) / 110 gives 3 tiles. The 0.001 keeps a rounding error from losing a tile that fits
        // exactly.
        const double fittingTiles = step > 0 ? std::floor((available + gap + 0.001) / step) : 1;
        // The result is at least 1, even for an empty view or no tiles, because other methods
        // divide by columns and rows.
        return static_cast<int>(std::clamp(fittingTiles, 1.0, std::max(1.0, static_cast<double>(max))));
    }

    Point pageStart(int page) const {
        const Point size = swapIfColumns(viewSize_);
        if (paging == Pages::None)
            return {};
        return paging == Pages::Across ? Point{page * size.x, 0} : Point{0, page * size.y};
    }

    // Returns all tiles of every page that the window touches. With pages of 300, a window from
    // 150 to 450 covers pages 0 and 1, and one from 300 to 600 only page 1.
    Range entriesOnVisiblePages(const Rect& window) const {
        const bool isAcross = paging == Pages::Across;
        const Point size = swapIfColumns(viewSize_);
        const double pageLength = std::max(1.0, isAcross ? size.x : size.y);
        const double from = isAcross ? window.x : window.y;
        const double to = from + (isAcross ? window.width : window.height);
        const int tilesPerPage = columns * rows;
        const int pages = (tileCount + tilesPerPage - 1) / tilesPerPage;
        const int first = std::clamp(static_cast<int>(std::floor(from / pageLength)), 0, pages);
        const int last = std::clamp(static_cast<int>(std::ceil(to / pageLength)), first, pages);
        return {std::min(tileCount, first * tilesPerPage), std::min(tileCount, last * tilesPerPage)};
    }

    static constexpr int MAX_COLUMNS = 1000;

    bool isInColumns;
    Point gap;
    Pages paging;
    bool beginsLikeFullRow;
    int tileCount = 0;
    int columns = 1;
    int rows = 1;
    Point tileSize;
    Point viewSize_;
    double firstTileStart = 0;
};

}  // namespace

Column::operator Ref<Layout>() const {
    return make<LinearLayout>(false, gap, horizontal, vertical);
}

Row::operator Ref<Layout>() const {
    // A row runs horizontally, so the vertical alignment is the one across it. The two change
    // places compared with Column.
    return make<LinearLayout>(true, gap, vertical, horizontal);
}

TiledRows::operator Ref<Layout>() const {
    return make<TiledLayout>(false, gap, pages, beginsLikeFullRow);
}

TiledColumns::operator Ref<Layout>() const {
    return make<TiledLayout>(true, gap, pages);
}

}  // namespace kit
