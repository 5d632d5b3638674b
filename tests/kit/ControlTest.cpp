/*
 * Checks the life of a control: skin, initialization, events, drawing, size and touch area. Part
 * and Whole write each step they go through into the shared text `steps`, and the theme of the
 * fixture adds the skin steps, so a test can compare the complete order as one string. The fixture
 * must set the theme before a control is set up, and takes it away again afterwards.
 */
#include <gtest/gtest.h>

#include "engine/display/Stage.h"
#include "kit/Theme.h"
#include "support/LogCapture.h"

using namespace kit;

namespace {

// The steps that the controls of a test have gone through, in their order.
std::string steps;

// Its natural size of 30 x 20 is known only after the first draw, so a test must validate a Part
// before it reads this size.
struct Part : Control {
    explicit Part(std::string title) { setName(title); }
    void initialize() override { steps += "init:" + name() + " "; }
    void draw() override {
        steps += "draw:" + name() + " ";
        setNaturalSize(30, 20);
    }
};

// Adds a child during its own initialization. This child must catch up at once with the steps that
// the tree has already gone through.
struct Whole : Part {
    using Part::Part;
    void initialize() override {
        Part::initialize();
        auto inner = make<Part>("inner");
        inner->on("addedToStage", inner.get(), [] { steps += "added:inner "; });
        add(inner);
    }
};

struct ControlTest : testing::Test {
    ControlTest() {
        steps.clear();
        auto theme = make<Theme>();
        theme->addBaseRule<Part>([](Part& part) { steps += "skin:" + part.name() + " "; });
        // Fights with the width that a test sets itself, which shows when the theme is applied.
        theme->addStyleRule<Part>("small", [](Part& part) { part.setWidth(5); });
        Theme::setCurrent(theme);
    }
    ~ControlTest() override { Theme::setCurrent(nullptr); }

    Ref<engine::Stage> stage = make<engine::Stage>(960, 640);
};

}  // namespace

TEST_F(ControlTest, IsSetUpInAFixedOrder) {
    auto whole = make<Whole>("whole");
    auto child = whole->add(make<Part>("child"));
    for (const auto& part : {Ref<Part>(whole), child}) {
        // The pointer is copied because the loop variable is gone when the event comes.
        part->on("initialize", part.get(), [&, p = part.get()] { steps += "event:" + p->name() + " "; });
        part->on("addedToStage", part.get(), [&, p = part.get()] { steps += "added:" + p->name() + " "; });
    }
    // Skins go down the existing tree first. Then "whole" is initialized, and "inner", which is
    // created there, is completed before "event:whole" is raised. "child" follows, and the tree
    // hears "addedToStage" only at the end; "inner" has had its own event and gets no second one.
    stage->add(whole);
    EXPECT_EQ(steps,
              "skin:whole skin:child init:whole skin:inner init:inner added:inner event:whole "
              "init:child event:child added:whole added:child ");
    steps.clear();
    stage->validateAll();
    EXPECT_EQ(steps, "draw:whole draw:inner draw:child ");

    steps.clear();
    // A control that returns to the stage is not skinned, initialized or drawn again. The events
    // now follow the order of the children, so "child" comes before "inner".
    whole->removeFromParent();
    stage->add(whole);
    stage->validateAll();
    EXPECT_EQ(steps, "added:whole added:child added:inner ");
}

TEST_F(ControlTest, IsSetUpInTheSameOrderOutsideTheStage) {
    auto whole = make<Whole>("whole");
    auto group = whole->add(make<Container>());
    group->add(make<Part>("child"));
    // Outside the stage, validate() sets up the whole tree, even through a plain container, but
    // draws only "whole". "late" joins a tree that is already set up, so it gets its skin and
    // initialization as soon as it is added.
    whole->validate();
    group->add(make<Part>("late"));
    EXPECT_EQ(steps,
              "skin:whole skin:child init:whole skin:inner init:inner init:child draw:whole "
              "skin:late init:late ");
}

TEST_F(ControlTest, RequestsAFrameOnlyOnTheStage) {
    auto whole = make<Whole>("whole");
    auto child = whole->add(make<Part>("child"));
    const auto requestsFrame = [&] {
        // Takes away a request left from earlier, so that the result depends only on the changes
        // below. Position and width grow with each call, so place() has something to change each
        // time.
        DisplayObject::takeDrawingRequest();
        child->place(child->x() + 1, 0, child->width() + 1, 5);
        whole->add(make<Container>())->removeFromParent();
        return DisplayObject::takeDrawingRequest();
    };
    EXPECT_FALSE(requestsFrame());
    stage->add(whole);
    EXPECT_TRUE(requestsFrame());
    DisplayObject::takeDrawingRequest();
    whole->removeFromParent();
    // The removal itself needs a frame, or the control would remain in the picture.
    EXPECT_TRUE(DisplayObject::takeDrawingRequest());
    EXPECT_FALSE(requestsFrame());
}

TEST_F(ControlTest, AFaultyControlDoesNotStopTheOthers) {
    struct Broken : Control {
        int draws = 0;
        void draw() override {
            if (++draws == 1)
                throw std::runtime_error("no texture");
        }
    };
    struct Restless : Control {
        Control* other = nullptr;
        int draws = 0;
        void draw() override {
            // Two of these keep invalidating each other until one has been drawn 60 times. That
            // one stops the chain, so the other may end with 59.
            if (++draws < 60)
                other->invalidate();
        }
    };
    const LogCapture expectedMistakes;
    auto broken = stage->add(make<Broken>());
    auto part = stage->add(make<Part>("part"));
    stage->validateAll();
    EXPECT_EQ(part->width(), 30);
    broken->invalidate();
    stage->validateAll();
    // One draw failed and one came after invalidate(): a fault neither repeats the draw by itself
    // nor shuts the control out for good.
    EXPECT_EQ(broken->draws, 2);

    auto first = stage->add(make<Restless>()), second = stage->add(make<Restless>());
    first->other = second.get();
    second->other = first.get();
    stage->validateAll();
    // One validation must give up before the chain ends, or two such controls could block the
    // program.
    EXPECT_LT(first->draws, 60);
    for (int frame = 0; frame < 3; ++frame)
        stage->validateAll();
    EXPECT_GE(first->draws, 59) << "controls that change each other must be drawn again in the next frames";
}

TEST_F(ControlTest, ReturnsToItsNaturalSizeAfterASetSize) {
    auto part = make<Part>("part");
    int resized = 0;
    part->on("resize", part.get(), [&] { ++resized; });
    part->validate();
    EXPECT_EQ(part->width(), 30);
    part->setWidth(100);
    EXPECT_EQ(part->width(), 100);
    part->useNaturalWidth();
    EXPECT_EQ(part->width(), 30);
    part->setMinHeight(50);
    EXPECT_EQ(part->height(), 50);
    // One event for each change of size: to 30 x 20, to width 100, back to 30 and to height 50.
    EXPECT_EQ(resized, 4);

    auto small = make<Part>("small");
    small->setStyleName("small");
    small->setWidth(99);
    stage->add(small);
    // The theme runs when the control comes to the stage and replaces the 99. It does not run
    // again for the second add(), so the 77 remains.
    EXPECT_EQ(small->width(), 5);
    small->setWidth(77);
    stage->add(small);
    EXPECT_EQ(small->width(), 77);
}

TEST_F(ControlTest, CanAcceptTouchesInALargerArea) {
    auto part = stage->add(make<Part>("part"), 100, 100, 20, 20);
    part->setMinTouchHeight(60);
    // The touch area grows evenly around the centre at y = 110, from 80 to 140. The width stays as
    // it is, so x = 95 misses the part.
    EXPECT_EQ(stage->hitTest({110, 85}), part.get());
    EXPECT_EQ(stage->hitTest({110, 141}), stage.get());
    EXPECT_EQ(stage->hitTest({95, 110}), stage.get());
    part->setEnabled(false);
    EXPECT_EQ(stage->hitTest({110, 110}), stage.get());
}
