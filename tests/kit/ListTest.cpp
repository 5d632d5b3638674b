/*
 * Checks lists with real touches, a clock that the tests move by hand, and a collection that
 * changes while it is shown. showList() connects a list with the collection `friends`, so a test
 * changes the collection and then runs frames, in which the list rearranges and redraws its cells.
 * Most rows are 50 high in a view of 200, so a touch at y = 75 means row 1 as long as the list is
 * at its start. The main rules are that cells are reused, that selection and press belong to an
 * entry and not to a row, and that visible rows keep their place.
 */
#include "kit/List.h"

#include <gtest/gtest.h>

#include "engine/core/Event.h"
#include "engine/core/Record.h"
#include "engine/display/Stage.h"

using namespace kit;

namespace {

// Both counters are shared by the cells of all lists and begin at 0 for each test.
int cellsBuilt = 0;
int cellsDrawn = 0;

struct Friend : engine::Record {
    int height = 50;
};

// The height becomes known only when the cell is drawn, so the list has to guess the heights of
// rows it has not shown. A cell without a Friend keeps the height it has.
struct FriendCell : ListCell {
    void initialize() override {
        ++cellsBuilt;
        setSize(300, 50);
    }
    void draw() override {
        ++cellsDrawn;
        if (const auto friendData = data<Friend>())
            setHeight(friendData->height);
    }
};

struct ListTest : testing::Test {
    ListTest() {
        cellsBuilt = cellsDrawn = 0;
        // The clock is shared by the tests. The ten seconds keep the first tap from forming a
        // double click with the last one of the test before.
        engine::Clock::main().advance(10);
    }

    // The list is validated at once, so cells exist and can be touched when this returns.
    Ref<List> showList(Ref<Layout> layout, double width = 300, double height = 200) {
        auto list = stage->add(make<List>(cells<FriendCell>(), layout), 0, 0, width, height);
        list->setDataProvider(friends);
        stage->validateAll();
        return list;
    }

    Ref<ListCollection> makeFriends(int count) {
        auto collection = make<ListCollection>();
        for (int i = 0; i < count; ++i)
            collection->append(make<Friend>());
        return collection;
    }

    // The clock moves first, so that the validation already sees the new scroll position of this
    // frame.
    void runFrames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            engine::Clock::main().advance(1.0 / 60);
            stage->validateAll();
        }
    }

    void press(Point at, int finger = 1) { stage->touchBegan(finger, at); }
    void lift(Point at, int finger = 1) { stage->touchEnded(finger, at); }
    void tap(Point at) {
        press(at);
        lift(at);
        stage->validateAll();
    }
    // Each movement takes one frame, which gives the swipe a speed: fewer steps for the same way
    // mean a faster swipe. The finger lifts without another frame, so the list is still moving
    // when this returns.
    void swipe(Point from, Point movement, int steps = 5) {
        press(from);
        for (int i = 1; i <= steps; ++i) {
            stage->touchMoved(1, from + movement * (1.0 * i / steps));
            runFrames();
        }
        lift(from + movement);
    }

    Ref<engine::Stage> stage = make<engine::Stage>(960, 640);
    Ref<ListCollection> friends = makeFriends(100);
};

}  // namespace

TEST_F(ListTest, BuildsOnlyVisibleCells) {
    auto list = showList(Column{});
    EXPECT_LE(cellsBuilt, 5);
    EXPECT_EQ(list->maxScrollY(), 100 * 50 - 200);
    list->scrollTo(0, 2475);
    stage->validateAll();
    // At 2475 five rows are partly visible. The limit of 6 for both positions together shows that
    // cells are used again instead of being built anew.
    EXPECT_LE(cellsBuilt, 6);
    EXPECT_EQ(list->cellAt(49)->bounds(), (Rect{0, 49 * 50, 300, 50}));
    // Row 49 begins at 2450, which is 25 above the upper edge of the view.
    EXPECT_EQ(list->cellAt(49)->toStage({}).y, -25);
    EXPECT_EQ(list->cellAt(10), nullptr);
}

TEST_F(ListTest, ASwipeScrollsAndATapSelects) {
    auto list = showList(Column{});
    std::string events;
    list->on("change", list.get(), [&] { events += std::to_string(list->selectedIndex()) + " "; });
    list->on("scrollComplete", list.get(), [&] { events += "rest "; });

    swipe({100, 150}, {0, -60});
    // The list may lag a little behind the finger, because it has to tell a swipe from a tap
    // first.
    EXPECT_GE(list->scrollY(), 50);
    runFrames(90);
    EXPECT_GT(list->scrollY(), 100) << "the list must continue to scroll after the swipe";
    EXPECT_EQ(events, "rest ");

    list->scrollTo(0, 0);
    runFrames();
    tap({100, 75});
    EXPECT_EQ(events, "rest 1 ");
    EXPECT_TRUE(list->cellAt(1)->isSelected());
    // Row 2 reaches from 100 to 150, so the finger stays within it.
    press({100, 110});
    stage->touchMoved(1, {103, 118});
    lift({103, 118});
    EXPECT_EQ(events, "rest 1 2 ") << "a small movement of the finger must still count as a tap";
}

TEST_F(ListTest, ATapStopsAScrollingListWithoutSelectingARow) {
    auto list = showList(Column{});
    swipe({100, 190}, {0, -150}, 3);
    runFrames(3);
    const double scrollBefore = list->scrollY();
    // The list is still moving here. This touch must only stop it, so there is no selection, and
    // 30 frames later the position is still the same.
    tap({100, 75});
    runFrames(30);
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_NEAR(list->scrollY(), scrollBefore, 1);
}

TEST_F(ListTest, ASecondFingerNeitherScrollsNorDisturbsTheFirst) {
    auto list = showList(Column{});
    press({100, 150}, 1);
    stage->touchMoved(1, {100, 100});
    press({200, 150}, 2);
    stage->touchMoved(2, {200, 20});
    // The first finger has moved by 50. If the 130 of the second one counted, the list would be
    // far beyond 60.
    EXPECT_LT(list->scrollY(), 60);
    lift({200, 20}, 2);
    stage->touchMoved(1, {100, 50});
    EXPECT_GT(list->scrollY(), 80);
    // Cancelled touches have no lift, but the list must still come to rest.
    stage->cancelTouches();
    runFrames(120);
    EXPECT_FALSE(list->isScrolling());
}

TEST_F(ListTest, SpringsBackFromBothEdges) {
    auto list = showList(Column{});
    swipe({100, 20}, {0, 150});
    EXPECT_LT(list->scrollY(), -20);
    // Beyond its edge, the list follows the finger only partly: less than 100 for a movement of
    // 150.
    EXPECT_GT(list->scrollY(), -100);
    runFrames(60);
    EXPECT_EQ(list->scrollY(), 0);
    list->scrollTo(0, 1e9);
    EXPECT_EQ(list->scrollY(), list->maxScrollY());
    swipe({100, 190}, {0, -190}, 2);
    runFrames(120);
    EXPECT_EQ(list->scrollY(), list->maxScrollY());
}

TEST_F(ListTest, CodeCanScrollBeyondTheStartOnlyWithAnAnimation) {
    auto list = showList(Column{});
    // Switches off scrolling by touch only; the calls of scrollTo() below still work.
    list->setScrolling(Scrolling::Off);
    swipe({100, 150}, {0, -100});
    EXPECT_EQ(list->scrollY(), 0);

    list->scrollTo(0, 100000, 0.2);
    // 13 frames are a little more than the 0.2 seconds of the animation, which must end at the
    // edge and not at 100000.
    runFrames(13);
    EXPECT_EQ(list->scrollY(), list->maxScrollY());
    list->scrollTo(0, -30);
    EXPECT_EQ(list->scrollY(), 0);
    list->scrollTo(0, -150, 0.2);
    // After 12 frames the animation has just reached its target beyond the start. After that the
    // list springs back by itself.
    runFrames(12);
    EXPECT_NEAR(list->scrollY(), -150, 1);
    runFrames(60);
    EXPECT_EQ(list->scrollY(), 0);
    list->scrollToIndex(10);
    // Row 10 ends at 550, so scrolling by 350 just brings it into the view of 200 at the lower
    // edge.
    EXPECT_EQ(list->scrollY(), 350);
}

TEST_F(ListTest, ScrollsByWholePages) {
    auto list = showList(TiledRows{.gap = 2, .pages = Pages::Across}, 602, 200);
    // Two columns take 300 + 2 + 300 = 602. Three rows take 154, while a fourth would need 206.
    // 100 cells at 6 per page make 17 pages.
    ASSERT_EQ(list->pageCount(), 17) << "each page must have two columns of three cells";
    int scrolls = 0;
    list->on("scroll", list.get(), [&] { ++scrolls; });
    swipe({500, 20}, {-60, 5}, 3);
    runFrames(60);
    EXPECT_EQ(list->scrollX(), 602) << "a short swipe must scroll by one page";
    swipe({100, 20}, {400, 0}, 3);
    runFrames(60);
    EXPECT_EQ(list->pageIndex(), 0);

    scrolls = 0;
    list->scrollToPage(1, 0.25);
    EXPECT_EQ(list->pageIndex(), 1)
        << "the index must change at once, so that a quick second tap leads to the page after that";
    EXPECT_EQ(scrolls, 1);
    // The first animation is still running, so this counts on from its target and not from the
    // visible position.
    list->scrollToPage(list->pageIndex() + 1, 0.25);
    runFrames(20);
    EXPECT_EQ(list->scrollX(), 2 * 602);
    // Two pages of six cells come before cell 12.
    EXPECT_EQ(list->cellAt(12)->toStage({}), (Point{0, 0}));

    scrolls = 0;
    friends->removeAll();
    runFrames();
    // The jump back to the start must be announced, so that a listener can follow the page. Even
    // an empty list has one page.
    EXPECT_GE(scrolls, 1);
    EXPECT_EQ(list->pageCount(), 1);
    EXPECT_EQ(list->pageIndex(), 0);
}

TEST_F(ListTest, NewContentKeepsTheSelectionButANewCollectionClearsIt) {
    auto list = showList(Column{});
    int changes = 0;
    list->on("change", list.get(), [&] { ++changes; });
    list->setSelectedIndex(4);
    list->scrollTo(0, 100);
    // These records have no key, so the selection stays with the row number. Six rows allow
    // scrolling by exactly 6 * 50 - 200 = 100, so the position can stay too.
    friends->replaceAll(makeFriends(6)->items());
    runFrames();
    EXPECT_EQ(list->selectedIndex(), 4);
    EXPECT_TRUE(list->cellAt(4)->isSelected());
    EXPECT_EQ(list->scrollY(), 100);
    EXPECT_EQ(changes, 1);

    friends->insert(0, make<Friend>());
    EXPECT_EQ(list->selectedIndex(), 5) << "the selection must move with its entry";
    friends->removeAt(5);
    // The insertion moved the index without an event. The removal ends the selection, and this is
    // the second change.
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_EQ(changes, 2);

    list->setSelectedIndex(2);
    list->setDataProvider(makeFriends(10));
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_EQ(list->scrollY(), 0);
    list->setSelectedIndex(2);
    // Since the last check: selecting row 2, losing it with the new collection and selecting row 2
    // again.
    EXPECT_EQ(changes, 5) << "selecting the same row of another collection must count as a change";
    list->setSelectedIndex(77);
    // An index beyond the end is no error but gives an empty item.
    EXPECT_TRUE(list->selectedItem().isNone());
}

TEST_F(ListTest, NewRecordsWithTheSameKeysKeepSelectionPositionAndPress) {
    // RECORD makes `id` readable by its name, which the key of the collection and the checks below
    // need.
    struct Named : engine::Record {
        int id = 0;
        RECORD(Named, (engine::Record), (id))
    };
    const auto makeRecords = [](std::vector<int> ids) {
        Value records = Value::array();
        for (const int id : ids) {
            auto record = make<Named>();
            record->id = id;
            records.append(record);
        }
        return records;
    };
    // With a key, a new record with the same id counts as the same entry, although it is another
    // object.
    friends->setKey("id");
    friends->replaceAll(makeRecords({1, 2, 3, 4, 5, 6, 7, 8}));
    auto list = showList(Column{});
    int changes = 0;
    list->setSelectedIndex(5);
    list->on("change", list.get(), [&] { ++changes; });
    list->scrollTo(0, 100);
    runFrames();
    // The list is scrolled by 100, so y = 25 means 125 in the list: row 2 with id 3.
    press({100, 25});
    friends->replaceAll(makeRecords({9, 1, 2, 3, 4, 5, 6, 7, 8}));
    runFrames();
    EXPECT_EQ(list->selectedItem()["id"].toInt(), 6);
    // The new record 9 comes in above the visible rows, so the list scrolls by one row more to
    // keep them in place.
    EXPECT_EQ(list->scrollY(), 150);
    EXPECT_EQ(changes, 0);
    lift({100, 25});
    EXPECT_EQ(list->selectedItem()["id"].toInt(), 3) << "the press must still belong to the same entry";

    press({100, 25});
    friends->replaceAll(makeRecords({1, 2, 4, 5, 6, 7, 8, 9}));
    runFrames();
    EXPECT_EQ(list->selectedIndex(), -1) << "the selection must end when its entry is removed";
    lift({100, 25});
    EXPECT_EQ(list->selectedIndex(), -1) << "the press must not select the entry that has taken the row";
}

TEST_F(ListTest, NewContentIsDrawnEvenIfTheRecordsAreTheSameObjects) {
    auto list = showList(Column{});
    friends->at<Friend>(0)->height = 80;
    // The collection gets back the very objects it holds. The list must not conclude from this
    // that nothing has changed.
    friends->replaceAll(friends->items());
    runFrames();
    EXPECT_EQ(list->cellAt(0)->height(), 80);
}

TEST_F(ListTest, AListenerMayClearTheSelection) {
    auto list = showList(Column{});
    std::string events;
    // clearSelection() raises "change" again from within the listener, so one tap writes "1 -1 ".
    // The inner call finds nothing left to clear, which ends the chain.
    list->on("change", list.get(), [&] {
        events += std::to_string(list->selectedIndex()) + " ";
        list->clearSelection();
    });
    tap({100, 75});
    tap({100, 75});
    EXPECT_EQ(events, "1 -1 1 -1 ");
    EXPECT_FALSE(list->cellAt(1)->isSelected());

    list->setSelectable(false);
    tap({100, 75});
    EXPECT_EQ(events, "1 -1 1 -1 ");
    EXPECT_FALSE(list->cellAt(1)->isSelected())
        << "a cell must not stay selected, or it would ignore the next tap";
}

TEST_F(ListTest, ListenersMayChangeTheCollectionAtAnyTime) {
    auto list = showList(Column{});
    auto twin = stage->add(make<List>(cells<FriendCell>(), Row{.gap = -30}), 0, 300, 300, 50);
    twin->setDataProvider(friends);
    // The greater height below needs more cells, so an entry disappears while the list is still
    // adding them.
    list->on("cellAdded", list.get(), [&] {
        if (friends->size() == 100)
            friends->removeAt(99);
    });
    // Removing the selected entry ends the selection and calls this listener again, now without an
    // item. This must not remove a second entry: 98 are left of 100.
    list->on("change", list.get(), [&] { friends->remove(list->selectedItem()); });
    list->setHeight(400);
    runFrames();
    tap({100, 75});
    runFrames();
    EXPECT_EQ(friends->size(), 98);
    // Each entry but the last takes 300 - 30 = 270; the last one shows its full 300, and the view
    // takes 300 away.
    EXPECT_EQ(twin->maxScrollX(), 98 * 270 + 30 - 300);
    EXPECT_EQ(list->cellAt(1)->data(), friends->at(1));

    cellsDrawn = 0;
    friends->update(friends->at(1));
    runFrames();
    // In the twin, entry 1 begins at 270 and is thus still visible in a width of 300.
    EXPECT_EQ(cellsDrawn, 2) << "one cell in each of the two lists must be drawn again";
    friends->removeAll();
    runFrames();
    EXPECT_TRUE(list->visibleCells().empty());
}

TEST_F(ListTest, AnInnerListLeavesTheOtherDirectionToTheOuterList) {
    struct RowCell : ListCell {
        Ref<List> inner;
        void initialize() override {
            setSize(300, 60);
            inner = add(make<List>(cells<FriendCell>(), Row{}), 0, 0, 300, 60);
        }
        // A cell that is used again for another row gets the collection of that row here.
        void draw() override { inner->setDataProvider(data<ListCollection>()); }
    };
    auto rows = make<ListCollection>();
    for (int i = 0; i < 10; ++i)
        rows->append(friends);
    auto outer = stage->add(make<List>(cells<RowCell>(), Column{}), 0, 0, 300, 200);
    outer->setDataProvider(rows);
    runFrames();
    auto inner = outer->cellAt<RowCell>(1)->inner;

    swipe({150, 90}, {5, -50});
    EXPECT_GT(outer->scrollY(), 30);
    EXPECT_EQ(inner->scrollX(), 0);
    runFrames(120);
    outer->scrollToStart();
    runFrames();
    // The cells may have changed places while scrolling, so the inner list of row 1 must be
    // fetched again.
    inner = outer->cellAt<RowCell>(1)->inner;
    swipe({150, 90}, {-50, 12});
    EXPECT_EQ(outer->scrollY(), 0);
    EXPECT_GT(inner->scrollX(), 30);
    EXPECT_EQ(inner->selectedIndex(), -1);
}

TEST_F(ListTest, RowsOfDifferentHeightsDoNotMoveTheVisibleRows) {
    for (int i = 0; i < 100; ++i)
        friends->at<Friend>(i)->height = 40 + i % 7 * 20;
    auto list = showList(Column{.gap = 10});
    list->scrollToEnd();
    EXPECT_EQ(list->scrollY(), list->maxScrollY());
    // 99 % 7 is 1, so the last row is 60 high and begins at 140.
    EXPECT_EQ(list->cellAt(99)->toStage({}).y, 200 - friends->at<Friend>(99)->height);

    // Above, there are rows that were never shown, so the list does not know their heights yet.
    for (int i = 0; i < 40; ++i) {
        // The first visible row serves as a mark. When a row above it appears and is higher or
        // lower than expected, the list must correct its scroll position, so that the mark still
        // moves by exactly 7.
        const int anchor = list->visibleCells().front()->index();
        const double before = list->cellAt(anchor)->toStage({}).y;
        list->scrollTo(0, list->scrollY() - 7);
        stage->validateAll();
        ASSERT_NEAR(list->cellAt(anchor)->toStage({}).y, before + 7, 0.01);
    }

    list->scrollToStart();
    friends->at<Friend>(0)->height = 130;
    friends->updateAt(0);
    runFrames();
    // The new height of 130 plus the gap of 10.
    EXPECT_EQ(list->cellAt(1)->y(), 140);
}

TEST_F(ListTest, AListAtItsEndStaysThereWhenARowShrinks) {
    // Row 97 lies just above the last two rows, so it is partly visible at the end and its real
    // height is known.
    friends->at<Friend>(97)->height = 300;
    auto list = showList(Column{});
    list->scrollToEnd();
    friends->at<Friend>(97)->height = 50;
    // The list becomes 250 shorter. The old position would lie beyond the new end and must be
    // corrected with the height.
    friends->updateAll();
    runFrames();
    EXPECT_EQ(list->scrollY(), 100 * 50 - 200);
    EXPECT_EQ(list->cellAt(99)->toStage({}).y, 150);
}

TEST_F(ListTest, RowsAddedOrRemovedAboveDoNotMoveTheVisibleRows) {
    auto list = showList(Column{.gap = 10});
    list->scrollTo(0, 1000);
    runFrames();
    // The second visible cell is taken. Its entry is remembered instead of its row number, because
    // the number changes below.
    const Value visibleEntry = list->visibleCells()[1]->data();
    const auto positionOnScreen = [&] { return list->cellAt(friends->indexOf(visibleEntry))->toStage({}).y; };
    const double before = positionOnScreen();
    friends->removeAt(0);
    runFrames();
    EXPECT_EQ(positionOnScreen(), before);
    for (int index = 0; index < 3; ++index)
        friends->insert(index, make<Friend>());
    // A removal below the entry must not move it either.
    friends->removeAt(friends->indexOf(visibleEntry) + 1);
    runFrames();
    EXPECT_EQ(positionOnScreen(), before);

    list->scrollToStart();
    friends->insert(0, make<Friend>());
    runFrames();
    EXPECT_EQ(list->scrollY(), 0) << "a list at its start must show the new first row";
}

TEST_F(ListTest, APressBelongsToItsEntryEvenIfTheEntryMoves) {
    auto list = showList(Column{});
    press({100, 75});
    // The pressed entry 1 moves up to row 0, and the next entry comes to lie under the finger.
    friends->removeAt(0);
    runFrames();
    lift({100, 75});
    EXPECT_EQ(list->selectedIndex(), -1)
        << "the press must not select the next row, which has moved under the finger";
    press({100, 75});
    // This time the pressed entry itself is removed.
    friends->removeAt(1);
    runFrames();
    lift({100, 75});
    EXPECT_EQ(list->selectedIndex(), -1);
    // Wait until the next tap no longer counts as the second half of a double click.
    runFrames(60);
    tap({100, 75});
    EXPECT_EQ(list->selectedIndex(), 1);
}

TEST_F(ListTest, APressDoesNotSelectANewRowUnderTheFinger) {
    auto list = showList(Column{}, 300, 150);
    press({100, 75});
    // Three new rows at the start push the pressed entry to y = 200, outside the view of 150, so
    // its cell is no longer needed there.
    for (int i = 0; i < 3; ++i)
        friends->insert(0, make<Friend>());
    runFrames();
    lift({100, 75});
    EXPECT_EQ(list->selectedIndex(), -1);

    runFrames(60);
    press({100, 75});
    // Without a key the new records are other entries. The selection would stay with the row
    // number here, but a press must not.
    friends->replaceAll(makeFriends(6)->items());
    runFrames();
    lift({100, 75});
    EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(ListTest, AListWithoutASizeIsAsLargeAsItsRows) {
    auto list = stage->add(make<List>(cells<FriendCell>(), Column{.gap = 5}));
    list->setDataProvider(makeFriends(3));
    runFrames();
    EXPECT_EQ(list->width(), 300);
    // Three rows of 50 and two gaps of 5, so there is nothing to scroll.
    EXPECT_EQ(list->height(), 160);
    EXPECT_EQ(list->maxScrollY(), 0);
}

TEST_F(ListTest, TheListStillScrollsAfterTheTouchedCellWasRemoved) {
    auto list = showList(Column{});
    press({100, 150});
    stage->touchMoved(1, {100, 120});
    // The touch began on a cell whose entry is now gone. The list must go on following the finger,
    // even with another collection.
    friends->replaceAll(makeFriends(5)->items());
    runFrames();
    list->setDataProvider(makeFriends(50));
    runFrames();
    stage->touchMoved(1, {100, 20});
    EXPECT_GT(list->scrollY(), 60);
    // The finger is still down. Neither its lift nor the next frames may reach the disposed list.
    list->dispose();
    lift({100, 20});
    runFrames(10);
}

TEST_F(ListTest, TheMouseWheelScrollsWithinTheList) {
    auto list = showList(Column{});
    list->setDataProvider(makeFriends(10));
    runFrames();
    // One notch scrolls by 80, and the position adds up: 80, then 240. Ten rows end at 300, so
    // five more notches stop there, and nine back stop at 0.
    for (const auto& [notches, position] : {std::pair{1, 80}, {2, 240}, {5, 300}, {-9, 0}}) {
        stage->turnWheel({50, 50}, notches);
        runFrames(20);
        EXPECT_NEAR(list->scrollY(), position, 0.5);
    }
    tap({50, 75});
    stage->turnWheel({50, 75}, 1);
    runFrames(12);
    tap({50, 75});
    // After one notch, y = 75 means 155 in the list, which is row 3.
    EXPECT_EQ(list->selectedIndex(), 3)
        << "a tap right after the wheel must select the row that is now under the pointer";
}
