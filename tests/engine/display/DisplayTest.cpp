/*
 * Checks the display tree together with the touches and motions that act on it: coordinates, stage
 * events, lookup by name, and who receives a touch. Each test builds a small tree under a Stage or
 * Container and then drives it by hand, with touchBegan, touchMoved and touchEnded or by advancing
 * the clock. Listeners append letters to strings, so one comparison covers both the number and the
 * order of events.
 */
#include <gtest/gtest.h>

#include "engine/core/Event.h"
#include "engine/core/Guard.h"
#include "engine/display/FindShown.h"
#include "engine/display/Image.h"
#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "support/LogCapture.h"

using namespace engine;

namespace {

// A container with a fixed area and no picture. Both the bounds and the touch test use this area,
// so a Box can be hit although it draws nothing.
struct Box : Container {
    Rect area;
    explicit Box(double width, double height) : area{0, 0, width, height} {}
    Rect contentBounds() const override { return area; }
    bool covers(Point point) const override { return area.contains(point); }
};

std::string phaseLetter(const Event& event) {
    const Touch& touch = Touch::of(event);
    // What neither began nor moved counts as ended, and this includes cancelled touches.
    return touch.began() ? "b" : touch.moved() ? "m" : "e";
}

}  // namespace

TEST(Display, PointsAndBoundsAreRightAfterRotatingScalingAndMirroring) {
    auto stage = make<Stage>(960, 640);
    auto outer = stage->add(make<Container>(), 100, 50);
    auto box = outer->add(make<Box>(40, 20), 10, 10);
    box->centrePivot();
    // Moving the pivot to the centre must not move the box, so its bounds stay where it was added.
    EXPECT_EQ(box->bounds(), (Rect{10, 10, 40, 20}));
    box->setRotation(90);
    box->setScaleX(-2);
    outer->setScale(0.5);

    const Point onStage = box->toStage({5, 5});
    const Point back = box->fromStage(onStage);
    EXPECT_NEAR(back.x, 5, 1e-9);
    EXPECT_NEAR(back.y, 5, 1e-9);
    const Rect bounds = box->boundsIn(*stage);
    // The box is 40 by 20. Scaling by -2 makes it 80 long, the rotation turns this length upright,
    // and the outer scale halves both sides: 10 wide and 40 high.
    EXPECT_NEAR(bounds.width, 10, 1e-9);
    EXPECT_NEAR(bounds.height, 40, 1e-9);
    // The pivot lies at x 10 + 20 = 30 in the outer container, and 100 + 30 * 0.5 = 115.
    EXPECT_NEAR(bounds.centre().x, 115, 1e-9);
}

TEST(Display, StageEventsReachEveryDescendantEachTime) {
    auto stage = make<Stage>(960, 640);
    auto outer = make<Container>();
    auto box = outer->add(make<Box>(10, 10));
    std::string events;
    box->on("addedToStage", box.get(), [&] { events += '+'; });
    // The box must still be on the stage when it hears of its removal. A '?' would show that the
    // event came too late.
    box->on("removedFromStage", box.get(), [&] { events += box->isOnStage() ? '-' : '?'; });
    stage->add(outer);
    outer->removeFromParent();
    stage->add(outer);
    // Adding the box to another parent takes it out of the old one first, which gives the last '-'
    // and '+'.
    stage->add(box);
    EXPECT_EQ(events, "+-+-+");
    EXPECT_EQ(box->parent(), stage.get());
    box->dispose();
    // Disposing the box took it off the stage, so only outer is left.
    EXPECT_EQ(stage->count(), 1);
}

TEST(Display, AParentCanBeDisposedTogetherWithADisposedChild) {
    const auto parent = make<Container>(), child = make<Container>();
    child->dispose();
    // The parent will meet a child whose disposal has already run, and must still detach it.
    parent->add(child);
    parent->dispose();
    EXPECT_EQ(child->parent(), nullptr);
}

TEST(Display, APathOfNamesFindsOnlyVisibleObjects) {
    const auto stage = make<Stage>(960, 640);
    const auto addWindow = [&](const char* name) {
        const auto frame = make<Container>();
        frame->setName(name);
        // A container without a name lies between the window and its button, so a path of names
        // has to skip such levels.
        const auto button = frame->add(make<Container>())->add(make<Quad>(40, 40, 0xFFFFFF));
        button->setName("close");
        stage->add(frame);
        return button;
    };
    const auto lower = addWindow("role"), upper = addWindow("shop"), hidden = addWindow("role");
    // This hides only the inner container. The frame named "role" stays visible and lies on top,
    // so the search must continue to the lower "role".
    hidden->parent()->setVisible(false);
    EXPECT_EQ(findShown("close"), upper.get());
    EXPECT_EQ(findShown("role/close"), lower.get()) << "a hidden window with the same name must not be found";
    // The names must be nested in this order, and the two windows lie side by side.
    EXPECT_EQ(findShown("role/shop/close"), nullptr);
    EXPECT_TRUE(isDrawnOver(*upper, *lower));
    EXPECT_FALSE(isDrawnOver(*lower, *upper));
    EXPECT_TRUE(isDrawnOver(*lower, *lower->parent())) << "the contents of a window must lie over the window";
    // The grandparent of the button is the whole window. Once it lies in front, its button is
    // found first.
    stage->bringToFront(lower->parent()->parent());
    EXPECT_EQ(findShown("close"), lower.get());
}

TEST(Touch, BelongsToTheObjectWhereItBeganAndBubblesToTheStage) {
    auto stage = make<Stage>(960, 640);
    auto low = stage->add(make<Box>(100, 100));
    auto high = stage->add(make<Box>(100, 100), 50, 50);
    std::string onHigh, onStage;
    bool isOverHigh = false;
    high->on("touch", high.get(), [&](Event& event) {
        onHigh += phaseLetter(event);
        isOverHigh = Touch::of(event).isOver(*high);
    });
    stage->on("touch", stage.get(), [&](Event& event) { onStage += phaseLetter(event); });

    // A fully transparent object can still be touched. Only setTouchable(false) lets a touch
    // through to what lies below.
    high->setAlpha(0);
    stage->touchBegan(77, {60, 60});
    EXPECT_TRUE(isOverHigh);
    // This point lies over low alone, but the touch stays with high, where it began.
    stage->touchMoved(77, {10, 10});
    stage->touchEnded(77, {10, 10});
    EXPECT_FALSE(isOverHigh);
    EXPECT_EQ(onHigh, "bme");
    EXPECT_EQ(onStage, "bme");

    high->setTouchable(false);
    stage->touchBegan(78, {60, 60});
    EXPECT_EQ(stage->touches()[0]->target(), low.get());
    // The touch has a number of its own instead of the 78. Number 0 is free again because the
    // first touch has ended.
    EXPECT_EQ(stage->touches()[0]->id(), 0);
    low->removeFromParent();
    stage->cancelTouches();
    // The target has left the stage, yet the stage still hears the end of the touch.
    EXPECT_EQ(onStage, "bmebe");
    // No box lies here, so the stage itself is the target.
    stage->touchBegan(79, {900, 600});
    EXPECT_EQ(onStage, "bmebeb");
}

TEST(Touch, AScrollingListCanClaimItFromAButton) {
    auto stage = make<Stage>(960, 640);
    auto scroller = stage->add(make<Box>(100, 100));
    auto button = scroller->add(make<Box>(50, 50));
    stage->touchBegan(1, {5, 5});
    Touch& touch = *stage->touches()[0];
    EXPECT_FALSE(touch.isClaimedByOtherThan(button.get()));
    EXPECT_TRUE(touch.claim(scroller.get()));
    EXPECT_TRUE(touch.isClaimedByOtherThan(button.get()));
    // The first claim holds, and even the stage cannot take the touch over.
    EXPECT_FALSE(touch.claim(stage.get()));
}

TEST(Touch, ItsEndReachesAllListenersEvenIfOneFails) {
    auto stage = make<Stage>(960, 640);
    auto box = stage->add(make<Box>(100, 100));
    std::string onStage, errorMessage;
    const LogCapture expectedMistakes;
    setErrorHandler([&](std::string_view message) { errorMessage = message; });
    // This fails at the beginning and at the end of the touch. Both events must still bubble on to
    // the stage.
    box->on("touch", box.get(), [] { throw std::runtime_error("no such card"); });
    stage->on("touch", stage.get(), [&](Event& event) { onStage += phaseLetter(event); });
    stage->touchBegan(1, {5, 5});
    stage->touchEnded(1, {5, 5});
    // The handler refers to local variables, so it must be gone before they are.
    setErrorHandler(nullptr);
    EXPECT_EQ(onStage, "be");
    EXPECT_EQ(errorMessage, "no such card");
}

TEST(Motion, ContinuesWhenTheObjectGetsAnotherParent) {
    auto stage = make<Stage>(960, 640);
    auto box = stage->add(make<Box>(10, 10));
    moveTo(box.get(), 100, 0, 1);
    Clock::main().advance(0.5);
    // The box leaves its old parent halfway through the motion. The two steps of 0.5 add up to the
    // full duration of 1, so the motion must survive the change to arrive at 100.
    stage->add(make<Container>())->add(box);
    Clock::main().advance(0.5);
    EXPECT_EQ(box->x(), 100);
}
