// The calendars with rewards for seven days, for thirty days and for levels. Each reward can be claimed once.
#include "game/FeatureGame.h"
#include "game/controls/calendars/CalendarPage.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "kit/Button.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using localserver::RequestFault;

namespace {

// Each test enters the game as a player on a local server, then changes the server's clock or the
// player's level and opens one page of the activities. The tests look at the claim buttons in
// "lstItem" to see what the client allows. Where a button can no longer send a claim, they call
// the server's own handler from the table "on" and expect the result 0. The clock must be shifted
// before a page is opened, because the page shows the day that the server reports at that moment.
struct Calendars : testing::Test, FeatureGame {
    static constexpr int SECONDS_PER_DAY = 24 * 60 * 60, WEEK_PAGE = 1, MONTH_PAGE = 30, LEVEL_PAGE = 3;

    Calendars() { enter(); }

    // The page is named before the window opens, so the window appears with it at once. Closing
    // everything first makes the client load the page anew, even if the same page was open on the
    // day before.
    void openPage(int id) {
        ModuleManager::closeAllModule();
        ModuleManager::tell("activities", "showActivity", id);
        openFeature("activities");
        step(1);
    }
    // Rows count from zero, so the gift of day 1 is in row 0. A cell far down the list is laid out
    // only after scrolling and one step, which is why the button is looked up last.
    Button* buttonOf(int row) {
        find<List>("lstItem")->scrollToIndex(row);
        step();
        return find<List>("lstItem")->cellAt(row)->find<Button>("claim");
    }
    // Works without any window, by calling the handlers directly. The clock is set rather than
    // advanced: it ends seven days after the start and stays there, so the caller goes on with a
    // player whose first week is over.
    void claimWholeWeek() {
        for (int day = 1; day <= 7; ++day) {
            server().switches.clockShiftSeconds = day * SECONDS_PER_DAY;
            (*server().on.find(LoginRawardCmd::LOGIN_AWARD7DAY_INFO))(player(), {});
            (*server().on.find(LoginRawardCmd::LOGIN_AWARD7DAY_GIVE))(player(),
                                                                      Value::object({{"day", day}}));
        }
    }
    /// Closes the message or the rewards that lie over the window.
    void closeMessage() {
        // The long step also lets a message fade, so that the next isReadable cannot find the text
        // of an earlier claim.
        tap({480, 630});
        step(2.5);
    }
};

}  // namespace

TEST_F(Calendars, ThirtyDaysBringEveryGiftOnce) {
    const int itemsBefore = player().itemCount(Item::RATION);
    for (int day = 1; day <= 31; ++day) {
        // Day 1 is the start itself, with a shift of 0. Day 31 has a shift of thirty days.
        server().switches.clockShiftSeconds = (day - 1) * SECONDS_PER_DAY;
        if (day <= 8) {
            openPage(WEEK_PAGE);
            if (day == 5)
                save("calendar-week");
            // Day 8 looks at the last row again: min(8, 7) - 1 = 6. Its gift was taken on day 7,
            // so the button must now be disabled.
            const int row = std::min(day, 7) - 1;
            EXPECT_EQ(buttonOf(row)->isEnabled(), day <= 7) << day;
            // The seventh gift shows no button at all before its day. On day 8 the button is still
            // visible, only disabled.
            EXPECT_EQ(buttonOf(6)->isVisible(), day >= 7) << day;
            if (day <= 7) {
                tapAndWait(buttonOf(row));
                EXPECT_TRUE(isReadable("你获得了")) << day;
                closeMessage();
                EXPECT_FALSE(buttonOf(row)->isEnabled());
            }
        }
        openPage(MONTH_PAGE);
        EXPECT_TRUE(isReadable("今天签到奖励")) << day;
        // Day 30 belongs to row 29. Day 31 gives 30 % 30 = 0, so the calendar begins again and its
        // first gift can be claimed a second time.
        tapAndWait(buttonOf((day - 1) % 30));
        closeMessage();
        if (day == 12)
            save("calendar-month");
        EXPECT_FALSE(buttonOf((day - 1) % 30)->isEnabled()) << day;
    }
    // Some servers also count the 31st day of a calendar month.
    changeReplies(LoginRawardCmd::LOGIN_AWARD30DAY_INFO, [](Value& reply) { reply.set("curDay", 31); });
    // The changed reply names a day after the last of the thirty gifts. The page must then stay
    // with the thirtieth.
    openPage(MONTH_PAGE);
    EXPECT_TRUE(isReadable("第30天签到可获得"));

    // Day 8 opened the week without a claim, so there are seven requests, while the month was
    // claimed on all 31 days. The counts are read before the direct calls below.
    EXPECT_EQ(requestCount(LoginRawardCmd::LOGIN_AWARD7DAY_GIVE), 7);
    EXPECT_EQ(requestCount(LoginRawardCmd::LOGIN_AWARD30DAY_GIVE), 31);
    EXPECT_GT(player().itemCount(Item::RATION), itemsBefore + 15);
    // The clock still stands on day 31, and the first gift of the new round was taken in the loop.
    // A second claim must be refused by the server itself, not just by a disabled button.
    EXPECT_EQ((*server().on.find(LoginRawardCmd::LOGIN_AWARD30DAY_GIVE))(
                  player(), Value::object({{"day", 1}}))["result"]
                  .toInt(),
              0);
    // The week has no eighth gift, so a day out of range must be refused too.
    EXPECT_EQ((*server().on.find(LoginRawardCmd::LOGIN_AWARD7DAY_GIVE))(player(),
                                                                        Value::object({{"day", 8}}))["result"]
                  .toInt(),
              0);
}

TEST_F(Calendars, AfterTheFirstWeekTheActivitiesOpenWithTheMonth) {
    claimWholeWeek();
    // No page is named here, so the window has to choose one itself.
    openFeature("activities");
    step(1);
    EXPECT_TRUE(isReadable("今天签到奖励"));
}

TEST_F(Calendars, AfterTheFirstWeekThePlayerCanStillLookAtIt) {
    claimWholeWeek();
    // The test starts on another page, so that the tap on the first cell of the strip really has
    // to switch to the week.
    openPage(LEVEL_PAGE);
    tapAndWait(find<List>("activityStrip")->cellAt(0));
    step(1);
    EXPECT_TRUE(find("loginRaward7Day"));
}

TEST_F(Calendars, UnclaimedGiftsArriveWhenTheNextMonthBegins) {
    const int tickets = player().itemCount(Item::GOLD_PACK_TICKET);
    for (int day = 1; day <= 30; ++day) {
        // The shift grows by one day per round and nothing is claimed on the way.
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
        // The player never opens the calendar. He is in the game at every midnight.
        passSeconds(61);
        // After 29 rounds the player is on day 30 and has received nothing. The 30th round begins
        // the next month, and all six tickets arrive together.
        EXPECT_EQ(player().itemCount(Item::GOLD_PACK_TICKET), tickets + (day < 30 ? 0 : 6)) << day;
    }
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].text(), "签到奖励");
    openPage(MONTH_PAGE);
    // The new month starts with its own first gift, which the letter must not have used up.
    tapAndWait(buttonOf(0));
    EXPECT_TRUE(isReadable("你获得了"));
}

TEST_F(Calendars, ARefusedClaimCanBeRepeatedAndAClaimWithoutAReplyCounts) {
    openPage(WEEK_PAGE);
    // The switch applies to the next request. It is set after the page has opened, or else the
    // request for the page would be refused instead of the claim.
    server().switches.nextRefusal = "背包已满";
    tapAndWait(buttonOf(0));
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_TRUE(buttonOf(0)->isEnabled());
    closeMessage();

    server().switches.nextFault = RequestFault::Lost;
    // The button must be disabled directly after the tap, before any reply. The 25 seconds that
    // follow are long enough for the client to stop waiting for the lost one.
    tap(buttonOf(0));
    EXPECT_FALSE(buttonOf(0)->isEnabled());
    step(25);
    EXPECT_FALSE(buttonOf(0)->isEnabled()) << "the claim must count, although its reply was lost";
}

TEST_F(Calendars, TheGuideStopsTheListFromScrolling) {
    openPage(WEEK_PAGE);
    auto* page = dynamic_cast<CalendarPage*>(ModuleManager::getViewByName("loginRaward7Day"));
    ASSERT_TRUE(page);
    // The guide points at this fixed rectangle on the page, so the first button has to lie exactly
    // there. If the layout of a row moves, this rectangle must move with it.
    const Rect guideTarget = Rect{785, 75, 130, 80};
    const Button* firstButton = buttonOf(0);
    EXPECT_EQ(firstButton->toStage({0, 0}), page->toStage({guideTarget.x, guideTarget.y}));
    EXPECT_EQ(firstButton->width(), guideTarget.width);
    // While the guide is active, the list must not scroll, or the button would slide away from the
    // place the guide shows. Afterwards the list must scroll again.
    ModuleManager::tell("loginRaward7Day", "newGuideSet7Day", true);
    EXPECT_EQ(page->lstItem->scrollingY(), Scrolling::Off);
    ModuleManager::tell("loginRaward7Day", "newGuideSet7Day", false);
    EXPECT_EQ(page->lstItem->scrollingY(), Scrolling::Auto);
}

TEST_F(Calendars, ALevelBringsItsPackageOnce) {
    openPage(LEVEL_PAGE);
    save("calendar-levels");
    const int silver = player().number("silver");
    // Row 3 holds the package for level 20. Row 4 belongs to a higher level and has no visible
    // button yet.
    tapAndWait(buttonOf(3));
    EXPECT_TRUE(isReadable("20级礼包领取成功"));
    EXPECT_FALSE(buttonOf(3)->isEnabled());
    EXPECT_FALSE(buttonOf(4)->isVisible());
    EXPECT_EQ(player().number("silver") - silver, 20000);
    EXPECT_EQ((*server().on.find(LevelRewardCmd::LEVEL_AWARD_GIVE))(player(),
                                                                    Value::object({{"level", 20}}))["result"]
                  .toInt(),
              0);
    // The page is opened again because it must ask the server for the new level. Level 25 is
    // enough for row 4.
    player().set("level", 25);
    openPage(LEVEL_PAGE);
    EXPECT_TRUE(buttonOf(4)->isEnabled());
}

TEST_F(Calendars, LevelsLookTheSameAfterScrolling) {
    openPage(LEVEL_PAGE);
    // Measures the digits of the level, which are the children at y = 128, from the left edge of
    // the first to the right edge of the last. buttonOf is called only for its scrolling. If no
    // child matches, the result is 0 - 1000, which the check for a positive width below catches.
    const auto widthOfLevel = [this](int row) {
        buttonOf(row);
        double left = 1000, right = 0;
        for (const auto& part : find<List>("lstItem")->cellAt(row)->children())
            if (part->y() == 128) {
                left = std::min(left, part->x());
                right = std::max(right, part->x() + part->width());
            }
        return right - left;
    };
    const int last = find<List>("lstItem")->dataProvider()->size() - 1;
    const double oneDigitWidth = widthOfLevel(0), twoDigitWidth = widthOfLevel(1);
    EXPECT_GT(oneDigitWidth, 0);
    EXPECT_GT(twoDigitWidth, oneDigitWidth);
    // Going down and back up lets cells be used for different rows. A digit left over from another
    // row would change the width.
    for (int row = 1; row <= last; ++row)
        EXPECT_EQ(widthOfLevel(row), twoDigitWidth) << row;
    for (int row = last; row > 0; --row)
        EXPECT_EQ(widthOfLevel(row), twoDigitWidth) << row;
    // The only level with one digit comes last, after rows with two, where a forgotten second
    // digit would show.
    EXPECT_EQ(widthOfLevel(0), oneDigitWidth);
}
