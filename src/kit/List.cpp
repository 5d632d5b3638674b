#include "kit/List.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Stage.h"

namespace kit {

namespace {

// When cells get another size, other entries may come into view, which need cells too. The layout is repeated
// at most this many times in one frame.
constexpr int MAX_LAYOUT_ROUNDS = 8;

bool isPressed(const ListCell& cell) {
    const engine::Stage* stage = cell.stage();
    return stage && std::ranges::any_of(stage->touches(), [&](const auto& touch) {
               return cell.contains(touch->target()) && !touch->isClaimedByOtherThan(&cell);
           });
}

}  // namespace

List::List(CellFactory cellFactory, Ref<Layout> layout)
    : ScrollContainer(std::move(layout)), cellFactory(std::move(cellFactory)) {
}

void List::setCellFactory(CellFactory newFactory) {
    cellFactory = std::move(newFactory);
    for (const auto& [index, cell] : std::exchange(cellsByIndex, {}))
        unusedCells.push_back(cell);
    disposeUnusedCells();
    firstCellSize.reset();
    markStale();
}

void List::setEmptyText(std::string_view text) {
    emptyText_ = text;
    if (emptyNote)
        emptyNote->invalidate(Flag::Data);
}

void List::setEmptyNote(Ref<Control> note) {
    emptyNote = note;
    setBackground(std::move(note));
    markStale();
}

// The collection -----------------------------------------------------------------------------------------

void List::setDataProvider(Ref<ListCollection> entries) {
    if (dataProvider_ == entries)
        return;
    if (dataProvider_)
        dataProvider_->offAll(this);
    dataProvider_ = std::move(entries);
    if (dataProvider_) {
        dataProvider_->on("added", this, &List::onEntryAdded);
        dataProvider_->on("removed", this, &List::onEntryRemoved);
        dataProvider_->on("updated", this, &List::onEntryUpdated);
        dataProvider_->on("reset", this, &List::onEntriesReplaced);
    }
    sizes.clear();
    anchor.reset();
    markStale();
    scrollTo(0, 0);
    selectIndex(-1);
}

void List::markStale() {
    isStale = true;
    invalidate(Flag::Data);
}

// Chooses a visible entry that must keep its position on the screen. Chooses none while the list is at its
// start, so that the player sees new entries there.
void List::chooseAnchor() {
    const bool isScrolled = scrollX() > 0 || scrollY() > 0;
    if (std::exchange(isAnchorChosen, true) || !isScrolled || layout()->pages() != Pages::None)
        return;
    const Layout::Range range = visibleRange();
    if (range.first == range.end)
        return;
    const int index = firstWholeEntry(range);
    const Rect bounds = layout()->boundsOf(index);
    anchor = Anchor{index, {bounds.x, bounds.y}, {scrollX(), scrollY()}};
}

// Scrolls so that the chosen entry is again where it was before the change.
void List::restoreAnchor() {
    isAnchorChosen = false;
    const auto oldAnchor = std::exchange(anchor, std::nullopt);
    if (!oldAnchor || oldAnchor->index >= static_cast<int>(sizes.size()))
        return;
    const Rect newBounds = layout()->boundsOf(oldAnchor->index);
    const Point movement{newBounds.x - oldAnchor->position.x, newBounds.y - oldAnchor->position.y};
    // Do nothing if the entry has not moved. If it has moved in both directions, scrolling can't bring it
    // back.
    if ((movement.x != 0) == (movement.y != 0))
        return;
    shiftBy(movement.x != 0 ? oldAnchor->scrollPosition.x + movement.x - scrollX() : 0,
            movement.y != 0 ? oldAnchor->scrollPosition.y + movement.y - scrollY() : 0);
    ScrollContainer::draw();
}

// Cells stay with their entries, so that a touch that began on one entry does not end on another.
void List::moveCells(int firstIndex, int offset) {
    std::map<int, Ref<ListCell>> movedCells;
    for (const auto& [index, cell] : cellsByIndex) {
        const int newIndex = index < firstIndex ? index : index + offset;
        if (newIndex != index)
            cell->setIndex(newIndex);
        movedCells.emplace(newIndex, cell);
    }
    cellsByIndex = std::move(movedCells);
    if (anchor && anchor->index >= firstIndex)
        anchor->index += offset;
}

void List::onEntryAdded(engine::Event& event) {
    const int index = event.data.toInt();
    chooseAnchor();
    moveCells(index, 1);
    if (static_cast<std::size_t>(index) <= sizes.size())
        sizes.insert(sizes.begin() + index, firstCellSize.value_or(Point()));
    if (selectedIndex_ >= index)
        ++selectedIndex_;
    markStale();
}

void List::onEntryRemoved(engine::Event& event) {
    const int index = event.data.toInt();
    chooseAnchor();
    if (const auto removedCell = cellsByIndex.find(index); removedCell != cellsByIndex.end()) {
        retireCell(removedCell->second);
        cellsByIndex.erase(removedCell);
    }
    moveCells(index + 1, -1);
    if (static_cast<std::size_t>(index) < sizes.size())
        sizes.erase(sizes.begin() + index);
    markStale();
    if (selectedIndex_ == index)
        selectIndex(-1);
    else if (selectedIndex_ > index)
        --selectedIndex_;
}

void List::onEntryUpdated(engine::Event& event) {
    const int index = event.data.toInt();
    for (const auto& [cellIndex, cell] : cellsByIndex)
        if (index < 0 || cellIndex == index)
            cell->invalidate(Flag::Data);
    if (index == selectedIndex_)
        selectedEntry = selectedItem();
    markStale();
}

// The collection may contain the same records with new values, so all cells must be drawn again.
void List::onEntriesReplaced() {
    if (dataProvider_->hasKey())
        return followEntries();
    anchor.reset();
    isAnchorChosen = true;
    for (const auto& [cellIndex, cell] : cellsByIndex)
        cell->invalidate(Flag::Data);
    markStale();
    if (selectedIndex_ >= dataProvider_->size())
        selectIndex(-1);
}

// Moves each cell to the new index of its entry. The selection and the scroll position follow their entries,
// too.
void List::followEntries() {
    chooseAnchor();
    if (const ListCell* anchorCell = anchor ? cellAt(anchor->index) : nullptr)
        anchor->index = dataProvider_->indexOfSameThing(anchorCell->data());
    if (anchor && anchor->index < 0)
        anchor.reset();
    for (const auto& [oldIndex, cell] : std::exchange(cellsByIndex, {})) {
        const int newIndex = dataProvider_->indexOfSameThing(cell->data());
        const bool stays = newIndex >= 0 && cellsByIndex.emplace(newIndex, cell).second;
        cell->invalidate(Flag::Data);
        stays ? cell->setIndex(newIndex) : retireCell(cell);
    }
    markStale();
    const int newIndex = selectedIndex_ < 0 ? -1 : dataProvider_->indexOfSameThing(selectedEntry);
    if (newIndex < 0)
        return selectIndex(-1);
    selectedIndex_ = newIndex;
    selectedEntry = dataProvider_->at(newIndex);
}

// Hides a cell, so that another entry can use it later. A cell with a finger on it is not used again, because
// the touch would end on the wrong entry.
void List::retireCell(const Ref<ListCell>& cell) {
    cell->setVisible(false);
    (isPressed(*cell) ? pressedCells : unusedCells).push_back(cell);
}

// Selection ----------------------------------------------------------------------------------------------

void List::setSelectedIndex(int index) {
    const int count = dataProvider_ ? dataProvider_->size() : 0;
    selectIndex(isSelectable && index >= 0 && index < count ? index : -1);
}

Value List::selectedItem() const {
    return dataProvider_ ? dataProvider_->at(selectedIndex_) : Value();
}

void List::setSelectedItem(const Value& item) {
    setSelectedIndex(dataProvider_ ? dataProvider_->indexOf(item) : -1);
}

void List::setSelectable(bool value) {
    isSelectable = value;
    if (!isSelectable)
        selectIndex(-1);
}

void List::selectIndex(int index) {
    if (selectedIndex_ == index)
        return;
    selectedIndex_ = index;
    selectedEntry = dataProvider_ ? dataProvider_->at(index) : Value();
    updateSelectedCells();
    dispatch("change");
}

void List::updateSelectedCells() {
    isUpdatingCells = true;
    for (const auto& cell : visibleCells())
        cell->setSelected(cell->index() == selectedIndex_);
    isUpdatingCells = false;
}

// Called when a cell becomes selected or unselected, by a tap or by code.
void List::onCellChanged(engine::Event& event) {
    const auto* cell = event.target<ListCell>();
    if (isUpdatingCells || !cell)
        return;
    if (cell->isSelected() && isSelectable)
        setSelectedIndex(cell->index());
    else if (cell->index() == selectedIndex_)
        selectIndex(-1);
    // If the selection has not changed, the cell must be reset. Otherwise its next tap would have no effect.
    updateSelectedCells();
}

void List::scrollToIndex(int index, double seconds) {
    validate();
    if (index < 0 || index >= static_cast<int>(sizes.size()))
        return;
    const Rect bounds = layout()->boundsOf(index);
    const Point view = viewSize();
    const auto nearestPosition = [](double now, double start, double end, double view) {
        return std::min(start, std::max(now, end - view));
    };
    scrollTo(nearestPosition(scrollX(), bounds.x, bounds.right(), view.x),
             nearestPosition(scrollY(), bounds.y, bounds.bottom(), view.y), seconds);
}

// Cells --------------------------------------------------------------------------------------------------

std::vector<Ref<ListCell>> List::visibleCells() const {
    std::vector<Ref<ListCell>> cells;
    for (const auto& [index, cell] : cellsByIndex)
        cells.push_back(cell);
    return cells;
}

ListCell* List::cellAt(int index) const {
    const auto found = cellsByIndex.find(index);
    return found == cellsByIndex.end() ? nullptr : found->second.get();
}

void List::validate() {
    ScrollContainer::validate();
    // `isStale` is still true if a listener has changed the entries during the layout.
    if (isStale)
        invalidate(Flag::Data);
}

void List::onScrolled() {
    invalidate(Flag::Scroll);
}

void List::draw() {
    const bool onlyScrolled = !isStale && !isInvalid(Flag::Data) && !isInvalid(Flag::Size) &&
                              !isInvalid(Flag::Layout) && !isInvalid(Flag::Styles);
    if (!onlyScrolled) {
        isStale = false;
        if (emptyNote)
            emptyNote->setVisible(dataProvider_ && dataProvider_->isEmpty());
        measureFirstCell();
        ScrollContainer::draw();
        restoreAnchor();
    }
    for (int round = 0; round < MAX_LAYOUT_ROUNDS; ++round) {
        showCells();
        if (!std::exchange(hasResizedCell, false) || isStale)
            break;
        // Repeat the layout with the new sizes of the cells.
        chooseAnchor();
        ScrollContainer::draw();
        restoreAnchor();
    }
    // After a change, unused cells can still contain entries that were removed. So dispose these cells.
    if (!onlyScrolled)
        disposeUnusedCells();
}

Point List::arrange(Point view) {
    layout()->arrange(sizes, view);
    return layout()->totalSize();
}

// Measures the first entry. Entries that were never shown are expected to have the same size.
void List::measureFirstCell() {
    const int count = dataProvider_ && cellFactory ? dataProvider_->size() : 0;
    if (count > 0 && !firstCellSize) {
        sizes.resize(1);
        const ListCell& first = showCell(0);
        firstCellSize = Point{first.width(), first.height()};
    }
    sizes.resize(static_cast<std::size_t>(count), firstCellSize.value_or(Point()));
}

Layout::Range List::visibleRange() const {
    const Point view = viewSize();
    return sizes.empty() ? Layout::Range() : layout()->entriesIn({scrollX(), scrollY(), view.x, view.y});
}

int List::firstWholeEntry(Layout::Range range) const {
    const Rect first = layout()->boundsOf(range.first);
    const bool isCut = first.x < scrollX() || first.y < scrollY();
    return isCut && range.first + 1 < range.end ? range.first + 1 : range.first;
}

void List::showCells() {
    const Layout::Range range = visibleRange();
    for (auto cell = cellsByIndex.begin(); cell != cellsByIndex.end();) {
        if (range.contains(cell->first)) {
            ++cell;
            continue;
        }
        retireCell(cell->second);
        cell = cellsByIndex.erase(cell);
    }
    bool hasNewCell = false;
    // Filling a cell may remove entries, for instance one whose time has run out. So check the number of
    // entries again for each cell.
    const auto exists = [&](int index) { return dataProvider_ && index < dataProvider_->size(); };
    for (int index = range.first; index < range.end && exists(index); ++index) {
        hasNewCell |= !cellsByIndex.contains(index);
        ListCell& cell = showCell(index);
        const Rect bounds = layout()->boundsOf(index);
        cell.place(bounds.x, bounds.y);
    }
    // If entries overlap, the later ones are drawn on top.
    int drawingOrder = 0;
    if (hasNewCell)
        for (const auto& [index, cell] : cellsByIndex)
            content().setIndex(cell.get(), drawingOrder++);
}

ListCell& List::showCell(int index) {
    Ref<ListCell>& cell = cellsByIndex[index];
    const bool isNew = !cell && unusedCells.empty();
    if (isNew) {
        cell = cellFactory();
        cell->on("change", this, &List::onCellChanged);
        cell->on("resize", this, [this] { invalidate(Flag::Layout); });
    } else if (!cell) {
        cell = std::move(unusedCells.back());
        unusedCells.pop_back();
        cell->setVisible(true);
    }
    const Ref<ListCell> filledCell = cell;
    fillCell(*filledCell, index);
    if (isNew) {
        content().add(filledCell);
        dispatch("cellAdded", filledCell);
    }
    if (layout()->stretchesWidth())
        hasFixedWidth() ? filledCell->setWidth(viewSize().x) : filledCell->useNaturalWidth();
    filledCell->validate();
    const Point size{filledCell->width(), filledCell->height()};
    if (const auto position = static_cast<std::size_t>(index); position < sizes.size())
        hasResizedCell |= std::exchange(sizes[position], size) != size;
    return *filledCell;
}

void List::fillCell(ListCell& cell, int index) {
    cell.setOwner(this);
    cell.setIndex(index);
    cell.setData(dataProvider_->at(index));
    const bool wasUpdating = std::exchange(isUpdatingCells, true);
    cell.setSelected(index == selectedIndex_);
    isUpdatingCells = wasUpdating;
}

void List::disposeUnusedCells() {
    for (auto* cells : {&unusedCells, &pressedCells})
        for (const auto& cell : std::exchange(*cells, {}))
            cell->dispose();
}

void List::onDispose() {
    ScrollContainer::onDispose();
    cellsByIndex.clear();
    unusedCells.clear();
    pressedCells.clear();
    dataProvider_ = nullptr;
}

}  // namespace kit
