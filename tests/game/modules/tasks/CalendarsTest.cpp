// The calendars with rewards for seven days, for thirty days and for levels. Each reward can be claimed once.
#include "game/Playing.h"
#include "game/controls/calendars/CalendarPage.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "kit/Button.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using localserver::Mishap;

namespace {

struct Calendars : testing::Test, Playing {
    static constexpr int DAY = 24 * 60 * 60, WEEK_PAGE = 1, MONTH_PAGE = 30, LEVEL_PAGE = 3;

    Calendars() { enter(); }

    void openPage(int id) {
        ModuleManager::closeAllModule();
        ModuleManager::tell("activities", "showActivity", id);
        open("activities");
        step(1);
    }
    Button* buttonOf(int row) {
        find<List>("lstItem")->scrollToIndex(row);
        step();
        return find<List>("lstItem")->cellAt(row)->find<Button>("claim");
    }
    /// Closes the message or the rewards that lie over the window.
    void readOn() {
        tap({480, 630});
        step(2.5);
    }
};

}  // namespace

TEST_F(Calendars, ThirtyDaysBringEveryGiftOnce) {
    const int before = player().items(1111071);
    for (int day = 1; day <= 31; ++day) {
        server().switches.clockShift = (day - 1) * DAY;
        if (day <= 8) {
            openPage(WEEK_PAGE);
            if (day == 5)
                save("calendar-week");
            const int row = std::min(day, 7) - 1;
            EXPECT_EQ(buttonOf(row)->isEnabled(), day <= 7) << day;
            EXPECT_EQ(buttonOf(6)->isVisible(), day >= 7) << day;
            if (day <= 7) {
                press(buttonOf(row));
                EXPECT_TRUE(isReadable("你获得了")) << day;
                readOn();
                EXPECT_FALSE(buttonOf(row)->isEnabled());
            }
        }
        openPage(MONTH_PAGE);
        EXPECT_TRUE(isReadable("今天签到奖励")) << day;
        if (day == 12)
            save("calendar-month");
        press(buttonOf((day - 1) % 30));
        readOn();
        EXPECT_FALSE(buttonOf((day - 1) % 30)->isEnabled()) << day;
    }
    EXPECT_EQ(requests(LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD7DAY_GIVE), 7);
    EXPECT_EQ(requests(LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD30DAY_GIVE), 31);
    EXPECT_GT(player().items(1111071), before + 15);
    EXPECT_EQ((*server().on.find(LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD30DAY_GIVE))(
                  player(), Value::object({{"day", 1}}))["result"]
                  .toInt(),
              0);
    EXPECT_EQ((*server().on.find(LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD7DAY_GIVE))(
                  player(), Value::object({{"day", 8}}))["result"]
                  .toInt(),
              0);
}

TEST_F(Calendars, WhatAMonthHasLeftIsHisWhenTheNextBegins) {
    const int tickets = player().items(1111078);
    for (int day = 1; day <= 30; ++day) {
        server().switches.clockShift += DAY;
        // The player never opens the calendar. He is in the game at every midnight.
        pass(61);
        EXPECT_EQ(player().items(1111078), tickets + (day < 30 ? 0 : 6)) << day;
    }
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].text(), "签到奖励");
    openPage(MONTH_PAGE);
    press(buttonOf(0));
    EXPECT_TRUE(isReadable("你获得了"));
}

TEST_F(Calendars, ARefusedOrLostClaimCanBeMadeAgain) {
    openPage(WEEK_PAGE);
    server().switches.refuseNext = "背包已满";
    press(buttonOf(0));
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_TRUE(buttonOf(0)->isEnabled());
    readOn();

    server().switches.next = Mishap::Lost;
    tap(buttonOf(0));
    EXPECT_FALSE(buttonOf(0)->isEnabled());
    step(25);
    EXPECT_FALSE(buttonOf(0)->isEnabled()) << "it was granted all the same";
}

TEST_F(Calendars, TheGuideHoldsTheListStillAtTheFirstButton) {
    openPage(WEEK_PAGE);
    auto* page = dynamic_cast<CalendarPage*>(ModuleManager::getViewByName("loginRaward7Day"));
    ASSERT_TRUE(page);
    const Rect lit = Rect{785, 75, 130, 80};
    const Button* first = buttonOf(0);
    EXPECT_EQ(first->toStage({0, 0}), page->toStage({lit.x, lit.y}));
    EXPECT_EQ(first->width(), lit.width);
    ModuleManager::tell("loginRaward7Day", "newGuideSet7Day", true);
    EXPECT_EQ(page->lstItem->scrollingY(), Scrolling::Off);
    ModuleManager::tell("loginRaward7Day", "newGuideSet7Day", false);
    EXPECT_EQ(page->lstItem->scrollingY(), Scrolling::Auto);
}

TEST_F(Calendars, ALevelBringsItsPackageOnce) {
    openPage(LEVEL_PAGE);
    save("calendar-levels");
    const int silver = player().number("silver");
    press(buttonOf(3));
    EXPECT_TRUE(isReadable("20级礼包领取成功"));
    EXPECT_FALSE(buttonOf(3)->isEnabled());
    EXPECT_FALSE(buttonOf(4)->isVisible());
    EXPECT_EQ(player().number("silver") - silver, 20000);
    EXPECT_EQ((*server().on.find(LevelRewardCmd::DEST, LevelRewardCmd::LEVEL_AWARD_GIVE))(
                  player(), Value::object({{"level", 20}}))["result"]
                  .toInt(),
              0);
    player().set("level", 25);
    openPage(LEVEL_PAGE);
    EXPECT_TRUE(buttonOf(4)->isEnabled());
}

TEST_F(Calendars, LevelsLookTheSameAfterScrolling) {
    openPage(LEVEL_PAGE);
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
    const double one = widthOfLevel(0), two = widthOfLevel(1);
    EXPECT_GT(one, 0);
    EXPECT_GT(two, one);
    for (int row = 1; row <= last; ++row)
        EXPECT_EQ(widthOfLevel(row), two) << row;
    for (int row = last; row > 0; --row)
        EXPECT_EQ(widthOfLevel(row), two) << row;
    EXPECT_EQ(widthOfLevel(0), one);
}
