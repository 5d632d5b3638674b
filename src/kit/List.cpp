#include "kit/List.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/display/Stage.h"

namespace kit {

namespace {

// When cells get another size, other entries may come into view, which need cells too. The layout is repeated
// at most this many times in one frame.
constexpr int MOST_ROUNDS = 8;

bool isPressed(const ListCell& cell) {
    const engine::Stage* stage = cell.stage();
    return stage && std::ranges::any_of(stage->touches(), [&](const auto& touch) {
               return cell.contains(touch->target()) && !touch->isLostTo(&cell);
           });
}

}  // namespace

List::List(CellFactory factory, Ref<Layout> layout)
    : ScrollContainer(std::move(layout)), factory(std::move(factory)) {
}

void List::setCellFactory(CellFactory newFactory) {
    factory = std::move(newFactory);
    for (const auto& [index, cell] : std::exchange(shown, {}))
        spare.push_back(cell);
    dropSpares();
    typical.reset();
    markStale();
}

// The collection -----------------------------------------------------------------------------------------

void List::setDataProvider(Ref<ListCollection> entries) {
    if (collection == entries)
        return;
    if (collection)
        collection->offAll(this);
    collection = std::move(entries);
    if (collection) {
        collection->on("added", this, &List::entryAdded);
        collection->on("removed", this, &List::entryRemoved);
        collection->on("updated", this, &List::entryUpdated);
        collection->on("reset", this, &List::entriesReplaced);
    }
    sizes.clear();
    anchor.reset();
    markStale();
    scrollTo(0, 0);
    select(-1);
}

void List::markStale() {
    stale = true;
    invalidate(Flag::Data);
}

// Chooses a visible entry that must keep its position on the screen. At its start, the list keeps no
// position, because there the player wants to see new entries.
void List::holdPlace() {
    const bool isScrolled = scrollX() > 0 || scrollY() > 0;
    if (std::exchange(isShifting, true) || !isScrolled || layout()->pages() != Pages::None)
        return;
    const Layout::Range range = visibleRange();
    if (range.first == range.last)
        return;
    const int row = firstWholeRow(range);
    const Rect now = layout()->place(row);
    anchor = Anchor{row, {now.x, now.y}, {scrollX(), scrollY()}};
}

// Scrolls so that the chosen entry is again where it was before the change.
void List::keepPlace() {
    isShifting = false;
    const auto held = std::exchange(anchor, std::nullopt);
    if (!held || held->index >= static_cast<int>(sizes.size()))
        return;
    const Rect now = layout()->place(held->index);
    const Point way{now.x - held->place.x, now.y - held->place.y};
    // Scrolling can't bring back an entry that has moved into another row and column of tiles. An entry that
    // has not moved needs nothing.
    if ((way.x != 0) == (way.y != 0))
        return;
    shiftBy(way.x != 0 ? held->scroll.x + way.x - scrollX() : 0,
            way.y != 0 ? held->scroll.y + way.y - scrollY() : 0);
    ScrollContainer::draw();
}

// Cells stay with their entries, so that a touch that began on one entry does not end on another.
void List::moveCells(int from, int by) {
    std::map<int, Ref<ListCell>> moved;
    for (const auto& [index, cell] : shown) {
        const int now = index < from ? index : index + by;
        if (now != index)
            cell->setIndex(now);
        moved.emplace(now, cell);
    }
    shown = std::move(moved);
    if (anchor && anchor->index >= from)
        anchor->index += by;
}

void List::entryAdded(engine::Event& event) {
    const int index = event.data.toInt();
    holdPlace();
    moveCells(index, 1);
    if (static_cast<std::size_t>(index) <= sizes.size())
        sizes.insert(sizes.begin() + index, typical.value_or(Point()));
    if (selected >= index)
        ++selected;
    markStale();
}

void List::entryRemoved(engine::Event& event) {
    const int index = event.data.toInt();
    holdPlace();
    if (const auto gone = shown.find(index); gone != shown.end()) {
        retire(gone->second);
        shown.erase(gone);
    }
    moveCells(index + 1, -1);
    if (static_cast<std::size_t>(index) < sizes.size())
        sizes.erase(sizes.begin() + index);
    markStale();
    if (selected == index)
        select(-1);
    else if (selected > index)
        --selected;
}

void List::entryUpdated(engine::Event& event) {
    const int index = event.data.toInt();
    for (const auto& [place, cell] : shown)
        if (index < 0 || place == index)
            cell->invalidate(Flag::Data);
    if (index == selected)
        selectedEntry = selectedItem();
    markStale();
}

// The collection may contain the same records with new values, so all cells must be drawn again.
void List::entriesReplaced() {
    if (collection->hasKey())
        return followEntries();
    anchor.reset();
    isShifting = true;
    for (const auto& [place, cell] : shown)
        cell->invalidate(Flag::Data);
    markStale();
    if (selected >= collection->size())
        select(-1);
}

void List::followEntries() {
    holdPlace();
    if (const ListCell* held = anchor ? cellAt(anchor->index) : nullptr)
        anchor->index = collection->indexOfSame(held->data());
    if (anchor && anchor->index < 0)
        anchor.reset();
    for (const auto& [place, cell] : std::exchange(shown, {})) {
        const int now = collection->indexOfSame(cell->data());
        const bool stays = now >= 0 && shown.emplace(now, cell).second;
        cell->invalidate(Flag::Data);
        stays ? cell->setIndex(now) : retire(cell);
    }
    markStale();
    const int now = selected < 0 ? -1 : collection->indexOfSame(selectedEntry);
    if (now < 0)
        return select(-1);
    selected = now;
    selectedEntry = collection->at(now);
}

// Hides a cell, so that another entry can use it later. A cell with a finger on it is not used again, because
// the touch would end on the wrong entry.
void List::retire(const Ref<ListCell>& cell) {
    cell->setVisible(false);
    (isPressed(*cell) ? leaving : spare).push_back(cell);
}

// Selection ----------------------------------------------------------------------------------------------

void List::setSelectedIndex(int index) {
    const int count = collection ? collection->size() : 0;
    select(selectable && index >= 0 && index < count ? index : -1);
}

Value List::selectedItem() const {
    return collection ? collection->at(selected) : Value();
}

void List::setSelectedItem(const Value& item) {
    setSelectedIndex(collection ? collection->indexOf(item) : -1);
}

void List::setSelectable(bool value) {
    selectable = value;
    if (!selectable)
        select(-1);
}

void List::select(int index) {
    if (selected == index)
        return;
    selected = index;
    selectedEntry = collection ? collection->at(index) : Value();
    showSelection();
    dispatch("change");
}

void List::showSelection() {
    writingSelection = true;
    for (const auto& cell : shownCells())
        cell->setSelected(cell->index() == selected);
    writingSelection = false;
}

// Called when a cell becomes selected or unselected, by a tap or by code.
void List::cellChanged(engine::Event& event) {
    const auto* cell = event.target<ListCell>();
    if (writingSelection || !cell)
        return;
    if (cell->isSelected() && selectable)
        setSelectedIndex(cell->index());
    else if (cell->index() == selected)
        select(-1);
    // If the selection has not changed, the cell must be reset. Otherwise its next tap would have no effect.
    showSelection();
}

void List::scrollToIndex(int index, double seconds) {
    validate();
    if (index < 0 || index >= static_cast<int>(sizes.size()))
        return;
    const Rect place = layout()->place(index);
    const Point view = viewSize();
    const auto reach = [](double now, double start, double end, double view) {
        return std::min(start, std::max(now, end - view));
    };
    scrollTo(reach(scrollX(), place.x, place.right(), view.x),
             reach(scrollY(), place.y, place.bottom(), view.y), seconds);
}

// Cells --------------------------------------------------------------------------------------------------

std::vector<Ref<ListCell>> List::shownCells() const {
    std::vector<Ref<ListCell>> all;
    for (const auto& [index, cell] : shown)
        all.push_back(cell);
    return all;
}

ListCell* List::cellAt(int index) const {
    const auto found = shown.find(index);
    return found == shown.end() ? nullptr : found->second.get();
}

void List::validate() {
    ScrollContainer::validate();
    // A listener has changed the entries during the layout.
    if (stale)
        invalidate(Flag::Data);
}

void List::onScrolled() {
    invalidate(Flag::Scroll);
}

void List::draw() {
    const bool onlyScrolled = !stale && !isInvalid(Flag::Data) && !isInvalid(Flag::Size) &&
                              !isInvalid(Flag::Layout) && !isInvalid(Flag::Styles);
    if (!onlyScrolled) {
        stale = false;
        measureTypical();
        ScrollContainer::draw();
        keepPlace();
    }
    for (int round = 0; round < MOST_ROUNDS; ++round) {
        showCells();
        if (!std::exchange(resized, false) || stale)
            break;
        rearrange();
    }
    // After a change, unused cells may still show entries that were removed.
    if (!onlyScrolled)
        dropSpares();
}

Point List::arrange(Point view) {
    layout()->arrange(sizes, view);
    return layout()->extent();
}

// Repeats the layout with the new sizes of the cells. The first visible entry keeps its position on the
// screen.
void List::rearrange() {
    const Layout::Range range = visibleRange();
    // Without a visible entry, no position has to be kept.
    if (range.first == range.last)
        return ScrollContainer::draw();
    const auto place = [&, row = firstWholeRow(range)] { return layout()->place(row); };
    const Rect before = place();
    ScrollContainer::draw();
    if (layout()->pages() != Pages::None || (scrollX() <= 0 && scrollY() <= 0))
        return;
    shiftBy(place().x - before.x, place().y - before.y);
    ScrollContainer::draw();
}

// Measures the first entry. Entries that were never shown are expected to have the same size.
void List::measureTypical() {
    const int count = collection && factory ? collection->size() : 0;
    if (count > 0 && !typical) {
        sizes.resize(1);
        const ListCell& first = showCell(0);
        typical = Point{first.width(), first.height()};
    }
    sizes.resize(static_cast<std::size_t>(count), typical.value_or(Point()));
}

Layout::Range List::visibleRange() const {
    const Point view = viewSize();
    return sizes.empty() ? Layout::Range() : layout()->visible({scrollX(), scrollY(), view.x, view.y});
}

int List::firstWholeRow(Layout::Range range) const {
    const Rect first = layout()->place(range.first);
    const bool isCut = first.x < scrollX() || first.y < scrollY();
    return isCut && range.first + 1 < range.last ? range.first + 1 : range.first;
}

void List::showCells() {
    const Layout::Range range = visibleRange();
    for (auto cell = shown.begin(); cell != shown.end();) {
        if (range.contains(cell->first)) {
            ++cell;
            continue;
        }
        retire(cell->second);
        cell = shown.erase(cell);
    }
    bool arrived = false;
    // Filling a cell may remove entries, for instance one whose time has run out. So the size is checked for
    // each cell.
    const auto exists = [&](int index) { return collection && index < collection->size(); };
    for (int index = range.first; index < range.last && exists(index); ++index) {
        arrived |= !shown.contains(index);
        ListCell& cell = showCell(index);
        const Rect place = layout()->place(index);
        cell.place(place.x, place.y);
    }
    // If entries overlap, the later ones are drawn on top.
    int order = 0;
    if (arrived)
        for (const auto& [index, cell] : shown)
            content().setIndex(cell.get(), order++);
}

ListCell& List::showCell(int index) {
    Ref<ListCell>& cell = shown[index];
    const bool isNew = !cell && spare.empty();
    if (isNew) {
        cell = factory();
        cell->on("change", this, &List::cellChanged);
        cell->on("resize", this, [this] { invalidate(Flag::Layout); });
    } else if (!cell) {
        cell = std::move(spare.back());
        spare.pop_back();
        cell->setVisible(true);
    }
    const Ref<ListCell> held = cell;
    fill(*held, index);
    if (isNew) {
        content().add(held);
        dispatch("cellAdded", held);
    }
    if (layout()->stretchesWidth())
        hasOwnWidth() ? held->setWidth(viewSize().x) : held->freeWidth();
    held->validate();
    const Point size{held->width(), held->height()};
    if (const auto place = static_cast<std::size_t>(index); place < sizes.size())
        resized |= std::exchange(sizes[place], size) != size;
    return *held;
}

void List::fill(ListCell& cell, int index) {
    cell.setOwner(this);
    cell.setIndex(index);
    cell.setData(collection->at(index));
    const bool outer = std::exchange(writingSelection, true);
    cell.setSelected(index == selected);
    writingSelection = outer;
}

void List::dropSpares() {
    for (auto* cells : {&spare, &leaving})
        for (const auto& cell : std::exchange(*cells, {}))
            cell->dispose();
}

void List::onDispose() {
    ScrollContainer::onDispose();
    shown.clear();
    spare.clear();
    leaving.clear();
    collection = nullptr;
}

}  // namespace kit
