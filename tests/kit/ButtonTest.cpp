/*
 * Checks buttons and the controls built from them: radio groups, tab bars and button groups. The
 * tests act through touches on a Screen or by dispatching "triggered" directly, and then compare
 * the state of the controls with the number of events that countOf has counted. Sizes are read
 * only after validate() or a step of the screen, because the layout is worked out there.
 */
#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "engine/render/TexturePage.h"
#include "kit/ButtonGroup.h"
#include "kit/PageIndicator.h"
#include "kit/TabBar.h"
#include "support/Screen.h"

using namespace kit;

namespace {

struct Counter : engine::Object {
    int count = 0;
    void add() { ++count; }
};

engine::Ref<engine::Texture> makeTexture(int width, int height) {
    return make<engine::Texture>(make<engine::TexturePage>(engine::Picture(width, height)));
}

struct ButtonTest : testing::Test {
    template <class T>
    int& countOf(T& source, const char* type = "triggered") {
        // The counter is kept in the fixture, so the returned reference stays valid for the whole
        // test, even when the vector grows, because the vector moves only the Refs.
        auto counter = engine::make<Counter>();
        source.on(type, counter.get(), &Counter::add);
        counters.push_back(counter);
        return counter->count;
    }

    Screen screen;
    std::vector<engine::Ref<Counter>> counters;
};

}  // namespace

TEST_F(ButtonTest, OnlyACompleteTapPressesAButton) {
    auto button = screen.stage().add(make<Button>(), 100, 100, 80, 40);
    int& taps = countOf(*button);
    screen.tap(button);
    EXPECT_EQ(taps, 1);
    // Neither half of a tap is enough: the first drag leaves the button before the finger lifts,
    // the second one begins outside.
    screen.drag(button, {500, 500});
    screen.drag({500, 500}, button);
    EXPECT_EQ(taps, 1);

    // A list that scrolls claims the touch. Then the button is not pressed, although the finger lifts over
    // it.
    screen.stage().touchBegan(1, {120, 120});
    EXPECT_EQ(button->state(), Button::State::Down);
    screen.stage().touches()[0]->claim(&screen.stage());
    // The button notices the claim with the next movement, so even one pixel is enough to release
    // it.
    screen.stage().touchMoved(1, {121, 120});
    EXPECT_EQ(button->state(), Button::State::Up);
    screen.stage().touchEnded(1, {120, 120});
    EXPECT_EQ(taps, 1);

    button->setEnabled(false);
    screen.tap(button);
    EXPECT_EQ(taps, 1);
}

TEST_F(ButtonTest, AWideIconStaysInsideTheButton) {
    auto button = screen.stage().add(make<Button>(), 100, 100, 80, 40);
    button->setSkin(Button::State::Up, {makeTexture(60, 40)});
    button->setIcon(makeTexture(120, 20));
    button->validate();
    // Child 0 is the skin and child 1 the icon. At its full width of 120, the icon would not fit
    // into the 80 of the button.
    const engine::Rect icon = button->childAt(1)->bounds();
    EXPECT_GE(icon.x, 0);
    EXPECT_LE(icon.right(), 80);
}

TEST_F(ButtonTest, ATriggeredEventFromCodeActsLikeATap) {
    auto button = screen.stage().add(make<Button>());
    button->setToggle(true);
    int& changes = countOf(*button, "change");
    button->dispatch("triggered");
    EXPECT_TRUE(button->isSelected());
    // The button is selected already, so this must not raise a second "change".
    button->setSelected(true);
    EXPECT_EQ(changes, 1);
}

TEST_F(ButtonTest, AButtonIsAsLargeAsItsSkinOrItsText) {
    auto button = make<Button>();
    button->setMargins({0, 15, 0, 15});
    button->validate();
    // Without a skin and a label, only the margins are left: 15 + 15.
    EXPECT_EQ(button->width(), 30);
    button->setFormat(engine::format({.size = 20}));
    button->setLabel("领取全部奖励");
    button->validate();
    const double naturalWidth = button->width();
    // Six characters of size 20 take about 120, and the margins add 30.
    EXPECT_GT(naturalWidth, 130);
    button->setWidth(60);
    button->validate();
    // The text is drawn smaller, so that it does not extend beyond the edge.
    EXPECT_LE(button->childAt(0)->bounds().right(), 45.01);
    button->useNaturalWidth();
    button->validate();
    EXPECT_EQ(button->width(), naturalWidth);
}

TEST_F(ButtonTest, ExactlyOneButtonOfARadioGroupIsSelected) {
    auto group = make<RadioGroup>();
    std::vector<Ref<Button>> buttons;
    for (int i = 0; i < 3; ++i) {
        buttons.push_back(screen.stage().add(make<Button>(), 100.0 * i, 0, 80, 40));
        group->add(buttons.back().get());
    }
    // The counter starts after the group is filled, so that a selection made while adding buttons
    // does not count. Of the two taps below, only the first one changes something.
    int& changes = countOf(*group, "change");
    screen.tap(buttons[2]);
    screen.tap(buttons[2]);
    EXPECT_EQ(group->selectedIndex(), 2);
    EXPECT_EQ(changes, 1);
    // The group does not accept an empty selection: -1 leads back to the first button.
    group->setSelectedIndex(-1);
    EXPECT_TRUE(buttons[0]->isSelected());
    EXPECT_FALSE(buttons[2]->isSelected());
}

TEST_F(ButtonTest, AListenerCanRefuseTheChosenTab) {
    auto tabs = screen.stage().add(make<TabBar>());
    int& changes = countOf(*tabs, "change");
    tabs->setLabels({"好友", "申请", "邀请"});
    EXPECT_EQ(tabs->selectedIndex(), 0);
    EXPECT_EQ(changes, 1);
    // This listener changes the selection while the "change" of the same tab bar is still being
    // raised. Afterwards the index and the look of both tabs must agree.
    tabs->on("change", tabs.get(), [&] {
        if (tabs->selectedIndex() == 2)
            tabs->setSelectedIndex(0);
    });
    tabs->tab(2)->dispatch("triggered");
    EXPECT_EQ(tabs->selectedIndex(), 0);
    EXPECT_TRUE(tabs->tab(0)->isSelected());
    EXPECT_FALSE(tabs->tab(2)->isSelected());
    tabs->tab(1)->dispatch("triggered");
    // Tab 1 is selected but no longer exists with a single label, so the selection must fall back
    // to tab 0.
    tabs->setLabels({"公会"});
    EXPECT_EQ(tabs->selectedIndex(), 0);
    EXPECT_EQ(tabs->count(), 1);
}

TEST_F(ButtonTest, AGroupTellsWhichButtonWasTapped) {
    auto menu = screen.stage().add(make<ButtonGroup>());
    menu->setMinWidth(560);
    menu->setGap(15);
    menu->setLabels({"继续", "退出"});
    int tapped = -1;
    // The event carries the index of the tapped button as its data.
    menu->on("triggered", menu.get(), [&](engine::Event& event) { tapped = event.data.toInt(); });
    screen.step();
    EXPECT_EQ(menu->button(1)->width(), 560);
    EXPECT_EQ(menu->button(1)->y(), menu->button(0)->height() + 15);
    menu->button(1)->dispatch("triggered");
    EXPECT_EQ(tapped, 1);
}

TEST_F(ButtonTest, APressedButtonWithoutAPressedSkinBecomesDarker) {
    auto button = screen.stage().add(make<Button>(), 100, 100, 80, 40);
    button->add(make<engine::Quad>(80, 40, 0xFFFFFF));
    screen.stage().touchBegan(1, {120, 120});
    // The quad is white and no skin is set for the pressed state, so the button itself must darken
    // its content. Releasing it must restore pure white.
    EXPECT_LT(screen.colourAt(120, 120), 0xD0D0D0u);
    screen.stage().touchEnded(1, {120, 120});
    EXPECT_EQ(screen.colourAt(120, 120), 0xFFFFFFu);
}
