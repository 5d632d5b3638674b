#include "kit/Layout.h"

#include <gtest/gtest.h>

using namespace kit;

namespace engine {

void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.x << "," << rect.y << " " << rect.width << "x" << rect.height;
}

}  // namespace engine

TEST(Layout, PutsEveryEntryInItsPlace) {
    struct Case {
        const char* what;
        Ref<Layout> layout;
        Point view;
        int index;
        Rect place;
        Point extent;
    };
    const std::vector<Case> cases{
        {"column", Column{.gap = 5}, {200, 100}, 2, {0, 50, 100, 20}, {100, 270}},
        {"overlapping row, centred",
         Row{.gap = -30, .along = Side::Centre},
         {850, 50},
         1,
         {25 + 70, 0, 100, 20},
         {800, 20}},
        {"row across", Row{.across = Side::End}, {50, 50}, 0, {0, 30, 100, 20}, {1100, 20}},
        {"stretched",
         Column{.across = Side::Stretch, .along = Side::End},
         {150, 230},
         10,
         {0, 210, 150, 20},
         {100, 220}},
        {"tiles stand in the middle",
         TiledRows{.gap = {10, 5}},
         {350, 40},
         4,
         {15 + 110, 25, 100, 20},
         {320, 95}},
        {"columns first", TiledColumns{.gap = 5}, {300, 47}, 3, {105, 25, 100, 20}, {625, 45}},
        {"pages across",
         TiledRows{.pages = Pages::Across},
         {210, 50},
         7,
         {210 + 105, 20, 100, 20},
         {630, 50}},
        {"pages down", TiledRows{.pages = Pages::Down}, {210, 50}, 7, {105, 50 + 20, 100, 20}, {210, 150}},
        {"narrower than a tile", TiledRows{}, {50, 50}, 1, {0, 20, 100, 20}, {100, 220}},
    };
    for (const Case& expected : cases) {
        SCOPED_TRACE(expected.what);
        expected.layout->arrange(std::vector<Point>(11, {100, 20}), expected.view);
        Rect place = expected.layout->place(expected.index);
        EXPECT_EQ(place, expected.place);
        EXPECT_EQ(expected.layout->extent(), expected.extent);
    }
}

TEST(Layout, ShortRowsStandInTheMiddleOrWhereAFullOneBegins) {
    const std::vector<Point> two(2, {100, 20});
    const Ref<Layout> centred = TiledRows{.gap = 10}, full = TiledRows{.gap = 10, .beginsLikeFull = true};
    for (const auto& layout : {centred, full})
        layout->arrange(two, {350, 40});
    EXPECT_EQ(centred->place(0).x, 70);
    EXPECT_EQ(full->place(0).x, 15);
    EXPECT_EQ(full->place(1).x, 15 + 110);
}

// All entries that are partly visible must be in the range, but only few others.
TEST(Layout, FindsWhatCanBeSeen) {
    const std::vector<Ref<Layout>> layouts{Column{.gap = 5},
                                           Row{.gap = -20, .along = Side::Centre},
                                           TiledRows{.gap = 7},
                                           TiledColumns{.gap = {3, -4}},
                                           TiledRows{.gap = 2, .pages = Pages::Across},
                                           TiledColumns{.pages = Pages::Down}};
    for (std::size_t kind = 0; kind < layouts.size(); ++kind) {
        Layout& layout = *layouts[kind];
        std::vector<Point> sizes;
        for (int i = 0; i < 200; ++i)
            sizes.push_back(kind < 2 ? Point{60.0 + i % 5 * 10, 30.0 + i % 3 * 10} : Point{60, 30});
        layout.arrange(sizes, {200, 130});
        const Point extent = layout.extent();
        for (double at = -0.2; at < 1.2; at += 0.013) {
            const Rect window{std::max(0.0, extent.x - 200) * at, std::max(0.0, extent.y - 130) * at, 200,
                              130};
            const Layout::Range range = layout.visible(window);
            for (int i = 0; i < 200; ++i) {
                const bool seen = !layout.place(i).intersected(window).isEmpty();
                EXPECT_TRUE(!seen || range.contains(i)) << kind << " " << i;
            }
            EXPECT_LE(range.last - range.first, 40);
        }
        sizes.clear();
        layout.arrange(sizes, {200, 130});
        EXPECT_EQ(layout.visible({0, 0, 200, 130}), Layout::Range());
    }
}
