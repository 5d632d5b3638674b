// The pages of the activities window: opening them, claiming rewards, refusals, and the end of a season.
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/FlipIntegralCmd.h"
#include "game/net/cmd/MidasTouchCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"
#include "support/ContainsPicture.h"

using namespace game;
using localserver::RequestFault;

namespace {

// The ids of the pages.
constexpr int LOVE_LETTERS = 4, WINE = 7, HEROES = 33, PAID_BACK = 34, FLIPS = 36, GROUPS = 37;

// Most tests change the player's data on the server and then open the page again, because the page
// takes its numbers from the reply to its opening. A season lasts a week, so moving the clock by
// seven days leads to the next one.
struct SeasonPages : PaymentTest {
    /// Returns whether the strip with new rewards shows this currency.
    static bool isRewardShown(const char* code) {
        // Looks only at the last pop-up, so that an icon on the page below it does not count as a
        // reward.
        return containsPicture(*PopUps::all().back(), texture(currencyPicture(code), "items"));
    }
    // Records the payment directly on the server, with the day of its shifted clock. No payment
    // window takes part.
    void topUp(int gold) { localserver::recordPayment(player(), {gold, localserver::today(server())}); }
    bool isEnabled(const char* button) { return find<Button>(button)->isEnabled(); }
};

}  // namespace

TEST_F(SeasonPages, AGroupOfHeroesBringsItsRewardOnceWhateverTheirGrade) {
    // One hero has the grade of her plain card and the other has grade 3. The pair must still
    // count as complete, which makes the group at index 1 claimable while the one at index 0 is
    // not.
    for (const int card : {Card::XIAO_QIAO, atGrade(Card::DA_QIAO, 3)})
        player().addCard(card, 1);
    openPage(GROUPS);
    ASSERT_TRUE(waitForText("江东双姝"));
    save("page-groups");
    EXPECT_FALSE(buttonOf("groups", 0, "claim")->isEnabled());
    const int gold = user().gold;
    server().switches.nextRefusal = "稍后再试";
    tap(buttonOf("groups", 1, "claim"));
    ASSERT_TRUE(waitForText("稍后再试"));
    waitForMessageToClose();
    EXPECT_TRUE(buttonOf("groups", 1, "claim")->isEnabled())
        << "after a refusal, the player must be able to claim the reward again";

    // The server gives the reward, but the client gets no reply and waits about 20 seconds. The
    // page must then ask for the true state instead of offering the reward again.
    server().switches.nextFault = RequestFault::Lost;
    tap(buttonOf("groups", 1, "claim"));
    step(20.5);
    EXPECT_TRUE(waitForText("服务器没有回应"));
    ASSERT_TRUE(waitUntil([&] { return !buttonOf("groups", 1, "claim")->isEnabled(); }))
        << "the reward was given although the reply was lost, so the page must show this";
    EXPECT_EQ(user().gold, gold + 200);
    EXPECT_EQ(buttonOf("groups", 1, "claim")->label(), "已领取");
}

TEST_F(SeasonPages, TopUpsBringLettersAndLettersBringRewards) {
    openPage(LOVE_LETTERS);
    ASSERT_TRUE(waitForText(">0</font>封"));
    EXPECT_FALSE(isEnabled("open1"));
    // This fits one letter for every 500 gold: 3100 / 500 gives 6 whole letters. Opening five
    // leaves one, which is enough for "open1" but not for "open5".
    topUp(3100);
    openPage(LOVE_LETTERS);
    ASSERT_TRUE(waitForText(">6</font>封"));
    save("page-letters");
    tap("open5");
    ASSERT_TRUE(waitForText("你获得了"));
    waitForMessageToClose();
    tap({480, 600});
    EXPECT_TRUE(waitForText(">1</font>封"));
    EXPECT_TRUE(isEnabled("open1"));
    EXPECT_FALSE(isEnabled("open5"));
}

TEST_F(SeasonPages, TheLargestTopUpBringsGoldBackOncePerSeason) {
    openPage(PAID_BACK);
    ASSERT_TRUE(waitForText("你还没有进行过充值"));
    // The largest payment counts and not the sum: 3 * 1000 = 3000, while both together would give
    // 4800.
    topUp(600);
    topUp(1000);
    openPage(PAID_BACK);
    ASSERT_TRUE(waitForText("3000"));
    save("page-paid-back");
    const int gold = user().gold;
    tap("claimAward");
    ASSERT_TRUE(waitUntil([&] { return user().gold == gold + 3000; }));
    EXPECT_TRUE(waitUntil([&] { return find<Button>("claimAward")->label() == "已领"; }));
    // The button must ignore this tap, so the number of requests stays 1.
    tap("claimAward");
    waitForServer();
    EXPECT_EQ(requestCount(AwardCoupleCmd::GET_PAY_AWARD), 1);
    openPage(PAID_BACK);
    EXPECT_TRUE(waitForText("您已经领取活动奖励"));
    // In the next season, the player can claim the reward again.
    server().switches.clockShiftSeconds += 7 * SECONDS_PER_DAY;
    topUp(60);
    openPage(PAID_BACK);
    EXPECT_TRUE(waitUntil([&] { return find("claimAward")->isVisible() && isEnabled("claimAward"); }));
}

TEST_F(SeasonPages, WineBringsAGiftAtOnceAndGoldOnFiveLaterDays) {
    // With this switch off, the activities follow their weekly calendar. The loop goes to weekday
    // 0, a Monday, on which the wine season begins.
    server().switches.areAllActivitiesRunning = false;
    while (localserver::weekdayOf(localserver::today(server())) != 0)
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    topUp(13200);
    // Only the text of the period is replaced. The season on the server keeps its own days, so the
    // rest of the test is not affected.
    changeReplies(ActivityCmd::OPEN_ACTIVITY, [](Value& reply) {
        for (Value activity : reply["listVO"])
            activity.set("time_str", "2026-12-25 00:00:00 - 2027-01-05 23:59:59");
    });
    openPage(WINE);
    ASSERT_TRUE(waitForText("13200"));
    EXPECT_LT(find("period")->bounds().height, 30) << "a long period must not cover the rules below it";
    save("page-wine");
    // The payment of 13200 is enough for the first gift but not for the second, so the test looks
    // at the locked gift before it claims the other.
    tap("gift2");
    step(0.5);
    EXPECT_FALSE(isEnabled("claimGift"));
    closeWindow();
    step(0.5);
    tap("gift1");
    step(0.5);
    save("page-wine-gift");
    const int pills = player().itemCount(Item::VINTAGE_WINE);
    tap("claimGift");
    ASSERT_TRUE(waitForText("领取成功"));
    EXPECT_EQ(player().itemCount(Item::VINTAGE_WINE), pills + 14);
    waitForMessageToClose();

    int gold = user().gold;
    // Day 1 is the Monday of the payment. Nothing is claimed on day 2, and days 3 to 7 bring 1250
    // each, so five claims give 6250.
    for (int day = 2; day <= 7; ++day) {
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
        openPage(WINE);
        if (day == 2)
            continue;
        ASSERT_TRUE(waitUntil([&] { return isEnabled("dailyClaim"); })) << "day " << day;
        if (day == 3)
            save("page-wine-gold");
        tap("dailyClaim");
        ASSERT_TRUE(waitUntil([&] { return user().gold == gold + 1250; }));
        gold += 1250;
        EXPECT_TRUE(waitUntil([&] { return !isEnabled("dailyClaim"); }));
        // The text about further free claims must be there on days 3 to 6 and must be gone after
        // the last claim on day 7.
        EXPECT_EQ(isReadable("还可以免费领"), day < 7) << "day " << day;
        waitForMessageToClose();
        tap({480, 600});
        step(0.5);
    }
    // This is day 8, the next Monday, so the wine of the old season must not count any more.
    server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    openPage(WINE);
    EXPECT_TRUE(waitForText(">0</font>")) << "a new season must begin without wine";
}

TEST_F(SeasonPages, TopUpsAfterTheLastDayBringNoMoreLetters) {
    // Asks the server's handler directly, so the answer does not depend on what the client has
    // loaded. It compares the type of an activity, which is not the id of its page: the letters
    // have type 48 but page 4.
    const auto isListed = [this](int type) {
        const Value list = (*server().on.find(ActivityCmd::OPEN_ACTIVITY))(player(), {})["listVO"];
        return std::ranges::any_of(
            list, [type](const Value& activity) { return activity["type"].toInt() == type; });
    };
    constexpr int LETTER_ACTIVITY = 48, WINE_ACTIVITY = 23, MONDAY = 0, SATURDAY = 5;
    // Does not move the clock if it is already the right weekday, and otherwise goes forward by at
    // most six days.
    const auto skipToWeekday = [this](int weekday) {
        while (localserver::weekdayOf(localserver::today(server())) != weekday)
            server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    };
    server().switches.areAllActivitiesRunning = false;
    skipToWeekday(SATURDAY);
    topUp(1000);
    server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    // Sunday comes after the last day for payments. Saturday's 1000 gold gives 2 letters, and if
    // these 5000 counted too, there would be 12. The page is still listed, so that the player can
    // open his letters.
    topUp(5000);
    ASSERT_TRUE(isListed(LETTER_ACTIVITY));
    openPage(LOVE_LETTERS);
    EXPECT_TRUE(waitForText(">2</font>封"));

    skipToWeekday(MONDAY);
    EXPECT_TRUE(isListed(WINE_ACTIVITY));
    // Wednesday comes after the last day for wine payments. A player who has wine would still need
    // the page for his daily gold, but this player has none.
    server().switches.clockShiftSeconds += 2 * SECONDS_PER_DAY;
    EXPECT_FALSE(isListed(WINE_ACTIVITY))
        << "after the last day, the page must not be listed for a player without wine";
}

TEST_F(SeasonPages, UnclaimedRewardsForTopUpsArriveByMail) {
    topUp(12000);
    // The points are set directly, because turning enough cards over would take many steps.
    player().own("flipPoints")["season"].set("points", 45);
    const int gold = this->gold(), pills = player().itemCount(Item::VINTAGE_WINE),
              keys = player().itemCount(Item::MEDIUM_KEY);
    returnAfter(7 * 24);
    std::map<std::string, int> letterCounts;
    const auto countLetters = [&] {
        // The map is emptied first, so a second call counts the mailbox as it is then and does not
        // add to the first result.
        letterCounts.clear();
        const localserver::Mailbox mailbox(player());
        for (const Value& letter : mailbox.letters())
            ++letterCounts[letter["mtitle"].toText()];
    };
    countLetters();
    for (const char* title : {"充值返利", "女神情书", "酿酒大师", "翻牌积分"})
        EXPECT_EQ(letterCounts[title], 1) << title;
    // Four times the payment and five daily claims are 48000 + 6250 = 54250. The check allows
    // more, because the other rewards may contain gold too.
    EXPECT_GE(this->gold(), gold + 4 * 12000 + 5 * 1250);
    EXPECT_EQ(player().itemCount(Item::VINTAGE_WINE), pills + 8 + 14);
    EXPECT_GT(player().itemCount(Item::MEDIUM_KEY), keys);
    const int goldAfterRewards = this->gold();
    // A second week without payments must add no letter and no gold.
    returnAfter(7 * 24);
    countLetters();
    EXPECT_EQ(letterCounts["充值返利"], 1);
    EXPECT_EQ(this->gold(), goldAfterRewards) << "the rewards must arrive only once";
}

TEST_F(SeasonPages, HeroesCanBeBoughtForATenthOfTheirPriceOnceADay) {
    server().switches.setTimeOfDay(11 * 60);
    // Wait until the client knows the new time.
    step(12);
    openPage(HEROES);
    ASSERT_TRUE(waitForText("本日未充值"));
    EXPECT_FALSE(isEnabled("buyHeroes"));
    // Even a small payment opens the sale for the day. But the sale needs two conditions, a
    // payment today and a time from noon on, so the button stays disabled at 11:00.
    topUp(60);
    openPage(HEROES);
    ASSERT_TRUE(waitForText("本日已充值"));
    EXPECT_FALSE(isEnabled("buyHeroes")) << "the sale must not begin before noon";
    // The page is not opened again after this. It must enable the button by itself when a
    // heartbeat brings the new time.
    server().switches.setTimeOfDay(12 * 60);
    step(12);
    ASSERT_TRUE(isEnabled("buyHeroes")) << "at noon, the button must work on the page that is already open";
    save("page-heroes");
    const int gold = user().gold;
    tap("buyHeroes");
    ASSERT_TRUE(waitUntil([&] { return openFeatureName() == "shop"; }));
    step(2);
    save("page-heroes-revealed");
    // The shop's price for ten packs is therefore 2520, of which the player pays 252.
    EXPECT_EQ(user().gold, gold - 252) << "the price must be a tenth of the shop's price for ten packs";
    EXPECT_TRUE(find("face0")->isVisible());
    EXPECT_EQ(player().own("packs")["points"].toInt(), 1);
    openPage(HEROES);
    EXPECT_TRUE(waitForText("本日已购买"));
    server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    openPage(HEROES);
    EXPECT_TRUE(waitForText("本日未购买"));
}

TEST_F(SeasonPages, PointsFromTurnedCardsBuyArticles) {
    openPage(FLIPS);
    ASSERT_TRUE(waitForText(">0</font>"));
    tap(buttonOf("articles", 4, "exchange"));
    EXPECT_TRUE(waitForText("积分不足"));
    waitForMessageToClose();
    player().own("flipPoints")["season"].set("points", 45);
    openPage(FLIPS);
    ASSERT_TRUE(waitForText(">45</font>"));
    save("page-flips");
    const int keys = player().itemCount(Item::MEDIUM_KEY);
    // The article costs 40 points, so 45 - 40 = 5 are left.
    tap(buttonOf("articles", 2, "exchange"));
    ASSERT_TRUE(waitForText("你获得了"));
    EXPECT_EQ(player().itemCount(Item::MEDIUM_KEY), keys + 1);
    EXPECT_TRUE(waitForText(">5</font>"));
}

// All currencies have the id 0. So the client must not show the first article with this id, which is another
// currency.
TEST_F(SeasonPages, AnExchangeForACurrencyShowsThisCurrency) {
    // The first article is "S" and the last is "G", and both have the id 0. The four between them
    // get the id of a real item. A search by id alone would stop at index 0 and show "S" for a
    // purchase at index 5.
    server().on.replace(FlipIntegralCmd::OPEN_FLIPINTEGRAL, [] {
        Value articles = Value::array();
        for (const char* type : {"S", "item", "item", "item", "item", "G"})
            articles.append({{"need_point", 1}, {"item_id", 0}, {"type", type}});
        for (int index = 1; index < 5; ++index)
            articles[index].set("item_id", Item::MEDIUM_KEY);
        return localserver::successReply({{"turnCardExchangeVO", articles}, {"user_point", 9}});
    });
    server().on.replace(FlipIntegralCmd::GET_FLIPINTEGRAL, [] { return localserver::successReply(); });
    openPage(FLIPS);
    ASSERT_TRUE(waitForText(">9</font>"));
    // The list is wider than the window. It must be dragged to the left before the last article
    // can be tapped.
    drag({800, 480}, {300, 480});
    step(1);
    save("page-flips-end");
    tap(find<List>("articles")->cellAt(5)->find("exchange"));
    ASSERT_TRUE(waitForText("你获得了"));
    EXPECT_TRUE(isRewardShown("G"));
    EXPECT_FALSE(isRewardShown("S"));
    save("page-flips-gold");
}

TEST_F(SeasonPages, AfterARefusalThePageShowsNothingOfTheLastSeason) {
    topUp(13200);
    openPage(WINE);
    ASSERT_TRUE(waitForText("13200"));
    server().switches.clockShiftSeconds += 7 * SECONDS_PER_DAY;
    // The fault applies to each request with this command, however often the page asks. The page
    // thus cannot get the numbers of the new season, and it must not show the 13200 that it loaded
    // before.
    server().switches.faultOf = [](Command command) {
        return command == MidasTouchCmd::OPEN_MIDAS_TOUCH ? RequestFault::Refused : RequestFault::None;
    };
    openPage(WINE);
    step(1);
    EXPECT_FALSE(isReadable("13200"));
}

TEST_F(SeasonPages, EachActivityRunsOnceAWeek) {
    server().switches.areAllActivitiesRunning = false;
    // The ids of seven days are collected in one set, so an activity that runs on several days
    // counts once. Each expected page must turn up on at least one day.
    std::set<int> listedIds;
    std::size_t maxEntries = 0;
    for (int day = 0; day < 7; ++day) {
        openPage(WINE);
        const auto& entries = find<List>("activityStrip")->dataProvider()->items();
        for (const Value& entry : entries)
            listedIds.insert(entry["id"].toInt());
        maxEntries = std::max(maxEntries, entries.size());
        server().switches.clockShiftSeconds += SECONDS_PER_DAY;
    }
    for (const int id : {LOVE_LETTERS, WINE, HEROES, PAID_BACK, FLIPS, GROUPS, 20, 22, 24, 27, 32, 35, 38})
        EXPECT_TRUE(listedIds.contains(id)) << id;
    // If the fullest day had as many entries as the whole week has ids, everything would be
    // running at once and the calendar would have no effect.
    EXPECT_LT(maxEntries, listedIds.size()) << "the activities must not all run on the same day";
}
