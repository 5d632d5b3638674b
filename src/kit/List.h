// A scrolling list that stays fast with many entries. Only visible entries have cells. When a cell is
// scrolled out of view, the list uses it again for another entry.
//
//     list = add(make<List>(cells<LanternCell>(), TiledRows{.gap = 5}), 40, 60, 880, 540);
//     list->setDataProvider(model()->lanterns);
//     list->on("change", this, &LanternView::onSelect);
#pragma once

#include <map>
#include <optional>

#include "kit/ListCell.h"
#include "kit/ListCollection.h"
#include "kit/ScrollContainer.h"

namespace kit {

/// Raises "change" when the player or code selects another entry, or none. When the collection puts another
/// entry at the selected index, "change" is not raised. Raises "cellAdded" with every new cell. Events of the
/// cells that bubble also reach the listeners of the list.
class List : public ScrollContainer {
public:
    explicit List(CellFactory cellFactory = nullptr, Ref<Layout> layout = Column{});

    ListCollection* dataProvider() const { return dataProvider_.get(); }
    /// Sets the entries. If the collection is a different one, this also clears the selection and scrolls to
    /// the start.
    void setDataProvider(Ref<ListCollection> collection);
    void setCellFactory(CellFactory cellFactory);
    /// Sets what the player reads while the list has no entries, such as why it is empty and what he can do.
    void setEmptyText(std::string_view text);
    const std::string& emptyText() const { return emptyText_; }
    /// Sets the object that the list shows as its background while it has no entries. The theme uses it for
    /// emptyText().
    void setEmptyNote(Ref<Control> note);

    /// Returns -1 if nothing is selected.
    int selectedIndex() const { return selectedIndex_; }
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
    std::vector<Ref<ListCell>> visibleCells() const;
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
    void onEntryAdded(engine::Event& event);
    void onEntryRemoved(engine::Event& event);
    void onEntryUpdated(engine::Event& event);
    void onEntriesReplaced();
    void onCellChanged(engine::Event& event);

    void markStale();
    void chooseAnchor();
    void restoreAnchor();
    void moveCells(int firstIndex, int offset);
    void followEntries();
    void retireCell(const Ref<ListCell>& cell);
    void selectIndex(int index);
    void updateSelectedCells();

    void measureFirstCell();
    Layout::Range visibleRange() const;
    int firstWholeEntry(Layout::Range range) const;
    void showCells();
    ListCell& showCell(int index);
    void fillCell(ListCell& cell, int index);
    void disposeUnusedCells();

    CellFactory cellFactory;
    Ref<ListCollection> dataProvider_;
    int selectedIndex_ = -1;
    Value selectedEntry;
    std::string emptyText_;
    Ref<Control> emptyNote;
    bool isSelectable = true;
    bool isUpdatingCells = false;

    std::map<int, Ref<ListCell>> cellsByIndex;
    std::vector<Ref<ListCell>> unusedCells;
    // Cells that are no longer needed, but still have a finger on them. They are not used again.
    std::vector<Ref<ListCell>> pressedCells;

    /// An entry that keeps its position on the screen while entries before it are added, removed or resized.
    struct Anchor {
        int index;
        Point position;
        Point scrollPosition;
    };
    std::optional<Anchor> anchor;
    /// True from the first change of the entries until the next layout. Only the first change chooses an
    /// anchor.
    bool isAnchorChosen = false;
    // The sizes of all entries. Until an entry is shown, it is expected to be as large as the first one.
    std::vector<Point> sizes;
    std::optional<Point> firstCellSize;
    /// True if the entries or the cell factory have changed since the last layout.
    bool isStale = false;
    bool hasResizedCell = false;
};

}  // namespace kit
