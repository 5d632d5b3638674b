/*
 * Checks what happens on the screen when a new day or a full hour begins while the player has a
 * window or the city open. The tests set the server's clock to one minute before the hour, open
 * something, let the hour pass and compare texts, flags or the number of requests. The client
 * learns the time from a heartbeat, so each change of the clock is followed by a wait of 12
 * seconds. Open windows must load their data once, and must keep what the player types or reads.
 */
#include "game/FeatureGameTest.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/shop/ShopView.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/FishCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "kit/TextInput.h"
#include "localserver/player/DailyData.h"

using namespace game;

namespace {

struct NewDay : FeatureGameTest {
    // Sets the time of day in minutes, and waits until a heartbeat has told the client.
    void setTimeOfDay(int minutes) {
        server().switches.setTimeOfDay(minutes);
        passLongTime(12);
    }
    // Lets one minute pass, and then some seconds for the heartbeat. Call this one minute before a full hour.
    // If summer time begins, the clock skips the next hour.
    void passFullHour(bool doesSummerTimeBegin = false) {
        // When summer time begins, one minute and the skipped hour pass together: 2:59 plus 61
        // minutes is 4:00.
        server().switches.clockShiftSeconds += doesSummerTimeBegin ? 61 * 60 : 60;
        passLongTime(12);
    }
};

}  // namespace

TEST_F(NewDay, AnOpenWindowShowsTheAttemptsOfTheNewDay) {
    // Four caravans are all that are free in a day, so none is left now and four are back after
    // midnight.
    localserver::ownToday(server(), player(), "caravans").set("sent", 4);
    setTimeOfDay(23 * 60 + 59);
    openFeature("trade");
    EXPECT_TRUE(isReadable("今日剩余委派次数: 0"))
        << "all free caravans of today have left, so the window must show 0";
    // The client now believes that it is in a battle while midnight passes. The window must
    // remember that its data is old and load it once when the battle has ended.
    hooks().isInBattle = [] { return true; };
    const int requestsBefore = requestCount(MotorcadeCmd::OPEN_TRADE);
    passFullHour();
    EXPECT_EQ(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore)
        << "a window must not load its data during a battle";
    hooks().isInBattle = [] { return false; };
    passLongTime(12);
    EXPECT_TRUE(isReadable("今日剩余委派次数: 4"));
    EXPECT_EQ(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore + 1);

    // Both cases arrive at 4:00, either from 3:59 in one minute or from 2:59 over the skipped
    // hour. A client that waited for the hour from 3:00 to 4:00 would miss the second case.
    for (const bool doesSummerTimeBegin : {false, true}) {
        setTimeOfDay((doesSummerTimeBegin ? 2 : 3) * 60 + 59);
        // The throws belong to yesterday, and yet they are not renewed at 3:59. For the dice, the
        // new day begins at 4:00 and not at midnight.
        player().own("dice").set("day", localserver::today(server()) - 1);
        player().own("dice").set("square", 1);
        player().own("dice").set("throws", 1);
        openFeature("passFuns");
        EXPECT_FALSE(isReadable("15"));
        passFullHour(doesSummerTimeBegin);
        EXPECT_TRUE(isReadable("15")) << "the player must have 15 new throws of the dice";
        PopUps::hideAll();
    }
}

TEST_F(NewDay, AnOpenWindowLoadsItsDataAgainWhenTheDeviceHasSlept) {
    setTimeOfDay(22 * 60);
    openFeature("trade");
    const int requestsBefore = requestCount(MotorcadeCmd::OPEN_TRADE);
    // Ten hours pass in a single step, given in milliseconds. Many full hours and midnight lie in
    // between, but the window must load its data once and not once for each hour.
    engine::RealTime::step(10 * 60 * 60 * 1000);
    passLongTime(12);
    EXPECT_EQ(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore + 1);
}

TEST_F(NewDay, EveryOpenWindowLoadsTheDataOfTheNewDay) {
    const auto showTab = [](int tab) { return [tab] { ModuleManager::tell("shop", "showTab", tab); }; };
    // Each entry names a window and the command that it must send again. The shop is listed three
    // times because its pages load their data with different commands. Where the first page does
    // not send the command, openPage goes to the one that does.
    const struct {
        const char* window;
        Command command;
        std::function<void()> openPage = {};
    } WINDOWS[] = {{"activities", ActivityCmd::OPEN_ACTIVITY},
                   {"adventure", AdventureCmd::GET_ADV_TYPE},
                   {"friendShip", FriendShipCmd::GET_INFO},
                   {"mail", FriendShipCmd::GET_ENERGY_INFO},
                   {"corps", CorpsCmd::OPEN_CORPS_RANK},
                   {"shop", CardSetCmd::OPEN_TEAR_PACKAGE},
                   {"shop", SmithyCmd::OPEN_LIMIT_SHOP, showTab(shop::ShopView::SALE)},
                   {"shop", VipCmd::GET_VIP_LIMIT_SHOP, showTab(shop::ShopView::VIP_PACKS)},
                   {"map", MapCmd::PRE_BUY_ORDERS, [] { ModuleManager::tell("map", "BuyStamina", 0); }},
                   {"Fish", FishCmd::CHECK_FISH_OUT, [this] { tap("record"); }}};
    for (const auto& testCase : WINDOWS) {
        SCOPED_TRACE(testCase.window + testCase.command.toString());
        setTimeOfDay(23 * 60 + 59);
        openFeature(testCase.window);
        if (testCase.openPage)
            testCase.openPage();
        step(1);
        const int requestsBefore = requestCount(testCase.command);
        // Without this check, a wrong entry in the table could pass, because the command might be
        // sent for the first time at midnight.
        EXPECT_GT(requestsBefore, 0);
        passFullHour();
        EXPECT_EQ(requestCount(testCase.command), requestsBefore + 1);
        // The next case sets the clock back to 23:59, so no window of this case may stay open and
        // send requests then.
        kit::PopUps::hideAll();
        passLongTime(12);
    }
}

TEST_F(NewDay, ANewDayDoesNotClearTheTextThatThePlayerIsTyping) {
    constexpr int GIFT_CODE_PAGE = 18;
    setTimeOfDay(23 * 60 + 59);
    openActivityPage(GIFT_CODE_PAGE);
    tap("giftCode");
    type("TAOYUAN");
    passFullHour();
    EXPECT_EQ(find<kit::TextInput>("giftCode")->text(), "TAOYUAN");
    // There is no tap before this, so the field must have kept the focus as well as its text.
    type("!");
    EXPECT_EQ(find<kit::TextInput>("giftCode")->text(), "TAOYUAN!");
}

TEST_F(NewDay, ANewDayDoesNotScrollWhatThePlayerIsReading) {
    constexpr double SCROLL_POSITION = 300;
    setTimeOfDay(23 * 60 + 59);
    openActivityPage(activities::ActivitiesModule::VIP);
    tap("right");
    // The reference is used again after midnight, so the strip must still be the same object and
    // not a new one.
    auto& strip = *find<kit::List>("activityStrip");
    strip.scrollTo(SCROLL_POSITION, 0);
    EXPECT_TRUE(isReadable("2 / 10"));
    passFullHour();
    EXPECT_TRUE(isReadable("2 / 10")) << "the page must still show the privileges of the second VIP level";
    EXPECT_EQ(strip.scrollX(), SCROLL_POSITION) << "the strip of icons must not scroll";
}

TEST_F(NewDay, TheOpenLadderShowsTheChallengesOfTheNewDay) {
    setTimeOfDay(23 * 60 + 59);
    localserver::ownToday(server(), player(), "ladder").set("used", 5);
    ModuleManager::tell("rankArena", "Open", 1);
    step(1);
    EXPECT_TRUE(isReadable("0/5"));
    passFullHour();
    EXPECT_TRUE(isReadable("5/5"));
}

TEST_F(NewDay, TheCityShowsAfterMidnightThatThereAreNewGifts) {
    ModuleManager::tell("scene", "TapNavition", "活动");
    step(1);
    closeWindow();
    setTimeOfDay(23 * 60 + 59);
    // The flag must be 0 here, because otherwise the check after midnight would prove nothing.
    EXPECT_EQ(DataManager::userData->activity_flag, 0);
    passFullHour();
    EXPECT_GT(DataManager::userData->activity_flag, 0);
}

TEST_F(NewDay, TheCityForgetsNewGiftsThatThePlayerClaimsInTheOpenWindow) {
    constexpr int WEEK_PAGE = 1;
    setTimeOfDay(23 * 60 + 59);
    openActivityPage(WEEK_PAGE);
    passFullHour();
    EXPECT_GT(DataManager::userData->activity_flag, 0);
    // The window stays open during the claim. The flag must fall back to 0 from the claim itself
    // and not because a window closes.
    tapAndWait(find<List>("lstItem")->cellAt(0)->find<Button>("claim"));
    EXPECT_EQ(DataManager::userData->activity_flag, 0);
}

TEST_F(NewDay, TheCityLearnsAboutNewAdventuresWithoutCoveringTheScreen) {
    setTimeOfDay(9 * 60 + 59);
    bool hasNews = true;
    // The reply reads hasNews through a reference, so the test can change the server's answer
    // later without replacing the reply again.
    changeReplies(AdventureCmd::GET_ADV_TYPE, [&hasNews](Value& reply) {
        reply.set("list", Value::array({hasNews ? 1 : 0, 0, 0, 0, 0, 0, 2, 2, 2}));
    });
    const auto& button = *find<Container>("历练");
    const int before = requestCount(AdventureCmd::GET_ADV_TYPE);
    passFullHour();
    EXPECT_TRUE(hasDot(button)) << "the city must ask at every full hour";
    save("city-new-adventure");
    EXPECT_EQ(requestCount(AdventureCmd::GET_ADV_TYPE), before + 1);

    hasNews = false;
    tapAndWait("人物");
    closeWindow();
    step();
    // The request for the dot is still on its way at this point. It must run in the background and
    // must not block the player.
    EXPECT_FALSE(isBusy());
    step(0.3);
    EXPECT_FALSE(hasDot(button)) << "the city must ask when a window has closed";
    EXPECT_EQ(requestCount(AdventureCmd::GET_ADV_TYPE), before + 2);

    tapAndWait("人物");
    // The second window opens before the first has closed properly. The city is still covered, so
    // it must wait until this window closes too, and then ask once.
    ModuleManager::openByName("shop", false);
    step(0.5);
    EXPECT_EQ(requestCount(AdventureCmd::GET_ADV_TYPE), before + 2);
    closeWindow();
    step(0.5);
    EXPECT_EQ(requestCount(AdventureCmd::GET_ADV_TYPE), before + 3)
        << "the city must also ask if another window has taken the place of the first one";

    server().switches.nextRefusal = "服务器繁忙";
    tapAndWait("人物");
    // The refusal is set again just before the window closes, so that it is there for the request
    // that the city sends afterwards. The player did not ask for this request, so its failure must
    // not show a message.
    server().switches.nextRefusal = "服务器繁忙";
    closeWindow();
    step(0.5);
    EXPECT_FALSE(isReadable("服务器繁忙"));
}
