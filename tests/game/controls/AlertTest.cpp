/*
 * Checks when messages, questions, hints, the waiting screen and web pages open and close. Alerts
 * report how they were closed through a handler that appends a digit to one string, so "12" means
 * answer 1 followed by answer 2. The number of open windows is read from PopUps. Times are stepped
 * just short of a limit and then just past it.
 */
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct AlertTest : testing::Test {
    AlertTest() : listener(make<Object>()) {}

    CustomAlert::CloseHandler recordAnswer() {
        return {listener.get(), [this](unsigned detail) { answers += std::to_string(detail); }};
    }
    std::size_t popUpCount() { return PopUps::all().size(); }

    GameScreen screen;
    Ref<Object> listener;
    std::string answers;
};

}  // namespace

TEST_F(AlertTest, AQuestionIsOnlyClosedByItsButtons) {
    CustomAlert::show("确定要离开吗？", true, recordAnswer());
    // A question must outlast the time after which a short message closes by itself, and ignore a
    // tap beside its buttons.
    screen.step(3);
    screen.tap({5, 5});
    EXPECT_EQ(popUpCount(), 1u);
    screen.tap({570, 370});
    EXPECT_EQ(answers, "1");
    CustomAlert::show("确定要离开吗？", true, recordAnswer());
    screen.step();
    screen.tap({380, 370});
    EXPECT_EQ(answers, "12");
    EXPECT_EQ(popUpCount(), 0u);

    int confirmCount = 0;
    // Hiding without an answer must not run the action, while hiding with OK must, so the count
    // ends at 1.
    CustomAlert::confirm("确定要离开吗？", listener.get(), [&] { ++confirmCount; })->hide();
    CustomAlert::confirm("确定要离开吗？", listener.get(), [&] { ++confirmCount; })->hide(CustomAlert::OK);
    EXPECT_EQ(confirmCount, 1);
}

TEST_F(AlertTest, AShortMessageDisappearsByItselfOrWithTheNextTap) {
    CustomAlert::show("购买成功！", false, recordAnswer());
    // The message closes between 1.7 and 1.9 seconds and then reports 2, as the button on the left
    // of a question does.
    screen.step(1.7);
    EXPECT_EQ(answers, "");
    screen.step(0.2);
    EXPECT_EQ(answers, "2");

    screen.stage().touchBegan(5, {10, 10});
    CustomAlert::show("购买成功！", false, recordAnswer());
    screen.stage().touchEnded(5, {10, 10});
    EXPECT_EQ(answers, "2") << "a finger that was down before the message must not close it";
    screen.tap({10, 10});
    EXPECT_EQ(answers, "22");
    EXPECT_EQ(popUpCount(), 0u);

    CustomAlertFive::show("名字已被使用", false, recordAnswer());
    // This kind of message does not close by itself and waits for a tap.
    screen.step(5);
    EXPECT_EQ(answers, "22");
    screen.tap({10, 10});
    EXPECT_EQ(answers, "222");
}

TEST_F(AlertTest, TapsReachTheScreenBelowAHint) {
    int taps = 0;
    const auto city = screen.stage().add(make<Quad>(960, 640));
    city->on("touch", city.get(), [&](Event& event) { taps += Touch::of(event).began(); });
    CustomAlertCenter::show("武将会在城中等候主公的答复。");
    CustomAlertTwo::show("武将会在城中等候主公的答复。", false, recordAnswer());
    // One tap hits the middle, the other a corner. After 2 * 0.8 = 1.6 seconds the hints are still
    // there, and both taps must reach the city.
    for (const Point position : {Point{480, 320}, {5, 5}}) {
        screen.step(0.8);
        screen.tapImmediately(position);
    }
    EXPECT_EQ(taps, 2);
    EXPECT_EQ(popUpCount(), 0u)
        << "a hint must not count as a pop-up, so that the Escape key closes the window below it";
    EXPECT_EQ(answers, "");
    screen.step(0.3);
    EXPECT_EQ(answers, "2");
    EXPECT_FALSE(screen.isReadable("武将会在城中等候主公的答复。"));
}

TEST_F(AlertTest, TheWaitingScreenDisappearsAfterTwentySeconds) {
    LoadServiceBar& bar = LoadServiceBar::instance();
    bar.show();
    screen.step(0.2);
    EXPECT_FALSE(screen.isReadable(text("lianjiezhong"))) << "the text must not appear during a short wait";
    screen.step(9.8);
    EXPECT_TRUE(screen.isReadable(text("lianjiezhong")));
    // Showing the bar again while it is open must not restart its limit: 10 + 9.9 seconds leave it
    // open, and 0.2 more close it.
    bar.show("重新连接");
    screen.step(9.9);
    EXPECT_EQ(popUpCount(), 1u);
    screen.step(0.2);
    EXPECT_EQ(popUpCount(), 0u);

    bar.show();
    bar.show();
    bar.hide();
    bar.hide();
    EXPECT_EQ(popUpCount(), 0u);
    // A lost connection closes all pop-ups. After that, the next wait can again take 20 seconds.
    bar.show();
    screen.step(15);
    PopUps::hideAll();
    bar.show();
    // This is 25 seconds after the first show but only 10 after the second, so the old limit must
    // have ended with hideAll.
    screen.step(10);
    EXPECT_EQ(popUpCount(), 1u);
    bar.hide();
}

TEST_F(AlertTest, AWebPageCanBeShownAgainAfterItWasDisposed) {
    for (int attempt = 0; attempt < 2; ++attempt) {
        WebCanvas::show("");
        ASSERT_EQ(popUpCount(), 1u);
        // The page is disposed directly instead of being hidden. It must still leave the list of
        // pop-ups, and the second attempt must get a usable page.
        PopUps::all().back()->dispose();
        EXPECT_EQ(popUpCount(), 0u);
    }
}
