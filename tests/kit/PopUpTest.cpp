/*
 * Simulates touches on a test stage to check how long pop-ups and their overlays stay there, when
 * a tap elsewhere closes something, and which quick second taps are ignored. The tests show or
 * remove plain quads, let time pass with `step`, and then compare counters that the listeners have
 * raised. The order of steps and taps matters, because whether a tap counts depends on how long
 * ago its target appeared, moved or was uncovered.
 */
#include "engine/display/Image.h"
#include "kit/List.h"
#include "kit/PickerList.h"
#include "kit/TapElsewhere.h"
#include "support/LogCapture.h"
#include "support/Screen.h"

using namespace kit;
using engine::Quad;

namespace {

struct PopUpTest : testing::Test {
    Ref<Quad> makePopUp() const { return make<Quad>(100, 60, 0x808080); }

    std::string childNames() {
        // Unnamed children are listed as "overlay", and each entry ends with a blank, even the
        // last one.
        std::string names;
        for (const auto& child : screen.stage().children())
            names += child->name().empty() ? "overlay " : child->name() + " ";
        return names;
    }

    Screen screen;
};

}  // namespace

TEST_F(PopUpTest, AnOverlayLivesAsLongAsItsPopUpIsOnTheStage) {
    auto first = makePopUp(), second = makePopUp();
    first->setName("first");
    second->setName("second");
    // Without options, a pop-up gets its own overlay directly below it and is centred: (960 - 100)
    // / 2 = 430.
    PopUps::show(first.get());
    PopUps::show(second.get());
    EXPECT_EQ(childNames(), "overlay first overlay second ");
    PopUps::show(first.get());
    EXPECT_EQ(childNames(), "overlay second overlay first ");
    EXPECT_EQ(first->x(), 430);

    first->removeFromParent();
    EXPECT_EQ(childNames(), "overlay second ");
    const LogCapture log;
    PopUps::hide(first.get());
    EXPECT_EQ(log.lines, "Display object is not a pop-up.\n");

    // A pop-up is also removed together with the container that it was added to.
    auto view = screen.stage().add(make<engine::Container>(), 50, 50);
    // The view is at (50, 50), but the overlay, its first child, must still cover the whole stage
    // from (0, 0).
    PopUps::show(first.get(), {view.get(), PopUps::makeOverlay()});
    EXPECT_EQ(view->childAt(0)->boundsIn(screen.stage()), (Rect{0, 0, 960, 640}));
    view->removeFromParent();
    EXPECT_FALSE(PopUps::isShown(first.get()));
    EXPECT_EQ(view->count(), 0) << "the pop-up must not return together with the view";

    // The second pop-up is still on the stage with its overlay, so there is something left to
    // hide.
    PopUps::hideAll();
    EXPECT_EQ(childNames(), "");
}

TEST_F(PopUpTest, ATapElsewhereClosesAMenu) {
    auto menu = screen.stage().add(makePopUp(), 100, 100);
    int closed = 0;
    // Finger 7 goes down before the menu starts to listen, and lifts outside of it afterwards.
    screen.stage().touchBegan(7, {500, 500});
    onTapElsewhere(menu.get(), menu.get(), [&] { ++closed; });
    screen.stage().touchEnded(7, {500, 500});
    EXPECT_EQ(closed, 0) << "the touch that opened the menu must not close it when the finger lifts";
    // A touch must begin and also end outside of the menu to count, so neither drag closes it.
    screen.tap(menu);
    screen.drag(menu, {500, 500});
    screen.drag({500, 500}, menu);
    EXPECT_EQ(closed, 0);

    // Taps outside of an alert that lies over the menu must not close the menu.
    auto alert = makePopUp();
    // The alert is centred, so (5, 5) misses both quads and hits only the overlay. The same tap
    // closes the menu once the alert is gone.
    PopUps::show(alert.get());
    screen.tap({5, 5});
    EXPECT_EQ(closed, 0);
    alert->removeFromParent();
    screen.tap({5, 5});
    EXPECT_EQ(closed, 1);
}

TEST_F(PopUpTest, APickerReportsEachNewChoiceOnce) {
    auto picker = screen.stage().add(make<PickerList>("text"), 20, 20, 105, 45);
    const auto entry = [](const char* text) { return Value::object({{"text", text}}); };
    int changes = 0;
    picker->on("change", picker.get(), [&] { ++changes; });
    auto entries = make<ListCollection>(Value::array({entry("全品质"), entry("普通"), entry("精良")}));
    picker->setDataProvider(entries);
    EXPECT_EQ(picker->selectedIndex(), 0);
    EXPECT_EQ(changes, 1);

    screen.step();
    screen.tap(picker);
    ASSERT_TRUE(picker->isOpen());
    screen.tap(picker->list().cellAt(2));
    EXPECT_FALSE(picker->isOpen());
    EXPECT_EQ(picker->selectedItem()["text"].text(), "精良");
    EXPECT_EQ(changes, 2);

    // If the same entry is chosen again, the list closes, but there is no event.
    screen.tap(picker);
    screen.tap(picker->list().cellAt(2));
    EXPECT_FALSE(picker->isOpen());
    EXPECT_EQ(changes, 2);

    // Clearing the choice is a change, and so is the step from -1 to 0 that the new data causes
    // without a tap.
    picker->setSelectedIndex(-1);
    EXPECT_EQ(changes, 3);
    picker->setDataProvider(make<ListCollection>(Value::array({entry("猛将")})));
    EXPECT_EQ(picker->selectedIndex(), 0);
    EXPECT_EQ(changes, 4);
}

TEST_F(PopUpTest, ADoubleClickNeitherPressesNorClosesThePopUpThatItOpens) {
    for (const bool isModal : {true, false}) {
        auto menu = makePopUp();
        int touched = 0, closed = 0;
        menu->on("touch", menu.get(), [&] { ++touched; });
        onTapElsewhere(menu.get(), menu.get(), [&] { ++closed; });
        PopUps::show(menu.get(), {.overlay = isModal ? PopUps::makeOverlay() : nullptr});
        // The first two taps come 0.15 seconds after the pop-up appeared and must have no effect.
        // The next two come after 0.3 seconds. `touched` is then 2, because the listener hears
        // both the begin and the end of a touch, and `closed` is 1 from the tap at (5, 5).
        screen.step(0.15);
        screen.tapImmediately(menu);
        screen.tapImmediately({5, 5});
        EXPECT_EQ(touched + closed, 0);
        screen.step(0.15);
        screen.tapImmediately(menu);
        screen.tapImmediately({5, 5});
        EXPECT_EQ(touched, 2);
        EXPECT_EQ(closed, 1);
        menu->dispose();
    }
}

TEST_F(PopUpTest, ADoubleClickPressesNoObjectThatItUncovers) {
    const auto objectBelow = screen.stage().add(makePopUp());
    int touched = 0;
    objectBelow->on("touch", objectBelow.get(), [&] { ++touched; });
    // The order of the rounds matters, because `touched` is not reset. It stays 0 after the
    // debounced question. The cover that is not debounced lets the tap through at once, which
    // gives 2, and the late tap at the end makes it 4.
    for (const bool isBusyCover : {false, true}) {
        auto question = makePopUp();
        PopUps::show(question.get(), {.overlay = PopUps::makeOverlay(), .isDebounced = !isBusyCover});
        screen.step(0.5);
        question->dispose();
        screen.tapImmediately(objectBelow);
        EXPECT_EQ(touched, isBusyCover ? 2 : 0);
    }
    screen.step(0.4);
    screen.tapImmediately(objectBelow);
    EXPECT_EQ(touched, 4);
}

TEST_F(PopUpTest, TheSecondClickOnlyPressesTheObjectThatTheFirstOneHit) {
    constexpr Point FINGER{50, 30};
    int pressed = 0;
    const auto objectBelow = screen.stage().add(makePopUp());
    objectBelow->on("touch", objectBelow.get(),
                    [&](engine::Event& event) { pressed += engine::Touch::of(event).began(); });
    // Resets the counter, so that each call reports only its own tap. The listener counts only the
    // begin of a touch, so a tap adds 1.
    const auto isPressed = [&] {
        screen.tapImmediately(FINGER);
        return std::exchange(pressed, 0) > 0;
    };
    EXPECT_TRUE(isPressed());
    EXPECT_TRUE(isPressed()) << "a quick second tap on the same object must count";
    // The quad now reaches from x = 55 to 155, and the next tap is at x = 60. Only one frame
    // passes, so the tap is still quick and counts because it hits the same object.
    objectBelow->setX(FINGER.x + 5);
    screen.step();
    screen.tapImmediately({FINGER.x + 10, FINGER.y});
    EXPECT_EQ(std::exchange(pressed, 0), 1) << "a quick second tap must also count if the object has moved";
    objectBelow->setX(0);

    // Now the first click removes the object that it hits, as a click may close a pop-up.
    const auto clickAwayObjectAbove = [&] {
        // This quad covers the object below exactly and leaves when the finger lifts, so the whole
        // first tap belongs to it. The pause makes it old enough to accept that tap.
        auto objectAbove = screen.stage().add(makePopUp());
        objectAbove->on("touch", objectAbove.get(), [cross = objectAbove.get()](engine::Event& event) {
            if (engine::Touch::of(event).ended())
                cross->removeFromParent();
        });
        screen.step(0.5);
        screen.tapImmediately(FINGER);
    };
    clickAwayObjectAbove();
    EXPECT_FALSE(isPressed());
    screen.step(0.5);
    EXPECT_TRUE(isPressed());
    clickAwayObjectAbove();
    // Both quads end at y = 60, so this tap hits neither and separates the two taps at `FINGER`.
    screen.tapImmediately({50, 200});
    EXPECT_TRUE(isPressed()) << "the tap must count if the player has tapped elsewhere in between";
}

TEST_F(PopUpTest, ButtonsFromBeforeAWaitingCoverAcceptTapsAtOnceAfterwards) {
    constexpr Point FINGER{50, 30};
    int pressed = 0;
    const auto isPressed = [&] {
        screen.tapImmediately(FINGER);
        return std::exchange(pressed, 0) > 0;
    };
    const auto add = [&] {
        const auto button = screen.stage().add(makePopUp());
        button->on("touch", button.get(),
                   [&](engine::Event& event) { pressed += engine::Touch::of(event).began(); });
        return button;
    };
    for (const bool isTapped : {false, true}) {
        // The first button starts something, and the second button, which appears in the same position, ends
        // it.
        const auto start = add();
        screen.step(0.5);
        EXPECT_TRUE(isPressed());
        const auto end = add();
        // Plays a request: the cover stays for half a second, `answer` runs while it is still up,
        // and one frame passes after it has gone. In the second round the player also taps the
        // cover, which must not change any result.
        const auto wait = [&](const std::function<void()>& answer) {
            const auto bar = makePopUp();
            PopUps::show(bar.get(), {.overlay = PopUps::makeOverlay(), .isDebounced = false});
            screen.step(0.5);
            if (isTapped)
                screen.tapImmediately(FINGER);
            answer();
            bar->dispose();
            screen.step();
        };
        // `end` appeared just before the cover, and the half second that it spends below the cover
        // must not count as waiting time.
        wait([] {});
        EXPECT_FALSE(isPressed())
            << "a button that appeared together with the cover must not accept taps yet";
        screen.step(0.5);
        wait([] {});
        EXPECT_TRUE(isPressed());
        Ref<Quad> other;
        wait([&] { other = add(); });
        EXPECT_FALSE(isPressed()) << "a button that the reply has added must not accept taps yet";
        for (const auto& button : {start, end, other})
            button->dispose();
    }
}

TEST_F(PopUpTest, ADoubleClickOnARowDoesNotReachTheNextRow) {
    struct Row : ListCell {
        Row() { setSize(100, 50); }
    };
    const auto rows = make<ListCollection>(Value::array({"first", "second", "third", "fourth"}));
    const auto list = screen.stage().add(make<List>(cells<Row>(), Column{}), 0, 0, 100, 300);
    list->setDataProvider(rows);
    // Choosing a row removes it, so the next row moves up under the finger at y = 25. A quick
    // second tap would remove that one too.
    list->on("change", list.get(), [&] { rows->removeAt(list->selectedIndex()); });
    screen.step();
    screen.tap({50, 25});
    screen.tapImmediately({50, 25});
    EXPECT_EQ(rows->size(), 3);
    screen.tap({50, 25});
    EXPECT_EQ(rows->size(), 2);

    // The server answers a second later.
    list->setSelectable(false);
    screen.tap({50, 25});
    screen.step(1);
    // The last tap was a second ago, but the remaining row has only just moved under the finger.
    // The tap right after that must leave the size at 1, and half a second later a tap counts
    // again.
    rows->removeAt(0);
    screen.step();
    list->setSelectable(true);
    screen.tapImmediately({50, 25});
    EXPECT_EQ(rows->size(), 1);
    screen.step(0.5);
    screen.tapImmediately({50, 25});
    EXPECT_EQ(rows->size(), 0);
}

TEST_F(PopUpTest, APopUpClosesWithTheWindowThatOpenedIt) {
    const auto window = screen.stage().add(make<engine::Container>());
    const auto question = makePopUp(), ownerless = makePopUp(), shownAgain = makePopUp();
    int ownerLeftEvents = 0;
    question->on("ownerLeft", question.get(), [&] { ++ownerLeftEvents; });
    for (const auto& shown : {question, ownerless, shownAgain})
        PopUps::show(shown.get(), {.overlay = PopUps::makeOverlay(), .owner = window.get()});
    // A pop-up loses its owner through `setOwner` with null, or when it is shown again without
    // one. Only `question` still belongs to the window, so it alone closes and gets the event.
    PopUps::setOwner(ownerless.get(), nullptr);
    PopUps::show(shownAgain.get());
    window->removeFromParent();
    EXPECT_EQ(PopUps::all(), (std::vector<Ref<engine::DisplayObject>>{ownerless, shownAgain}));
    EXPECT_EQ(ownerLeftEvents, 1);
}

TEST_F(PopUpTest, AHigherLayerCoversPopUpsThatWereOpenedLater) {
    const auto lowLayer = screen.stage().add(make<engine::Container>());
    const auto highLayer = screen.stage().add(make<engine::Container>());
    const auto strip = makePopUp(), window = makePopUp();
    // `highLayer` was added last and lies on top. The strip is therefore last in `all`, although
    // the window was opened after it.
    PopUps::show(strip.get(), {highLayer.get(), PopUps::makeOverlay()});
    PopUps::show(window.get(), {lowLayer.get(), PopUps::makeOverlay()});
    EXPECT_EQ(PopUps::all().back(), strip);
    EXPECT_TRUE(PopUps::isCovered(window.get()));
    EXPECT_FALSE(PopUps::isCovered(strip.get()))
        << "the pop-up in the higher layer must not count as covered, or no tap could close it";
}
