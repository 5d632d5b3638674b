// A scrolling list that stays fast with many entries. Only visible entries have cells. When a cell is
// scrolled out of view, the list uses it again for another entry.
//
//     list = add(make<List>(cells<LanternCell>(), TiledRows{.gap = 5}), 40, 60, 880, 540);
//     list->setDataProvider(model<LanternModel>()->lanterns);
//     list->on("change", this, &LanternView::onSelect);
#pragma once

#include <map>
#include <optional>

#include "kit/ListCell.h"
#include "kit/ListCollection.h"
#include "kit/ScrollContainer.h"

namespace kit {

/// Raises "change" when the selection changes, by the player or by code. Raises "cellAdded" with every new
/// cell. Events of the cells that bubble also reach the listeners of the list.
class List : public ScrollContainer {
public:
    explicit List(CellFactory factory = nullptr, Ref<Layout> layout = Column{});

    ListCollection* dataProvider() const { return collection.get(); }
    /// Sets the entries. If the collection is a different one, this also clears the selection and scrolls to
    /// the start.
    void setDataProvider(Ref<ListCollection> collection);
    void setCellFactory(CellFactory factory);

    /// -1 when nothing is selected.
    int selectedIndex() const { return selected; }
    void setSelectedIndex(int index);
    Value selectedItem() const;
    template <class T>
    Ref<T> selectedItem() const {
        return selectedItem().as<T>();
    }
    void setSelectedItem(const Value& item);
    void clearSelection() { setSelectedIndex(-1); }
    void setSelectable(bool selectable);

    /// Scrolls only as far as necessary to make the whole entry visible.
    void scrollToIndex(int index, double seconds = 0);

    /// The cells of all visible entries, in the order of the entries.
    std::vector<Ref<ListCell>> shownCells() const;
    /// Returns the cell of an entry, or null if the entry is not visible.
    ListCell* cellAt(int index) const;
    template <class Cell>
    Cell* cellAt(int index) const {
        return dynamic_cast<Cell*>(cellAt(index));
    }

    void validate() override;

protected:
    void draw() override;
    Point arrange(Point view) override;
    void onScrolled() override;
    void onDispose() override;

private:
    void entryAdded(engine::Event& event);
    void entryRemoved(engine::Event& event);
    void entryUpdated(engine::Event& event);
    void entriesReplaced();
    void cellChanged(engine::Event& event);

    void markStale();
    void holdPlace();
    void keepPlace();
    void moveCells(int from, int by);
    void followEntries();
    void retire(const Ref<ListCell>& cell);
    void select(int index);
    void showSelection();

    void measureTypical();
    void rearrange();
    Layout::Range visibleRange() const;
    int firstWholeRow(Layout::Range range) const;
    void showCells();
    ListCell& showCell(int index);
    void fill(ListCell& cell, int index);
    void dropSpares();

    CellFactory factory;
    Ref<ListCollection> collection;
    int selected = -1;
    Value selectedEntry;
    bool selectable = true;
    bool writingSelection = false;

    std::map<int, Ref<ListCell>> shown;
    std::vector<Ref<ListCell>> spare;
    // Cells that are no longer needed, but still have a finger on them. They are not used again.
    std::vector<Ref<ListCell>> leaving;

    /// An entry that keeps its position on the screen while entries before it are added, removed or resized.
    struct Anchor {
        int index;
        Point place;
        Point scroll;
    };
    std::optional<Anchor> anchor;
    /// True after the first of several changes. The anchor is only chosen at the first one.
    bool isShifting = false;
    // The sizes of all entries. Until an entry is shown, it is expected to be as large as the first one.
    std::vector<Point> sizes;
    std::optional<Point> typical;
    bool stale = false;
    bool resized = false;
};

}  // namespace kit
