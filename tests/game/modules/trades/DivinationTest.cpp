/*
 * Tests the divination window, where each draw is one DIVINE_DEAL request and the rewards wait in
 * a list until the player collects them. The server keeps them under "held" in the stored data,
 * and the client shows them in "lstAstrology"; most tests compare the two after a refusal, a lost
 * reply or a new connection. Collected chips are counted in AstrologyModel and can be spent in the
 * shop. Handlers and stored data are usually prepared before the window opens, because the client
 * reads the state at that moment.
 */
#include "game/FeatureGameTest.h"
#include "game/controls/Create.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "kit/Button.h"
#include "kit/List.h"

using namespace game;

namespace {

struct Divination : FeatureGameTest {
    using FeatureGameTest::FeatureGameTest;
    // Counts the entries in the data of the list, including those on pages that are not visible.
    int shownRewardCount() { return find<List>("lstAstrology")->dataProvider()->size(); }
    // Counts requests and not successful draws: a refused draw and one with a lost reply are
    // included.
    int drawCount() { return requestCount(AstrologyCmd::DIVINE_DEAL); }
    // Tests also write through the returned value, so it must stay connected to the stored data of
    // the player.
    Value savedData() { return player().own("divination"); }
};

struct WideDivination : Divination {
    WideDivination() : Divination(1136) {}
};

}  // namespace

TEST_F(WideDivination, TheRewardsOfTenDrawsWaitOvernightAndAreCollectedOnce) {
    openFeature("astrology");
    tapAndWait("btnClean");
    EXPECT_TRUE(isReadable("当前没有任何东西可收取"));
    closeMessages();
    tapAndWait("btnTenDraws");
    step(3);
    save("divination-1136");
    // The draws run one after the other. After three seconds the window must still be blocked, and
    // it becomes free when the last one is done.
    EXPECT_FALSE(isUncovered());
    ASSERT_TRUE(waitUntil([&] { return isUncovered(); }));
    EXPECT_EQ(drawCount(), 10);
    const int rewardCount = static_cast<int>(savedData()["held"].size());
    const auto chips = std::ranges::count_if(
        savedData()["held"], [](const Value& reward) { return reward["type"].text() == "piece1"; });
    // Without at least one chip, the comparison at the end would prove nothing.
    ASSERT_GT(chips, 0);

    returnAfter(12);
    openFeature("astrology");
    EXPECT_EQ(shownRewardCount(), rewardCount);
    // Hits only the next request. The rewards must stay in the list, so that the second attempt
    // can collect them.
    server().switches.nextRefusal = "背包已满";
    tapAndWait("btnClean");
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_FALSE(isReadable("收取成功"));
    EXPECT_EQ(shownRewardCount(), rewardCount);
    closeMessages();
    tapAndWait("btnClean");
    EXPECT_TRUE(isReadable("收取成功"));
    EXPECT_EQ(shownRewardCount(), 0);
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->chipCounts[0], chips);
}

TEST_F(Divination, TenDrawsStopAfterARefusalOrALostReply) {
    openFeature("astrology");
    // The request being answered is already counted. Draws 1 and 3 therefore bring silver, draw 2
    // brings a chip, and draw 4 is refused.
    server().on.replace(AstrologyCmd::DIVINE_DEAL, [this] {
        const Value reward = drawCount() == 2 ? Value::object({{"type", "piece2"}})
                                              : Value::object({{"type", "S"}, {"num", 2200}});
        return drawCount() == 4
                   ? localserver::refusalReply("银币不足")
                   : localserver::successReply({{"cur_star", drawCount() * 3}, {"resultVO", reward}});
    });
    tapAndWait("btnTenDraws");
    save("divination-silver");
    EXPECT_TRUE(waitForText("银币不足"));
    // Silver is paid at once and does not enter the list, so only the chip of draw 2 is shown.
    EXPECT_EQ(shownRewardCount(), 1);
    closeMessages();
    step(1);
    EXPECT_TRUE(isUncovered());
    // The six remaining draws must not be sent after the refusal.
    EXPECT_EQ(drawCount(), 4);

    server().switches.nextFault = localserver::RequestFault::Lost;
    tapAndWait("btnTenDraws");
    EXPECT_TRUE(waitForText("服务器没有回应"));
    closeMessages();
    passLongTime(10);
    EXPECT_TRUE(isUncovered());
    EXPECT_EQ(drawCount(), 5);
}

TEST_F(Divination, ANewStarIsShownEvenIfTheReplyWasLost) {
    setMoney(1000, 0);
    openFeature("astrology");
    // The button is disabled when the highest star is reached, which makes it a sign of what the
    // client knows.
    const auto isAtTheTop = [this] { return !find<kit::Button>("btnTop")->isEnabled(); };
    EXPECT_FALSE(isAtTheTop());
    server().switches.nextFault = localserver::RequestFault::Lost;
    ModuleManager::model<astrology::AstrologyModel>()->request("UP_TOP");
    EXPECT_TRUE(waitUntil([&] { return isAtTheTop(); }))
        << "the highest star must be shown, because it changes the price of the next divination";
}

TEST_F(Divination, SilverDoesNotChangeThePageAndALossIsShownInRed) {
    savedData().set("held", std::vector<Value>(14, {{"type", "piece1"}}));
    // The draw costs 500 silver and returns 300, a loss of 200 that must appear in red.
    server().on.replace(AstrologyCmd::DIVINE_DEAL, [](localserver::Player& drawingPlayer) {
        drawingPlayer.add("silver", -500);
        drawingPlayer.add("silver", 300);
        return localserver::successReply({{"cur_star", 1}, {"resultVO", {{"type", "S"}, {"num", 300}}}});
    });
    openFeature("astrology");
    tap("btnAstrology");
    EXPECT_TRUE(waitUntil(
        [&] { return find<CustomLabel>("divinationSilver")->text().find("#FF0000") != std::string::npos; }));
    ASSERT_TRUE(waitUntil([&] { return isUncovered(); }));
    step(0.5);
    EXPECT_EQ(find<List>("lstAstrology")->pageIndex(), 0);
    EXPECT_TRUE(isReadable("绿魔晶"));
}

TEST_F(Divination, ARefusedDivinationCostsNothingAndALostCollectBringsItsRewardsOnce) {
    // One silver less than the price of a draw.
    setMoney(0, 499);
    savedData().set("held", std::vector<Value>(55, {{"type", "card"}, {"id", Card::WOODEN_OX}}));
    const int cards = player().cardCount(Card::WOODEN_OX);
    openFeature("astrology");
    tapAndWait("btnTenDraws");
    EXPECT_TRUE(isReadable("银币不足"));
    closeMessages();
    // The 56th reward fills the store. The player now has exactly the 500 silver for a draw and
    // must keep them, because there is no room for the result.
    savedData()["held"].append({{"type", "piece3"}});
    setMoney(0, 500);
    tapAndWait("btnAstrology");
    EXPECT_TRUE(isReadable("放不下了"));
    EXPECT_EQ(silver(), 500);
    closeMessages();

    // The server hands out the rewards, but the client does not hear of it. The second tap must
    // find an empty list, and the cards may have grown by 55 only once.
    server().switches.nextFault = localserver::RequestFault::Lost;
    tapAndWait("btnClean");
    passLongTime(20);
    EXPECT_TRUE(isReadable("服务器没有回应"));
    closeMessages();
    tapAndWait("btnClean");
    EXPECT_TRUE(isReadable("当前没有任何东西可收取"));
    EXPECT_EQ(player().cardCount(Card::WOODEN_OX), cards + 55);
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->chipCounts[2], 1);
}

TEST_F(Divination, EveryReplyConfirmsThatTheRewardsWereCollected) {
    openFeature("astrology");
    // Nothing, true, a text and an empty object must all count as success.
    for (const Value& answer : {Value(), Value(true), Value("ok"), Value::object()}) {
        savedData().set("held", std::vector<Value>(1, {{"type", "piece1"}}));
        server().on.replace(AstrologyCmd::GET_DIVINE_AWARD, [answer](localserver::Player& collectingPlayer) {
            collectingPlayer.own("divination").set("held", Value::array());
            return answer;
        });
        // The reward was written directly into the stored data. The client must load the list
        // again, or it would find nothing to collect.
        ModuleManager::model<astrology::AstrologyModel>()->request("OPEN_DIVINE_LIST");
        waitForServer();
        tapAndWait("btnClean");
        EXPECT_TRUE(isReadable("收取成功"));
        closeMessages();
    }
}

TEST_F(Divination, AReplyWithoutTheChipsLeavesTheirNumbersAlone) {
    savedData().set("piece1", 77);
    Value prices;
    // The prices are read by reference: the first draw answers without any, the second with a
    // list. The information about chips stays empty both times, and the 77 must not turn into
    // zero.
    server().on.replace(AstrologyCmd::DIVINE_DEAL, [&] {
        return localserver::successReply({{"cur_star", 3},
                                          {"resultVO", {{"type", "piece2"}}},
                                          {"baseVO", prices},
                                          {"pieceInfoVO", {}},
                                          {"listVO", {}}});
    });
    openFeature("astrology");
    for (int draw = 1; draw <= 2; ++draw) {
        tapAndWait("btnAstrology");
        ASSERT_TRUE(waitUntil([&] { return isUncovered(); }));
        EXPECT_EQ(drawCount(), draw);
        EXPECT_TRUE(isReadable("77"));
        prices = Value::array({{{"need", 300}}});
    }
}

TEST_F(Divination, ALostConnectionStopsTheDrawsAndKeepsThePaidRewards) {
    openFeature("astrology");
    // The counter lives in the lambda and rises only for draws, because the comparison before it
    // ends the condition for other commands. The sixth draw is cut off.
    server().switches.faultOf = [drawRequests = 0](Command command) mutable {
        return command == AstrologyCmd::DIVINE_DEAL && ++drawRequests == 6 ? localserver::RequestFault::Cut
                                                                           : localserver::RequestFault::None;
    };
    tapAndWait("btnTenDraws");
    ASSERT_TRUE(waitForText("连接断开"));
    step(0.5);
    EXPECT_FALSE(isReadable("服务器没有回应"));
    tapAndWait("重连中");
    ASSERT_TRUE(waitUntil([&] { return isUncovered(); }));
    openFeature("astrology");
    step(1);
    // The new connection must not continue the series. The list must match the server, whatever
    // became of the sixth draw.
    EXPECT_EQ(drawCount(), 6);
    EXPECT_GT(shownRewardCount(), 0);
    EXPECT_EQ(shownRewardCount(), static_cast<int>(savedData()["held"].size()));
    EXPECT_EQ(DataManager::userData->silver, silver());
    tapAndWait("btnAstrology");
    EXPECT_EQ(drawCount(), 7);
}

TEST_F(Divination, WrongRepliesDoNotBlockTheWindow) {
    const Value rewards = Value::array({Value(), Value::object({{"type", "what"}, {"num", 25000}})});
    // Each value is put into all five fields of the reply: nothing, a negative number, a text, and
    // a list with an empty and an unknown reward. The window need not show anything sensible, but
    // it must become free again.
    for (const Value& strangeValue : {Value(), Value(-7), Value("?"), rewards}) {
        for (const Command command : {AstrologyCmd::OPEN_DIVINE_LIST, AstrologyCmd::DIVINE_DEAL})
            server().on.replace(command, [strangeValue] {
                return localserver::successReply({{"baseVO", strangeValue},
                                                  {"cur_star", strangeValue},
                                                  {"listVO", strangeValue},
                                                  {"resultVO", strangeValue},
                                                  {"pieceInfoVO", strangeValue}});
            });
        openFeature("astrology");
        tapAndWait("btnAstrology");
        ASSERT_TRUE(waitUntil([&] { return isUncovered(); }));
        closeWindow();
        step(0.3);
    }
}

TEST_F(Divination, GoodsCanOnlyBeBoughtWithEnoughSoulChips) {
    savedData().set("piece1", 5);
    changeReplies(AstrologyCmd::GET_SKILL_STORE, [](Value& shop) {
        shop["listVO"][1].set("need_money", 12.5);
        // Shown in units of ten thousand with one decimal, 24999.5 becomes 2.5万.
        shop["listVO"][2].set("need_money", 24999.5);
    });
    openFeature("astrology");
    tapAndWait("命魂兑换");
    step(1);
    save("divination-shop");
    EXPECT_TRUE(isReadable("2.5万"));
    const int books = player().cardCount(Card::BASIC_WAR_BOOK);
    // One tap on "more" raises the quantity to two. The first purchase takes 4 of the 5 chips, and
    // the second fails with the 1 that is left.
    for (const char* answer : {"兑换成功", "魔晶不足"}) {
        tapAndWait("购买");
        tap("more");
        save("divination-quantity");
        tapAndWait("确定");
        EXPECT_TRUE(isReadable(answer));
        EXPECT_FALSE(isReadable("请选择所要购买数量："));
        closeMessages();
    }
    EXPECT_EQ(player().cardCount(Card::BASIC_WAR_BOOK), books + 2);
    // One request for opening the shop and one after each of the two purchases.
    EXPECT_EQ(requestCount(AstrologyCmd::GET_SKILL_STORE), 3)
        << "the shop must be loaded again after each purchase, accepted or refused";
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->chipCounts[0], 1);
}

TEST_F(Divination, ArticlesShowTheChipsThatTheyCost) {
    savedData().set("piece3", 3);
    openFeature("astrology");
    tapAndWait("命魂兑换");
    step(1);
    auto& shop = *dynamic_cast<List*>(find("shopList"));
    const auto& articles = shop.dataProvider()->items();
    const auto purpleArticle =
        std::ranges::find(articles, "piece3", [](const Value& article) { return article["type"].toText(); });
    // The index below is the distance from the beginning, which is only meaningful if the article
    // was found.
    ASSERT_NE(purpleArticle, articles.end());
    // The article can lie outside the visible part, so the list scrolls to it before the picture
    // is saved and its cell is fetched.
    shop.scrollToIndex(static_cast<int>(purpleArticle - articles.begin()));
    step(0.5);
    save("divination-shop-purple");
    const auto row = shop.cellAt(static_cast<int>(purpleArticle - articles.begin()));
    EXPECT_EQ(row->find<Image>("chip")->texture(), texture("divination/piece3", "divination"));
}
