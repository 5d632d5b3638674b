/*
 * Checks how a list cell turns touches into events: a tap selects, a long touch holds, and two
 * quick taps make a double tap. The fixture shows a list of eight entries and writes the events
 * into one string, which the tests compare with the expected order. Holding and double taps are
 * switched on by the tests that need them, through forEachCell.
 */
#include "engine/core/Event.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/ControlsEvent.h"
#include "support/Screen.h"

using namespace game;

namespace {

struct Cell : BaseListItemRenderer {
    // Rows of 50 make the positions easy to work out: "a" covers 0 to 50 and "c" 100 to 150. The
    // list is 200 high, so it has room for four.
    void initialize() override { setSize(300, 50); }
};

/// A list, and the events that its cells have raised.
struct CellTest : testing::Test {
    CellTest() {
        auto entries = make<ListCollection>(Value::array({"a", "b", "c", "d", "e", "f", "g", "h"}));
        list = screen.stage().add(make<List>(cells<Cell>(), Column{}), 0, 0, 300, 200);
        list->setDataProvider(entries);
        for (const char* type :
             {ControlsEvent::DOUBLE_TAP, ControlsEvent::START_HOLD, ControlsEvent::END_HOLD})
            list->on(type, list.get(),
                     [this](Event& event) { events += event.type + ":" + event.data.toText() + " "; });
        list->on("change", list.get(), [this] { events += "select:" + list->selectedItem().toText() + " "; });
        screen.step();
    }

    // Reaches the visible cells, so the list must have been laid out before. The constructor's
    // step sees to that.
    template <class Change>
    void forEachCell(Change change) {
        for (const auto& cell : list->visibleCells())
            change(static_cast<Cell&>(*cell));
    }

    Screen screen{960, 640};
    Ref<List> list;
    std::string events;
};

// The middle of the second row, which covers 50 to 100.
constexpr double ROW_B = 75;

}  // namespace

TEST_F(CellTest, ATapSelectsACellOnlyIfItEndsInside) {
    screen.drag({100, ROW_B}, {400, ROW_B}, 0.05);
    EXPECT_EQ(events, "") << "a finger that is lifted outside the cell must not select it";
    screen.tap({100, ROW_B});
    // The cell is already selected, so the second tap adds no event.
    screen.tap({100, ROW_B});
    EXPECT_EQ(events, "select:b ");
    forEachCell([](Cell& cell) { cell.setTapEnabled(false); });
    screen.tap({100, 25});
    EXPECT_EQ(events, "select:b ");
}

TEST_F(CellTest, HoldingDoesNotSelectACellAndEndsWhereverTheFingerIsLifted) {
    forEachCell([](Cell& cell) { cell.setHoldingEnabled(true); });
    // A touch of 0.6 seconds still counts as a tap, one of 0.8 seconds as holding.
    screen.hold({100, ROW_B}, 0.6);
    EXPECT_EQ(events, "select:b ");
    events.clear();
    screen.hold({100, 25}, 0.8);
    EXPECT_EQ(events, "StartHold:a EndHold: ");
    events.clear();
    screen.drag({100, 25}, {900, 25}, 0.9);
    EXPECT_EQ(events, "StartHold:a EndHold: ");
    events.clear();

    // The finger moves up by 65, out of the place where "c" was, but the list scrolls along
    // beneath it.
    screen.drag({100, 125}, {100, 60}, 0.9);
    EXPECT_EQ(events, "StartHold:c EndHold: ")
        << "a finger that stays on the cell while the list scrolls must also hold it";
    events.clear();
    list->scrollToStart();
    screen.step();

    screen.stage().touchBegan(1, {100, 25});
    screen.step(0.8);
    list->cellAt(0)->dispose();
    EXPECT_EQ(events, "StartHold:a EndHold: ")
        << "holding must also end when the cell is disposed, or its tip would stay open";
}

TEST_F(CellTest, ATapSelectsACellOnlyIfNoSecondTapFollows) {
    forEachCell([](Cell& cell) { cell.setDoubleTapEnabled(true); });
    screen.tap({100, ROW_B});
    // The cell waits for a second tap: nothing is selected after 0.3 seconds, but "b" is after
    // 0.4.
    screen.step(0.3);
    EXPECT_EQ(events, "");
    screen.step(0.1);
    EXPECT_EQ(events, "select:b ");
    events.clear();
    screen.tap({100, 25});
    screen.step(0.1);
    screen.tap({100, 25});
    // Waits longer than that delay, to show that no selection follows the double tap.
    screen.step(1);
    EXPECT_EQ(events, "DoubleTap:a ");
}

TEST_F(CellTest, ScrollingTheListSelectsNoCell) {
    forEachCell([](Cell& cell) { cell.setDoubleTapEnabled(true); });
    screen.drag({100, 125}, {100, 80});
    screen.step(1);
    EXPECT_EQ(events, "");
    list->scrollToStart();
    screen.step();
    // A move of 3 is still a tap, while the move of 45 above scrolls the list.
    screen.drag({100, 125}, {100, 122});
    screen.step(1);
    EXPECT_EQ(events, "select:c ");
}
