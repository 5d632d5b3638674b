/*
 * Plays the activities window against a local server and checks which pages it lists, which one it
 * selects, when meals are served and how rewards are laid out. The tests with the fixture enter
 * the game, open the window, select entries by their ids and then compare the screen, the player's
 * data and the number of requests. The time of day, lost replies and refusals are set through the
 * server's switches before the step that they shall affect. Three tests work without the fixture,
 * on the list of entries, on a single row and on the text of a period.
 */
#include "engine/display/FindShown.h"
#include "game/FeatureGame.h"
#include "game/controls/ActivityPage.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/activities/ActivitiesModel.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activities/Pages.h"
#include "game/modules/activity/ActivityTextItemRenderer.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/net/cmd/MealCareCmd.h"
#include "game/records/common/UserData.h"
#include "game/support/GameScreen.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "localserver/Activities.h"
#include "support/LogCapture.h"

using namespace game;
using namespace game::activities;

namespace {

struct Activities : testing::Test, FeatureGame {
    explicit Activities(int width = 960) : FeatureGame(width) {}

    // The first step gives a message time to appear, since the wait for closed pop-ups would
    // otherwise end before it is there.
    void waitForServer() override {
        step(0.1);
        // Wait until short messages have disappeared. If a pop-up stays open, the test needs it, so the
        // result of the wait doesn't matter.
        std::ignore = waitUntil([] { return kit::PopUps::all().empty(); });
        step(0.4);
    }
    void open() {
        tap("活动");
        ASSERT_TRUE(waitForObject("activityStrip"));
        waitForServer();
    }
    // Needs an open window, because the result of the search is dereferenced without a check.
    kit::List& strip() { return *find<kit::List>("activityStrip"); }
    int selectedId() { return strip().selectedItem()["id"].toInt(); }
    // The id must be in the list. For an unknown one, the index would lie one past the last entry.
    void select(int id) {
        const auto& entries = strip().dataProvider()->items();
        const auto found =
            std::ranges::find(entries, id, [](const Value& entry) { return entry["id"].toInt(); });
        const int index = static_cast<int>(found - entries.begin());
        // The strip is scrolled and gets a frame to update before its cell is looked up and
        // tapped.
        strip().scrollToIndex(index);
        step();
        tap(strip().cellAt(index));
        waitForServer();
    }
};

struct WideActivities : Activities {
    WideActivities() : Activities(1136) {}
};

// A string literal cannot be a template argument, so the names are constant arrays. Each name
// yields a module type of its own, with an empty page.
template <const char* Name>
struct BlankPage : Module {
    static constexpr const char* NAME = Name;
    BlankPage() : Module(NAME) {}
    void initialize() override { build<ActivityPage>(); }
};
constexpr char VIP[] = "VIP", WELL[] = "wishingWell", BUY[] = "buyone", GENERIC[] = "activity";

}  // namespace

TEST(ActivityPages, TheListFollowsThePlayersFlagsAndTheRunningActivities) {
    const LogCapture capturedLog;
    // Starts without any modules, so that the four blank pages are the only ones available.
    ModuleManager::removeAllModules();
    ModuleManager::makeAvailable<BlankPage<VIP>>();
    ModuleManager::makeAvailable<BlankPage<WELL>>();
    ModuleManager::makeAvailable<BlankPage<BUY>>();
    ModuleManager::makeAvailable<BlankPage<GENERIC>>();
    // Returns each entry as its id followed by its module, in the order of the list. The flag
    // switches the player's three privileges together.
    const auto listedPages = [](bool isPrivileged, std::vector<int> types, const char* description = "") {
        PlatformManager::channelData().isVip = DataManager::userData->buy_give_one = isPrivileged;
        DataManager::userData->ext_flag = isPrivileged ? Value::array({0, 1}) : Value::array({1});
        std::vector<Ref<ActivityListData>> runningActivities;
        for (const int type : types) {
            runningActivities.emplace_back(make<ActivityListData>())->type = type;
            runningActivities.back()->active_desc = description;
        }
        std::string pageNames;
        for (const auto& entry : entriesFor(runningActivities))
            pageNames += std::to_string(entry->id) + entry->module + " ";
        return pageNames;
    };
    // The three privileges come first. Then type 8 becomes id 18, its type plus 10, on the general
    // page, while type 26 has its own page with id 32. That page is listed twice, once for the
    // flag and once for the activity.
    EXPECT_EQ(listedPages(true, {47, 8, 26}), "2VIP 28wishingWell 32buyone 18activity 32buyone ");
    // Without the privileges, type 26 alone yields an entry. The other three types are left out.
    EXPECT_EQ(listedPages(false, {47, 9999999, 9999998, 26}), "32buyone ");
    EXPECT_EQ(listedPages(false, {25}), "")
        << "an activity whose page is missing must not get the general page";
    // 17 plus 10 would be 27, so the id is made negative.
    EXPECT_EQ(listedPages(false, {17}), "-27activity ") << "the page must not get the id of the meals";
    // The setting outlives this test, so its former value is put back at the end.
    const std::string formerSetting = BuildSettings::text("allDoors");
    BuildSettings::set("allDoors", "0");
    EXPECT_EQ(listedPages(false, {48, 17}), "-27activity ")
        << "the hidden page of the love letters must not be listed";
    // The same type as above, now with a text, gets 48 plus 10 as its id.
    EXPECT_EQ(listedPages(false, {48}, "女神现身"), "58activity ")
        << "an activity with a text must get the general page if its own page is hidden";
    BuildSettings::set("allDoors", formerSetting);
    ModuleManager::removeAllModules();
}

TEST_F(Activities, TheMealIconOpensThePageWhereEachMealIsEatenOnce) {
    // The time is given in minutes since midnight, here 750. It is set before entering, so lunch
    // is already being served when the city appears.
    server().switches.setTimeOfDay(12 * 60 + 30);
    enter();
    ASSERT_TRUE(waitForObject("hour-活动"));
    tap("hour-活动");
    ASSERT_TRUE(waitForObject("plate"))
        << "the page must open although the list of activities has not arrived yet";
    waitForServer();
    EXPECT_EQ(selectedId(), ActivitiesModule::MEAL);
    strip().scrollToIndex(strip().selectedIndex());
    step();
    const DisplayObject* badge = strip().cellAt(strip().selectedIndex())->find("activating");
    EXPECT_TRUE(badge->isVisible());
    save("activities-meal");

    tap("plate");
    EXPECT_TRUE(waitForText("当前体力已满"));
    // The refusal must come from the client itself, without asking the server.
    EXPECT_EQ(requestCount(MealCareCmd::EAT_FOOD), 0);
    // Changes the player on the server to 50, so a meal worth 30 must lead to 80. The step
    // afterwards gives the client time to learn of it.
    player().set("order", 50);
    step(3);
    tap("plate");
    EXPECT_TRUE(waitForText("恢复了30点体力"));
    EXPECT_TRUE(waitUntil([&] { return !find("plate")->isVisible() && !badge->isVisible(); }));
    EXPECT_EQ(DataManager::userData->order, 80);
    step(12);
    EXPECT_FALSE(badge->isVisible()) << "the badge must not return after the meal was eaten";

    // The open page must show and hide each meal on time: today's dinner, and lunch on the next day.
    const auto isServedAt = [this](int hour, int minute) {
        // Hours from 24 on belong to the next day, so 24 + 12 is the following noon. The times
        // must rise from call to call to play two days in order.
        server().switches.setTimeOfDay(hour * 60 + minute);
        step(12);
        return find("plate")->isVisible();
    };
    EXPECT_FALSE(isServedAt(17, 58));
    EXPECT_TRUE(isServedAt(17, 59)) << "at this minute, the city shows the icon of the meals";
    // Dinner is long over and lunch is one minute away, so the plate must have disappeared by
    // itself.
    EXPECT_FALSE(isServedAt(24 + 11, 59));
    EXPECT_TRUE(isServedAt(24 + 12, 0));
}

// An invitation is either the icon in the city or the model's own flag, so neither may return
// early after the meal.
TEST_F(Activities, WhoHasEatenIsNotInvitedBeforeTheNextMeal) {
    const auto isInvitedAt = [this](int hour, int minute) {
        server().switches.setTimeOfDay(hour * 60 + minute);
        step(12);
        return findShown("hour-活动") || ModuleManager::model<ActivitiesModel>()->isChicken();
    };
    server().switches.setTimeOfDay(12 * 60);
    enter();
    player().set("order", 10);
    open();
    select(ActivitiesModule::MEAL);
    // The icon appears one minute later, as the message below says, so at 12:00 the model has to
    // give the answer.
    EXPECT_TRUE(isInvitedAt(12, 0));
    tap("plate");
    ASSERT_TRUE(waitForText("恢复了30点体力"));
    step(6);
    closeWindow();
    EXPECT_FALSE(isInvitedAt(12, 1)) << "for others, the icon of lunch appears at this minute";
    EXPECT_FALSE(isInvitedAt(14, 0));
    EXPECT_TRUE(isInvitedAt(17, 59));
    // The meal eaten yesterday must not count for today's lunch.
    EXPECT_TRUE(isInvitedAt(24 + 12, 1));
}

TEST_F(Activities, TheWindowOpensWithTheLastPageAndLoadsItOnceEachTime) {
    enter();
    open();
    EXPECT_EQ(strip().selectedIndex(), 0);
    EXPECT_FALSE(ActivitiesModule::getSubModule("mealCare"))
        << "a page must be built only when it is shown for the first time";
    select(ActivitiesModule::MEAL);
    // This test does not set the time, so the page may show either the hours of the meal or the
    // call to eat.
    EXPECT_TRUE(isReadable("12:00–14:00") || isReadable("开饭啦"));
    closeWindow();
    step(2);
    open();
    EXPECT_EQ(selectedId(), ActivitiesModule::MEAL);
    // Two openings make two requests. Selecting a page in between must not load the list again.
    EXPECT_EQ(requestCount(ActivityCmd::OPEN_ACTIVITY), 2);
    EXPECT_EQ(requestCount(MealCareCmd::MEAL_FOOD), 2);

    // No entry has the id 999, and the meal page shown before must give way to the first entry.
    ModuleManager::tell("activities", "showActivity", 999);
    waitForServer();
    EXPECT_EQ(strip().selectedIndex(), 0) << "a page that is not listed must lead to the first entry";
    EXPECT_FALSE(stage().find("plate"));

    const int entryCount = strip().dataProvider()->size();
    closeWindow();
    // Loses the replies to this one command, so that everything else in the window keeps working.
    server().switches.faultOf = [](Command command) {
        return command == ActivityCmd::OPEN_ACTIVITY ? localserver::RequestFault::Lost
                                                     : localserver::RequestFault::None;
    };
    open();
    EXPECT_EQ(strip().dataProvider()->size(), entryCount)
        << "after a lost reply, the list must keep its activities";
    server().switches.faultOf = nullptr;
    step(3);

    closeWindow();
    server().switches.nextRefusal = "不行";
    open();
    EXPECT_FALSE(isReadable("不行"));
    // A refusal differs from a lost reply: the running activities vanish without a message, and
    // the entries that remain carry no activity data.
    for (const Value& entry : strip().dataProvider()->items())
        EXPECT_FALSE(entry.as<ActivityEntry>()->vo);
}

// The selection must follow the activity and not its position. Removing the first activity from
// the reply moves the last entry from index last to last - 1.
TEST_F(Activities, AnActivityStaysSelectedWhenAnotherOneHasEnded) {
    enter();
    open();
    const int last = strip().dataProvider()->size() - 1;
    strip().setSelectedIndex(last);
    waitForServer();
    // Reads the type from the activity's data, so the last entry must be a running activity and
    // not a fixed page.
    const int type = strip().selectedItem()["vo"]["type"].toInt();
    closeWindow();
    changeReplies(ActivityCmd::OPEN_ACTIVITY, [](Value& reply) { reply["listVO"].removeItem(0); });
    open();
    EXPECT_EQ(strip().selectedItem()["vo"]["type"].toInt(), type);
    EXPECT_EQ(strip().selectedIndex(), last - 1);
}

TEST_F(Activities, TheArrowsScrollTheStripOfIcons) {
    enter();
    open();
    const double start = strip().scrollX();
    tap("arrow-right");
    waitForServer();
    EXPECT_GT(strip().scrollX(), start);
    tap("arrow-left");
    waitForServer();
    EXPECT_EQ(strip().scrollX(), start);
}

TEST_F(Activities, TheWindowOpensFromTheVipButtonAndAfterTheNotices) {
    enter();
    EXPECT_GT(DataManager::userData->activity_flag, 0);
    open();
    // Makes the meals the remembered page, so that the VIP button has to override it.
    select(ActivitiesModule::MEAL);
    closeWindow();
    ModuleManager::tell("scene", "TapNavition", "VIP");
    waitForServer();
    EXPECT_EQ(selectedId(), ActivitiesModule::VIP);

    // The activities window opens by itself after the player has signed in, until he has claimed today's
    // rewards of both calendars.
    const auto signInAgain = [this] {
        // Closing the notices is what should bring up the window, so this function does not open
        // it itself.
        restart();
        enterWithNotices();
        ASSERT_TRUE(waitForObject("notices"));
        waitForServer();
        closeWindow();
        waitForServer();
    };
    signInAgain();
    EXPECT_TRUE(findShown("activityStrip"));
    EXPECT_EQ(DataManager::userData->activity_flag, 0) << "the player now sees what is new";
    // Calls the server's handlers directly, so the rewards are claimed without using the window.
    // Both calendars are needed to keep it closed at the next sign-in.
    for (const Command claim : {LoginRawardCmd::LOGIN_AWARD7DAY_GIVE, LoginRawardCmd::LOGIN_AWARD30DAY_GIVE})
        (*server().on.find(claim))(player(), {{"day", 1}});
    signInAgain();
    EXPECT_FALSE(findShown("activityStrip"));
    EXPECT_EQ(DataManager::userData->activity_flag, 0);
    // The flag was 0 just before, so it can rise here only through the start of lunch.
    server().switches.setTimeOfDay(12 * 60 + 5);
    EXPECT_TRUE(waitUntil([] { return DataManager::userData->activity_flag > 0; }))
        << "the city must show that lunch has begun";
}

TEST_F(Activities, AMealIsEatenEvenIfTheConnectionBreaksBeforeTheReply) {
    server().switches.setTimeOfDay(12 * 60 + 30);
    enter();
    player().set("order", 50);
    open();
    select(ActivitiesModule::MEAL);
    // The fault hits the next request, which is the one for the meal. The player has 50 before it,
    // so reaching 80 after the reconnection shows that the server served the meal although its
    // reply was lost.
    server().switches.nextFault = localserver::RequestFault::Cut;
    tap("plate");
    ASSERT_TRUE(waitForText("重连中"));
    tap("重连中");
    ASSERT_TRUE(waitUntil([] { return DataManager::userData->order >= 80; }));
    waitForServer();
    open();
    EXPECT_EQ(selectedId(), ActivitiesModule::MEAL);
    // The plate must stay hidden, or the player could try to eat the same lunch twice.
    EXPECT_FALSE(find("plate")->isVisible());
}

TEST_F(Activities, AGiftCodeBringsItsRewardOnce) {
    enter();
    open();
    select(15);
    EXPECT_TRUE(isReadable("TAOYUAN"));
    save("activities-generic");
    select(18);
    EXPECT_FALSE(isReadable("活动时间"));
    const int gold = DataManager::userData->gold;
    // The second code shows that spaces and lower case are accepted. The third is the same code
    // again and must be recognized as already claimed.
    for (const auto& [code, answer] : {std::pair{"", "兑换码无效"},
                                       {" taoyuan ", "兑换成功"},
                                       {"TAOYUAN", "已经领取过了"},
                                       {"WUHU", "你获得了"}}) {
        // Leaving the page and returning to it gives each code a page that has just been shown.
        select(ActivitiesModule::MEAL);
        select(18);
        tap("giftCode");
        type(code);
        tap("claim");
        EXPECT_TRUE(waitForText(answer)) << code;
        // Lets the answer disappear, so that it cannot be taken for the answer to the next code.
        step(2.5);
    }
    // The sum covers all four attempts, so gold paid twice for one code would break it.
    EXPECT_EQ(DataManager::userData->gold, gold + 100);
    save("activities-codes");
}

TEST_F(WideActivities, LongRewardsTakeTheWholePage) {
    const auto row = [](const char* condition, const char* gold, const char* otherRewards) {
        return Value::object({{"condition", condition}, {"awardG", gold}, {"award_right", otherRewards}});
    };
    // The activities are added before entering, so the first list the client loads contains them.
    // Their ids are the types plus 10: 13 for this one and 87 for the next.
    addActivity(server(),
                {.type = 3,
                 .description = "竞技场每胜一场得一分，周日结算。",
                 .rewards = Value::array(
                     {row("累计消费/red-diamond/500", "50", ""),
                      row("第一名", "1000",
                          "传说武将卡一张，<font "
                          "color='#8aff00'>强化石</font>二十个，翅膀一对，另有称号、坐骑和全服通告"),
                      row("第二名", "", "史诗武将卡一张")})});
    addActivity(server(), {.type = 77, .description = "没有奖励"});
    enter();
    open();
    select(13);
    EXPECT_TRUE(isReadable(":00 ~ "));
    EXPECT_TRUE(isReadable("达成条件"));
    save("activities-wide");
    select(87);
    EXPECT_TRUE(isReadable("没有奖励"));
    // Without rewards, the heading of the table must be missing as well.
    EXPECT_FALSE(isReadable("达成条件"));
}

TEST(ActivityRow, ALongConditionEndsBeforeTheRewards) {
    GameScreen screen;
    constexpr double REWARDS_X = 260;
    const auto award = make<ActivityAwardData>();
    award->condition = "活动期间累计充值达到/red-diamond/10000";
    award->awardG = "50";
    const auto row = screen.stage().add(
        make<activity::ActivityTextItemRenderer>(activity::RowLayout{{700, 40}, REWARDS_X}));
    row->setData(award);
    screen.step();
    // The icon in the middle splits the condition into parts: child 0 is the text before it, child
    // 2 the number after it. Child 3 is the reward.
    const auto* parts = dynamic_cast<Container*>(row->childAt(1));
    const auto *amount = parts->childAt(2), *reward = parts->childAt(3);
    EXPECT_EQ(reward->x(), REWARDS_X);
    // The number has to end left of 260, where the rewards begin, and must not slide over the text
    // before it either.
    EXPECT_LT(amount->bounds().right(), REWARDS_X);
    EXPECT_GT(amount->bounds().x, parts->childAt(0)->bounds().right());
}

TEST(ActivityPeriod, IsWrittenInLocalTimeWithoutLeadingZerosInTheDate) {
    std::tm morning{};
    strptime("2014-05-09 08:05:59", "%F %T", &morning);
    // strptime leaves this field alone. With -1, mktime finds out by itself whether daylight
    // saving time applies.
    morning.tm_isdst = -1;
    const std::time_t start = std::mktime(&morning);
    // The date loses its zeros, so 05 becomes 5, while the time keeps them and drops the 59
    // seconds. Start and expected text are both local time, so the result does not depend on the
    // time zone.
    EXPECT_EQ(activityPeriod(start, start + 3600, '.'), "2014.5.9 08:05 ~ 2014.5.9 09:05");
}
