// How the entries of a list or a box are laid out:
//
//     make<List>(cells<LanternCell>(), TiledRows{.gap = 5, .pages = Pages::Across})
#pragma once

#include <vector>

#include "kit/Control.h"

namespace kit {

/// Where entries stand in the room they have: along their row, or across it.
enum class Side { Start, Centre, End, Stretch };

/// Whether what is laid out is cut into whole pages as large as the view, and where the next one lies.
enum class Pages { None, Across, Down };

/// The space between neighbours: {5}, or {across, down}. Negative ones overlap.
struct Gaps {
    double across = 0;
    double down = 0;

    Gaps() = default;
    Gaps(double both) : across(both), down(both) {}
    Gaps(double across, double down) : across(across), down(down) {}
};

class Layout : public engine::Object {
public:
    /// The entries from `first` up to, but not including, `last`.
    struct Range {
        int first = 0;
        int last = 0;

        bool contains(int index) const { return index >= first && index < last; }
        bool operator==(const Range&) const = default;
    };

    /// Works out all places for entries of these sizes in a view of this size.
    virtual void arrange(const std::vector<Point>& sizes, Point view) = 0;
    /// Where an entry stands, as large as it should be.
    virtual Rect place(int index) const = 0;
    /// How much room all of them take.
    virtual Point extent() const = 0;
    /// The entries that can be seen through a window.
    virtual Range visible(const Rect& window) const = 0;
    virtual Pages pages() const { return Pages::None; }
    /// Whether entries are as wide as the view, so that their height follows from it.
    virtual bool stretchesWidth() const { return false; }
};

/// One below the other. Each may have a height of its own.
struct Column {
    double gap = 0;
    /// Left, in the middle, right, or as wide as the view.
    Side across = Side::Start;
    /// Where they stand in the view when they do not fill it.
    Side along = Side::Start;

    operator Ref<Layout>() const;
};

/// One beside the other. Each may have a width of its own.
struct Row {
    double gap = 0;
    Side across = Side::Start;
    Side along = Side::Start;

    operator Ref<Layout>() const;
};

/// As many beside each other as the view is wide for, in the middle of it, then the next row.
struct TiledRows {
    Gaps gap = {};
    Pages pages = Pages::None;
    /// A single row that isn't full begins where a full one does, not in the middle.
    bool beginsLikeFull = false;

    operator Ref<Layout>() const;
};

/// As many below each other as the view is high for, then the next column.
struct TiledColumns {
    Gaps gap = {};
    Pages pages = Pages::None;

    operator Ref<Layout>() const;
};

}  // namespace kit
