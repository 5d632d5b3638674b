/*
 * Checks the arithmetic of the layouts without a list or a stage. A layout first gets the sizes of
 * the entries and the size of the view through arrange(); only then can it be asked for the place
 * of an entry, the total size or the entries within a window. Besides fixed examples, a search
 * over many scroll positions compares the range of entries with their real places.
 */
#include "kit/Layout.h"

#include <gtest/gtest.h>

using namespace kit;

namespace engine {

// GoogleTest finds this function through the namespace of Rect, so it must stay in `engine`. A
// failed comparison then shows "0,50 100x20" instead of raw bytes.
void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.x << "," << rect.y << " " << rect.width << "x" << rect.height;
}

}  // namespace engine

TEST(Layout, PutsEveryEntryAtTheRightPosition) {
    struct Case {
        const char* description;
        Ref<Layout> layout;
        Point view;
        int index;
        Rect bounds;
        Point totalSize;
    };
    // The numbers hold for 11 entries of 100 x 20. For the pages side by side, a view of 210 x 50
    // takes two columns and two rows, centred with 5 on the left. Entry 7 is then the last one on
    // the second page, at 210 + 5 + 100, and three pages are 630 wide.
    const std::vector<Case> cases{
        {"a column", Column{.gap = 5}, {200, 100}, 2, {0, 50, 100, 20}, {100, 270}},
        {"a centred row of overlapping entries",
         Row{.gap = -30, .horizontal = EntryAlign::Centre},
         {850, 50},
         1,
         {25 + 70, 0, 100, 20},
         {800, 20}},
        {"a row at the lower edge",
         Row{.vertical = EntryAlign::End},
         {50, 50},
         0,
         {0, 30, 100, 20},
         {1100, 20}},
        {"a column of stretched entries at the lower edge",
         Column{.horizontal = EntryAlign::Stretch, .vertical = EntryAlign::End},
         {150, 230},
         10,
         {0, 210, 150, 20},
         {100, 220}},
        {"centred rows of tiles",
         TiledRows{.gap = {10, 5}},
         {350, 40},
         4,
         {15 + 110, 25, 100, 20},
         {320, 95}},
        {"columns of tiles", TiledColumns{.gap = 5}, {300, 47}, 3, {105, 25, 100, 20}, {625, 45}},
        {"pages side by side",
         TiledRows{.pages = Pages::Across},
         {210, 50},
         7,
         {210 + 105, 20, 100, 20},
         {630, 50}},
        {"pages below each other",
         TiledRows{.pages = Pages::Down},
         {210, 50},
         7,
         {105, 50 + 20, 100, 20},
         {210, 150}},
        {"a view that is narrower than a tile", TiledRows{}, {50, 50}, 1, {0, 20, 100, 20}, {100, 220}},
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.description);
        expected.layout->arrange(std::vector<Point>(11, {100, 20}), expected.view);
        Rect bounds = expected.layout->boundsOf(expected.index);
        EXPECT_EQ(bounds, expected.bounds);
        EXPECT_EQ(expected.layout->totalSize(), expected.totalSize);
    }
}

TEST(Layout, ShortRowsAreCentredOrBeginLikeFullRows) {
    const std::vector<Point> sizes(2, {100, 20});
    const Ref<Layout> centred = TiledRows{.gap = 10},
                      likeFullRow = TiledRows{.gap = 10, .beginsLikeFullRow = true};
    for (const auto& layout : {centred, likeFullRow})
        layout->arrange(sizes, {350, 40});
    // Two tiles and the gap take 210, which leaves 70 on each side of 350. A full row would have
    // three tiles, take 320 and begin at 15.
    EXPECT_EQ(centred->boundsOf(0).x, 70);
    EXPECT_EQ(likeFullRow->boundsOf(0).x, 15);
    EXPECT_EQ(likeFullRow->boundsOf(1).x, 15 + 110);
}

// All entries that are partly visible must be in the range, but only few others.
TEST(Layout, FindsAllVisibleEntries) {
    const std::vector<Ref<Layout>> layouts{Column{.gap = 5},
                                           Row{.gap = -20, .horizontal = EntryAlign::Centre},
                                           TiledRows{.gap = 7},
                                           TiledColumns{.gap = {3, -4}},
                                           TiledRows{.gap = 2, .pages = Pages::Across},
                                           TiledColumns{.pages = Pages::Down}};
    for (std::size_t layoutIndex = 0; layoutIndex < layouts.size(); ++layoutIndex) {
        Layout& layout = *layouts[layoutIndex];
        std::vector<Point> sizes;
        // Only the first two layouts, a column and a row, get entries of different sizes, from 60
        // x 30 to 100 x 50. The tiles have one common size.
        for (int i = 0; i < 200; ++i)
            sizes.push_back(layoutIndex < 2 ? Point{60.0 + i % 5 * 10, 30.0 + i % 3 * 10} : Point{60, 30});
        layout.arrange(sizes, {200, 130});
        const Point totalSize = layout.totalSize();
        // Goes a fifth beyond both ends, as a list does when it is pulled over its edge. The odd
        // step makes the window cut through entries at varying places.
        for (double fraction = -0.2; fraction < 1.2; fraction += 0.013) {
            // If the content is smaller than the view in one direction, the window stays at 0
            // there.
            const Rect window{std::max(0.0, totalSize.x - 200) * fraction,
                              std::max(0.0, totalSize.y - 130) * fraction, 200, 130};
            const Layout::Range range = layout.entriesIn(window);
            for (int i = 0; i < 200; ++i) {
                const bool isVisible = !layout.boundsOf(i).intersected(window).isEmpty();
                // Checks one direction only: an invisible entry may be in the range, and the limit
                // of 40 below keeps such extras few.
                EXPECT_TRUE(!isVisible || range.contains(i)) << layoutIndex << " " << i;
            }
            EXPECT_LE(range.end - range.first, 40);
        }
        sizes.clear();
        layout.arrange(sizes, {200, 130});
        // Without entries the range must be empty, although the window is not.
        EXPECT_EQ(layout.entriesIn({0, 0, 200, 130}), Layout::Range());
    }
}
