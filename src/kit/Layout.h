// Layouts decide where a list or a scroll container puts its entries:
//
//     make<List>(cells<LanternCell>(), TiledRows{.gap = 5, .pages = Pages::Across})
#pragma once

#include <vector>

#include "kit/Control.h"

namespace kit {

/// How entries are aligned in the available space. `Stretch` makes the entries of a Column as wide as the
/// view. Elsewhere, it has the same effect as `Start`.
enum class EntryAlign { Start, Centre, End, Stretch };

/// Whether a layout has pages, each as large as the view, and in which direction the next page lies.
enum class Pages { None, Across, Down };

/// The space between neighbours: {5} for both directions, or {across, down}. With a negative gap, entries
/// overlap.
struct Gaps {
    double across = 0;
    double down = 0;

    Gaps() = default;
    Gaps(double both) : across(both), down(both) {}
    Gaps(double across, double down) : across(across), down(down) {}
};

class Layout : public engine::Object {
public:
    /// The indexes of entries from `first` up to, but not including, `end`.
    struct Range {
        int first = 0;
        int end = 0;

        bool contains(int index) const { return index >= first && index < end; }
        bool operator==(const Range&) const = default;
    };

    /// Calculates the positions of all entries. `sizes` are the sizes of the entries, and `viewSize` is the
    /// size of the visible part.
    virtual void arrange(const std::vector<Point>& sizes, Point viewSize) = 0;
    /// Returns the position of an entry, and the size of the space that it gets.
    virtual Rect boundsOf(int index) const = 0;
    /// Returns the size of all entries together, or of all pages.
    virtual Point totalSize() const = 0;
    /// Returns a range that contains all entries inside `window`, also those that lie there only partly. The
    /// range may contain other entries too.
    virtual Range entriesIn(const Rect& window) const = 0;
    virtual Pages pages() const { return Pages::None; }
    /// Returns whether entries are made as wide as the view. Their height may depend on this width.
    virtual bool stretchesWidth() const { return false; }
};

/// Puts entries below each other. Their heights may differ.
struct Column {
    double gap = 0;
    /// Aligns each entry in the width of the view.
    EntryAlign horizontal = EntryAlign::Start;
    /// Aligns all entries together in the height of the view, if they don't fill it.
    EntryAlign vertical = EntryAlign::Start;

    operator Ref<Layout>() const;
};

/// Puts entries beside each other. Their widths may differ.
struct Row {
    double gap = 0;
    /// Aligns each entry in the height of the view.
    EntryAlign vertical = EntryAlign::Start;
    /// Aligns all entries together in the width of the view, if they don't fill it.
    EntryAlign horizontal = EntryAlign::Start;

    operator Ref<Layout>() const;
};

/// Puts entries in rows. Each row has as many entries as fit into the width of the view, and full rows are
/// centred in it. All entries get the space of the largest one.
struct TiledRows {
    Gaps gap = {};
    Pages pages = Pages::None;
    /// If true, a single row that isn't full begins where a full row would begin. Otherwise it is centred.
    bool beginsLikeFullRow = false;

    operator Ref<Layout>() const;
};

/// Puts entries in columns. Each column has as many entries as fit into the height of the view. All entries
/// get the space of the largest one.
struct TiledColumns {
    Gaps gap = {};
    Pages pages = Pages::None;

    operator Ref<Layout>() const;
};

}  // namespace kit
