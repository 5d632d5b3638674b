// The pages of the activities window: opening them, claiming rewards, refusals, and the end of a season.
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/modules/pay/Paying.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/FlipIntegralCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

using namespace game;
using localserver::Mishap;

namespace {

// The ids of the pages.
constexpr int LETTERS = 4, WINE = 7, HEROES = 33, PAID_BACK = 34, FLIPS = 36, GROUPS = 37;

bool holds(const DisplayObject& shown, const Ref<Texture>& picture) {
    const auto* image = dynamic_cast<const Image*>(&shown);
    const auto* group = dynamic_cast<const Container*>(&shown);
    return (image && image->texture() == picture) ||
           (group &&
            std::ranges::any_of(group->children(), [&](const auto& part) { return holds(*part, picture); }));
}

struct FairPages : Paying {
    /// Returns whether the strip with new rewards shows this currency.
    static bool isWon(const char* code) {
        return holds(*PopUps::all().back(), texture(currencyOf(code)->picture, "items"));
    }
    void hasPaid(int gold) { localserver::recordPayment(player(), {gold, localserver::today(server())}); }
    bool isEnabled(const char* button) { return find<Button>(button)->isEnabled(); }
    void pass(double seconds) { step(seconds); }
};

}  // namespace

TEST_F(FairPages, AGroupOfHeroesPaysOnceToWhoOwnsThemInAnyGrade) {
    for (const int card : {318, 330})
        player().addCard(card, 1);
    openPage(GROUPS);
    ASSERT_TRUE(reads("江东双姝"));
    save("page-groups");
    EXPECT_FALSE(buttonOf("groups", 0, "claim")->isEnabled());
    const int gold = user().gold;
    server().switches.refuseNext = "稍后再试";
    tap(buttonOf("groups", 1, "claim"));
    ASSERT_TRUE(reads("稍后再试"));
    readOn();
    EXPECT_TRUE(buttonOf("groups", 1, "claim")->isEnabled()) << "a refusal loses nothing";

    server().switches.next = Mishap::Lost;
    tap(buttonOf("groups", 1, "claim"));
    step(20.5);
    EXPECT_TRUE(reads("服务器没有回应"));
    ASSERT_TRUE(until([&] { return !buttonOf("groups", 1, "claim")->isEnabled(); }))
        << "it was paid all the same";
    EXPECT_EQ(user().gold, gold + 200);
    EXPECT_EQ(buttonOf("groups", 1, "claim")->label(), "已领取");
}

TEST_F(FairPages, TopUpsBringLettersAndLettersBringRewards) {
    openPage(LETTERS);
    ASSERT_TRUE(reads(">0</font>封"));
    EXPECT_FALSE(isEnabled("open1"));
    hasPaid(3100);
    openPage(LETTERS);
    ASSERT_TRUE(reads(">6</font>封"));
    save("page-letters");
    tap("open5");
    ASSERT_TRUE(reads("你获得了"));
    readOn();
    tap({480, 600});
    EXPECT_TRUE(reads(">1</font>封"));
    EXPECT_TRUE(isEnabled("open1"));
    EXPECT_FALSE(isEnabled("open5"));
}

TEST_F(FairPages, TheLargestTopUpIsPaidBackFromThePageOrTheTopUpScreen) {
    openPage(PAID_BACK);
    ASSERT_TRUE(reads("你还没有进行过充值"));
    hasPaid(600);
    hasPaid(1000);
    openPage(PAID_BACK);
    ASSERT_TRUE(reads("3000"));
    save("page-paid-back");
    const int gold = user().gold;
    tap("claimAward");
    ASSERT_TRUE(until([&] { return user().gold == gold + 3000; }));
    EXPECT_TRUE(until([&] { return find<Button>("claimAward")->label() == "已领"; }));
    tap("claimAward");
    settle();
    EXPECT_EQ(requests(AwardCoupleCmd::DEST, AwardCoupleCmd::GET_PAY_AWARD), 1);
    openPage(PAID_BACK);
    EXPECT_TRUE(reads("您已经领取活动奖励"));
    // In the next season, the player can claim the reward again.
    server().switches.clockShift += 7 * DAY;
    hasPaid(100);
    openPage(PAID_BACK);
    EXPECT_TRUE(until([&] { return find("claimAward")->isVisible() && isEnabled("claimAward"); }));
}

TEST_F(FairPages, WineBringsGiftsAtOnceAndGoldOnTheFiveDaysAfter) {
    server().switches.allActivities = false;
    while (localserver::weekdayOf(localserver::today(server())) != 0)
        server().switches.clockShift += DAY;
    hasPaid(13200);
    openPage(WINE);
    ASSERT_TRUE(reads("13200"));
    save("page-wine");
    tap("gift2");
    step(0.5);
    EXPECT_FALSE(isEnabled("claimGift"));
    closeWindow();
    step(0.5);
    tap("gift1");
    step(0.5);
    save("page-wine-gift");
    const int pills = player().items(1111090);
    tap("claimGift");
    ASSERT_TRUE(reads("领取成功"));
    EXPECT_EQ(player().items(1111090), pills + 14);
    readOn();

    int gold = user().gold;
    for (int day = 2; day <= 7; ++day) {
        server().switches.clockShift += DAY;
        openPage(WINE);
        if (day == 2)
            continue;
        ASSERT_TRUE(until([&] { return isEnabled("dailyClaim"); })) << "day " << day;
        if (day == 3)
            save("page-wine-gold");
        tap("dailyClaim");
        ASSERT_TRUE(until([&] { return user().gold == gold + 1250; }));
        gold += 1250;
        EXPECT_TRUE(until([&] { return !isEnabled("dailyClaim"); }));
        readOn();
        tap({480, 600});
        step(0.5);
    }
    server().switches.clockShift += DAY;
    openPage(WINE);
    EXPECT_TRUE(reads(">0</font>")) << "nothing is left of the last season";
}

TEST_F(FairPages, AfterTheLastDayTopUpsEarnNothingMore) {
    const auto isListed = [this](int type) {
        const Value list = (*server().on.find(ActivityCmd::ACTIVITY_DEST, ActivityCmd::OPEN_ACTIVITY))(
            player(), {})["listVO"];
        return std::ranges::any_of(list, [type](const Value& one) { return one["type"].toInt() == type; });
    };
    constexpr int LETTER_EVENT = 48, WINE_EVENT = 23, MONDAY = 0, SATURDAY = 5;
    const auto waitFor = [this](int weekday) {
        while (localserver::weekdayOf(localserver::today(server())) != weekday)
            server().switches.clockShift += DAY;
    };
    server().switches.allActivities = false;
    waitFor(SATURDAY);
    hasPaid(1000);
    server().switches.clockShift += DAY;
    hasPaid(5000);
    ASSERT_TRUE(isListed(LETTER_EVENT));
    openPage(LETTERS);
    EXPECT_TRUE(reads(">2</font>封"));

    waitFor(MONDAY);
    EXPECT_TRUE(isListed(WINE_EVENT));
    server().switches.clockShift += 2 * DAY;
    EXPECT_FALSE(isListed(WINE_EVENT)) << "nothing was brewed";
}

TEST_F(FairPages, WhatWasPaidForAndNotClaimedIsHisAllTheSame) {
    hasPaid(12000);
    player().own("flipPoints")["season"].set("points", 45);
    const int gold = this->gold(), pills = player().items(1111090), keys = player().items(1111110);
    beAway(7 * 24);
    std::map<std::string, int> letters;
    const auto read = [&] {
        letters.clear();
        const localserver::Mailbox mailbox(player());
        for (const Value& letter : mailbox.letters())
            ++letters[letter["mtitle"].toText()];
    };
    read();
    for (const char* title : {"充值返利", "女神情书", "酿酒大师", "翻牌积分"})
        EXPECT_EQ(letters[title], 1) << title;
    EXPECT_GE(this->gold(), gold + 4 * 12000 + 5 * 1250);
    EXPECT_EQ(player().items(1111090), pills + 8 + 14);
    EXPECT_GT(player().items(1111110), keys);
    const int paid = this->gold();
    beAway(7 * 24);
    read();
    EXPECT_EQ(letters["充值返利"], 1);
    EXPECT_EQ(this->gold(), paid) << "once";
}

TEST_F(FairPages, HeroesForATenthOnceADayAreRevealedInTheShop) {
    server().switches.setTimeOfDay(11 * 60);
    // Wait until the client knows the new time.
    step(12);
    openPage(HEROES);
    ASSERT_TRUE(reads("本日未充值"));
    EXPECT_FALSE(isEnabled("buyHeroes"));
    hasPaid(60);
    openPage(HEROES);
    ASSERT_TRUE(reads("本日已充值"));
    EXPECT_FALSE(isEnabled("buyHeroes")) << "the shop opens at noon";
    server().switches.setTimeOfDay(12 * 60);
    step(12);
    ASSERT_TRUE(isEnabled("buyHeroes")) << "he has waited for it";
    save("page-heroes");
    const int gold = user().gold;
    tap("buyHeroes");
    ASSERT_TRUE(until([&] { return shown() == "shop"; }));
    step(2);
    save("page-heroes-revealed");
    EXPECT_EQ(user().gold, gold - 252) << "a tenth of what ten packs cost in the shop";
    EXPECT_TRUE(find("face0")->isVisible());
    EXPECT_EQ(player().own("packs")["points"].toInt(), 1);
    openPage(HEROES);
    EXPECT_TRUE(reads("本日已购买"));
    server().switches.clockShift += DAY;
    openPage(HEROES);
    EXPECT_TRUE(reads("本日未购买"));
}

TEST_F(FairPages, PointsOfTurnedCardsBuyWhatTheyCanPay) {
    openPage(FLIPS);
    ASSERT_TRUE(reads(">0</font>"));
    tap(buttonOf("articles", 4, "exchange"));
    EXPECT_TRUE(reads("积分不足"));
    readOn();
    player().own("flipPoints")["season"].set("points", 45);
    openPage(FLIPS);
    ASSERT_TRUE(reads(">45</font>"));
    save("page-flips");
    const int keys = player().items(1111110);
    tap(buttonOf("articles", 2, "exchange"));
    ASSERT_TRUE(reads("你获得了"));
    EXPECT_EQ(player().items(1111110), keys + 1);
    EXPECT_TRUE(reads(">5</font>"));
}

// All currencies have the id 0. So the client must not show the first article with this id, which is another
// currency.
TEST_F(FairPages, PointsForACurrencyShowThatCurrency) {
    server().on.instead(FlipIntegralCmd::DEST, FlipIntegralCmd::OPEN_FLIPINTEGRAL, [] {
        Value articles = Value::array();
        for (const char* type : {"S", "item", "item", "item", "item", "G"})
            articles.append(Value::object({{"need_point", 1}, {"item_id", 0}, {"type", type}}));
        for (int place = 1; place < 5; ++place)
            articles[place].set("item_id", 1111110);
        return localserver::done({{"turnCardExchangeVO", articles}, {"user_point", 9}});
    });
    server().on.instead(FlipIntegralCmd::DEST, FlipIntegralCmd::GET_FLIPINTEGRAL,
                        [] { return localserver::done(); });
    openPage(FLIPS);
    ASSERT_TRUE(reads(">9</font>"));
    drag({800, 480}, {300, 480});
    step(1);
    save("page-flips-end");
    tap(find<List>("articles")->cellAt(5)->find("exchange"));
    ASSERT_TRUE(reads("你获得了"));
    EXPECT_TRUE(isWon("G"));
    EXPECT_FALSE(isWon("S"));
    save("page-flips-gold");
}

TEST_F(FairPages, ARefusedSeasonShowsNothingOfTheLast) {
    hasPaid(13200);
    openPage(WINE);
    ASSERT_TRUE(reads("13200"));
    server().switches.clockShift += 7 * DAY;
    server().switches.mishapOf = [](int dest, int cmd) {
        return dest == 24 && cmd == 13 ? Mishap::Refused : Mishap::None;
    };
    openPage(WINE);
    step(1);
    EXPECT_FALSE(isReadable("13200"));
}

TEST_F(FairPages, EventsComeAndGoByTheCalendarEachOnceAWeek) {
    server().switches.allActivities = false;
    std::set<int> seen;
    std::size_t most = 0;
    for (int day = 0; day < 7; ++day) {
        openPage(WINE);
        const auto& entries = find<List>("activityStrip")->dataProvider()->items();
        for (const Value& entry : entries)
            seen.insert(entry["id"].toInt());
        most = std::max(most, entries.size());
        server().switches.clockShift += DAY;
    }
    for (const int id : {LETTERS, WINE, HEROES, PAID_BACK, FLIPS, GROUPS, 20, 22, 24, 27, 32, 35, 38})
        EXPECT_TRUE(seen.contains(id)) << id;
    EXPECT_LT(most, seen.size()) << "not all at once";
}
