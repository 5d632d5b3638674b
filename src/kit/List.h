// A virtualised list: only the entries in view have cells, and cells are recycled.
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

/// Raises "change" when another entry is selected or none any more, whoever did it, and "cellAdded" (with the
/// cell) for each new cell. Events that bubble from cells can be heard on the list.
class List : public ScrollContainer {
public:
    explicit List(CellFactory factory = nullptr, Ref<Layout> layout = Column{});

    ListCollection* dataProvider() const { return collection.get(); }
    /// Another collection clears the selection and begins at the start.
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

    /// Scrolls just as far as it takes to see an entry whole.
    void scrollToIndex(int index, double seconds = 0);

    /// In the order of their entries.
    std::vector<Ref<ListCell>> shownCells() const;
    /// Null while the entry can't be seen.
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
    // Those on which a finger lies.
    std::vector<Ref<ListCell>> leaving;

    /// A row that stays where it is seen while others come and go before it.
    struct Anchor {
        int index;
        Point place;
        Point scroll;
    };
    std::optional<Anchor> anchor;
    bool isShifting = false;
    // Rows that were never measured are estimated by the first one.
    std::vector<Point> sizes;
    std::optional<Point> typical;
    bool stale = false;
    bool resized = false;
};

}  // namespace kit
