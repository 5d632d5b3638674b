/*
 * Plays the caravan trade from sending to reward and checks that each caravan pays exactly once. A
 * test sets the grade in the stored data of the player, sends the caravan through the window and
 * moves the clock past its arrival; the client then asks for the reward with GET_AWARD and reads
 * the new state with OPEN_TRADE. Many tests replace these handlers, change their replies or inject
 * faults, and then count requests to prove that the client neither loses a reward nor floods the
 * server. Packs are counted in the data of the server, whereas messages and buttons are read from
 * the window.
 */
#include "engine/display/FindShown.h"
#include "game/FeatureGameTest.h"
#include "game/modules/trade/TradeView.h"
#include "game/modules/trade/patrs/GradeStrip.h"
#include "game/modules/trade/patrs/TradeWin.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/records/common/CardEvoGropressData.h"
#include "game/records/common/ItemData.h"
#include "game/records/trade/TradeExpData.h"
#include "game/records/trade/TradeStateData.h"
#include "kit/List.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/ItemUses.h"

using namespace game;
using namespace game::trade;

namespace {

struct Caravan : FeatureGameTest {
    using FeatureGameTest::FeatureGameTest;
    // Writes the grade straight into the stored data, so that a test needs no paid refresh to get
    // it. The grade shown in the window is not updated by this. The second tap answers the
    // question that the start button raises.
    void sendCaravan(int quality) {
        player().own("caravans").set("quality", quality);
        tapAndWait("btnStart");
        tapAndWait("确定");
    }
    // Searches the direct children of the trade window, so the window must be open. The strip
    // belongs to the window, and the reference must not be kept after closing it. The exception
    // makes a missing strip fail the test with a clear reason.
    GradeStrip& gradeStrip() {
        for (const auto& part : ModuleManager::view<TradeView>()->tradeWin()->children())
            if (auto* strip = dynamic_cast<GradeStrip*>(part.get()))
                return *strip;
        throw std::logic_error("no grades");
    }
};

struct WideCaravan : Caravan {
    WideCaravan() : Caravan(1136) {}
};

}  // namespace

TEST_F(WideCaravan, EachArrivalIsCollectedOnceEvenIfTheWindowIsClosed) {
    openFeature("trade");
    sendCaravan(2);
    passLongTime(240);
    sendCaravan(6);
    passLongTime(200);
    sendCaravan(4);
    EXPECT_TRUE(isReadable("已出发车队数: 3"));
    save("caravan-1136");
    closeWindow();
    // 240 + 200 + 463 = 903 seconds have passed since the first caravan left. That is enough for
    // quality 2, while the two later ones are still on the road.
    passLongTime(463);
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    save("caravan-award");
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1);
    closeMessages();
    // The number is kept to prove that the client stays quiet for the next 30 seconds instead of
    // asking again for a reward that it already has.
    const int collectRequests = requestCount(MotorcadeCmd::GET_AWARD);
    passLongTime(30);
    EXPECT_EQ(requestCount(MotorcadeCmd::GET_AWARD), collectRequests);
    EXPECT_TRUE(isUncovered());

    openFeature("trade");
    const int goldBefore = gold();
    tapAndWait("speedUp");
    save("caravan-question");
    tapAndWait("确定");
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    // One payment of 20 gold brings home both remaining caravans.
    EXPECT_EQ(gold(), goldBefore - 20);
    // One pack from quality 2, six from quality 6 and three from quality 4.
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1 + 6 + 3);
    closeMessages();
    tapAndWait("?");
    save("caravan-help");
}

TEST_F(Caravan, AnArrivalClosesTheQuestionWhetherToPayForIt) {
    openFeature("trade");
    sendCaravan(2);
    const int goldBefore = gold();
    tapAndWait("speedUp");
    // Without this check the test would also pass if the question had never opened.
    ASSERT_TRUE(findShown("tradePopup"));
    passLongTime(903);
    EXPECT_FALSE(findShown("tradePopup"));
    EXPECT_EQ(gold(), goldBefore);
}

TEST_F(Caravan, EveryGradeBringsTheExperienceThatItPromises) {
    openFeature("trade");
    for (int quality = 1; quality <= 3; ++quality) {
        // Quality 1 pays with another item than the higher grades, so the right pack must be
        // counted.
        const int pack = quality == 1 ? Item::SMALL_EXPERIENCE_PACK : Item::EXPERIENCE_PACK,
                  packCount = player().itemCount(pack);
        sendCaravan(quality);
        passLongTime(1803);
        EXPECT_GT(player().itemCount(pack), packCount) << quality;
        closeMessages();
    }

    // The reward is an item. When the player uses it, he gets books, and each book is worth some experience.
    // Together they must bring the experience that the window promises.
    localserver::Bag bag(player());
    for (int quality = 1; quality <= TradeStateData::MAX_QUALITY; ++quality) {
        player().own("caravans").set("quality", quality);
        // Calls the handler of the server directly, without the client, to get the state for the
        // quality that was just set.
        const Value state = (*server().on.find(MotorcadeCmd::OPEN_TRADE))(player(), Value::object());
        const Value award = state["award_list"][1];
        int experience = 0;
        for (const Value& stack : bag.add(award["award_id"].toInt(), award["num"].toInt()))
            for (const Value& book :
                 localserver::useItem(player(), stack, award["num"].toInt())["returnItemVO"])
                experience +=
                    book["num"].toInt() * DataManager::getCardEvoGropressByID(book["id"].toInt())->add_exp;
        // Three sources must agree: the books that the player really gets, the table of the
        // client, and the number that the server sends to the window.
        EXPECT_EQ(experience, DataManager::getTradeExpByID(quality)->exp) << quality;
        EXPECT_EQ(experience, state["cur_exp"].toInt());
    }
}

TEST_F(Caravan, AnArrivalDuringABattleIsCollectedAfterTheBattle) {
    openFeature("trade");
    sendCaravan(2);
    closeWindow();
    // From here on the client believes that a battle is running, so the arrival must cause neither
    // a request nor a pop-up.
    hooks().isInBattle = [] { return true; };
    passLongTime(903);
    EXPECT_EQ(requestCount(MotorcadeCmd::GET_AWARD), 0);
    EXPECT_TRUE(isUncovered()) << "no pop-up may cover the board during a battle";
    // The hook changes before the event is raised, so that a listener that asks it already hears
    // that the battle is over.
    hooks().isInBattle = [] { return false; };
    gameEvents().dispatch("BackFromBattle");
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1);
}

TEST_F(Caravan, CaravansPerDayAreLimitedAndTheirRewardsWaitOvernight) {
    openFeature("trade");
    const Colour skyColour = colourAt(340, 60);
    tapAndWait({340, 60});
    EXPECT_EQ(colourAt(340, 60), skyColour) << "the frame of the chosen grade must not cover the sky";
    save("caravan-960");
    tapAndWait("addTrade");
    runningProgram().dispatch("escape");
    EXPECT_TRUE(isUncovered());
    // Four caravans a day are allowed, so the fifth attempt in this loop is refused.
    for (int sent = 0; sent < 5; ++sent)
        sendCaravan(4);
    EXPECT_TRUE(isReadable("今日委派次数已用完"));
    closeMessages();
    // Five gold are too few for another caravan, and there is no silver for a refresh. After each
    // refusal the button must be usable again.
    setMoney(5, 0);
    tapAndWait("yinbi");
    EXPECT_TRUE(isReadable("银币不足"));
    EXPECT_TRUE(isEnabled("yinbi"));
    closeMessages();
    tapAndWait("addTrade");
    tapAndWait("购买");
    EXPECT_TRUE(isReadable("前往充值"));
    EXPECT_TRUE(isEnabled("addTrade"));
    tapAndWait("取消");
    // With 20 gold the same purchase succeeds and allows one more caravan, the fifth of the day.
    setMoney(20, 0);
    tapAndWait("addTrade");
    tapAndWait("购买");
    sendCaravan(4);
    EXPECT_TRUE(isReadable("2000")) << "the fifth caravan must find silver on its way";

    returnAfter(24);
    // The return alone brings no packs. They come when the window opens.
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 0);
    openFeature("trade");
    // Five caravans of quality 4 bring three packs each.
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 15);
    // Each caravan pays 1800 silver, and the last one also found 2000 on its way.
    EXPECT_EQ(silver(), 2000 + 5 * 1800);
    closeMessages();
    // The purchased extra caravan does not carry over: the new day starts with the usual four.
    EXPECT_TRUE(isReadable("今日剩余委派次数: 4"));

    openActivityPage(24);
    save("caravan-points");
    const auto* strip = find<List>("activityStrip");
    EXPECT_GT(strip->selectedIndex(), 4);
    // The bounds are compared with the range from scrollX to scrollX plus the width of the list,
    // so the whole icon must lie inside the visible part.
    const Rect icon = strip->layout()->boundsOf(strip->selectedIndex());
    EXPECT_TRUE(icon.x >= strip->scrollX() && icon.right() <= strip->scrollX() + strip->width())
        << "the icon of the open page must be visible";
    tapAndWait("兑换");
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 16);
    closeMessages();
    // The first exchange used up too many points for a second one. The remaining 5 are shown in
    // the trade window below.
    tapAndWait("兑换");
    EXPECT_TRUE(isReadable("委派点数不足"));
    closeMessages();
    tapAndWait("toCaravans");
    EXPECT_TRUE(waitForText("当前委派点数: 5"));
}

TEST_F(Caravan, WithTenCaravansOnTheRoadThePlayerCannotPayForAnother) {
    // Six purchased caravans and the four of the day make ten. The value is set before the window
    // opens, so that the first state already contains it.
    localserver::ownToday(server(), player(), "caravans").set("bought", 6);
    openFeature("trade");
    for (int sent = 0; sent < 10; ++sent) {
        sendCaravan(6);
        closeMessages();
    }
    EXPECT_TRUE(isReadable("今日剩余委派次数: 0"));
    tapAndWait("addTrade");
    EXPECT_TRUE(isReadable("最多同时委派十支车队"));
    // The limit of ten on the road must be reported before the player is asked to pay. After 1803
    // seconds they have arrived, and the same button asks for the purchase.
    EXPECT_FALSE(isReadable("确定要购买吗"));
    closeMessages();
    passLongTime(1803);
    closeMessages();
    tapAndWait("addTrade");
    EXPECT_TRUE(isReadable("确定要购买吗"));
}

TEST_F(Caravan, TheLightRunsOverTheGradesAndStopsOnTheNewOne) {
    player().own("caravans").set("quality", 2);
    openFeature("trade");
    int quality = 4;
    // The reply reads the variable by reference, so the test can choose another grade for the
    // second refresh. The changed time of 3600 seconds appears as 60 minutes and shows that the
    // new state has reached the window.
    changeReplies(MotorcadeCmd::REFRESH_QUALITY, [&](Value& state) {
        state.set("quality", quality);
        state.set("time_consume", 3600);
    });
    std::string litGrades;
    beforeFrame = [&] {
        // A grade stays lit for several frames but is noted only when it changes. Each grade takes
        // one character, which works for numbers up to 9.
        if (const char currentGrade = static_cast<char>('0' + gradeStrip().currentGrade());
            !litGrades.ends_with(currentGrade))
            litGrades += currentGrade;
    };
    tap("yinbi");
    step(1);
    // The light starts at 2, runs up to 6, begins again at 2 and stops on 4.
    EXPECT_EQ(litGrades, "23456234");
    EXPECT_TRUE(isReadable("60分钟"));
    quality = 7;
    tap("yuanbao");
    step(1);
    // Only the 7 is added: the light goes there directly from 4, and no frame shows 5 or 6 in
    // between.
    EXPECT_EQ(litGrades, "234562347");
    EXPECT_TRUE(isEnabled("yuanbao"));
    // The hook uses a local string by reference, so it must be removed before the string is
    // destroyed.
    beforeFrame = nullptr;
}

TEST_F(Caravan, ARefreshCannotBeRepeatedBeforeTheNewGradeIsShown) {
    player().own("caravans").set("quality", 2);
    // Enough gold for both refreshes, so that a missing second request cannot come from a lack of
    // money.
    player().userData().set("gold", 1000);
    openFeature("trade");
    changeReplies(MotorcadeCmd::REFRESH_QUALITY, [](Value& state) {
        state.set("quality", 5);
        state.set("time_consume", 3600);
    });
    step(1);
    tap("yuanbao");
    step(0.3);
    for (const char* button : {"yinbi", "btnStart"})
        tapImmediately(button);
    ASSERT_FALSE(isReadable("60分钟")) << "the light must still be running over the grades";
    // Only the trade window may be there. A second pop-up would be the question raised by the
    // start button.
    EXPECT_EQ(kit::PopUps::all().size(), 1U);
    EXPECT_TRUE(waitUntil([this] { return isReadable("60分钟"); }));
    step(0.1);
    // A tap 0.1 seconds after the new grade has appeared still sends nothing. Half a second later
    // the button works again.
    tapImmediately("yuanbao");
    EXPECT_EQ(requestCount(MotorcadeCmd::REFRESH_QUALITY), 1);
    step(0.5);
    tapImmediately("yuanbao");
    EXPECT_EQ(requestCount(MotorcadeCmd::REFRESH_QUALITY), 2);
}

TEST_F(Caravan, ACaravanThatNeverDisappearsCausesNoEndlessRequests) {
    // Each reply lists the same twelve caravans as waiting for collection, whatever the client has
    // collected before.
    changeReplies(MotorcadeCmd::OPEN_TRADE, [](Value& state) {
        state.set("status", 1);
        state.set("cold_consume", Value::array());
        for (int car = 0; car < 12; ++car)
            state["car_list"].append(
                {{"status", 2}, {"car_quality", car}, {"award_list", state["award_list"]}});
    });
    // Starts a new session, in which the client meets these replies from the beginning.
    returnAfter(0);
    const int requestsBefore = requestCount(MotorcadeCmd::OPEN_TRADE);
    step(4);
    // At most one new request within four seconds, but at least one within the next twenty: the
    // client keeps trying, only slowly.
    EXPECT_LE(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore + 1);
    passLongTime(20);
    EXPECT_GT(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore);
    openFeature("trade");
    step(1);
    EXPECT_EQ(requestCount(MotorcadeCmd::GET_AWARD), 1);
}

TEST_F(Caravan, TheClientCollectsALateCaravanOnceAndThenWaits) {
    openFeature("trade");
    sendCaravan(2);
    bool isOverdue = true;
    // As long as the flag is set, the server claims that the caravan is still on the road although
    // its time is up.
    changeReplies(MotorcadeCmd::OPEN_TRADE, [&](Value& state) {
        for (Value car : state["car_list"].items())
            if (isOverdue)
                car.set("status", 1);
    });
    // The real handler is copied into the lambda before the replacement takes effect, so the
    // lambda does not call itself. While the caravan is overdue, the reply reports success but
    // gives nothing.
    server().on.replace(
        MotorcadeCmd::GET_AWARD,
        [&, realHandler = *server().on.find(MotorcadeCmd::GET_AWARD)](localserver::Player& requestingPlayer) {
            return isOverdue ? localserver::successReply() : realHandler(requestingPlayer, {});
        });
    passLongTime(903);
    const int requestsBefore = requestCount(MotorcadeCmd::OPEN_TRADE);
    step(12);
    EXPECT_EQ(requestCount(MotorcadeCmd::GET_AWARD), 1);
    // In these 12 seconds the client asks for the state once more and does not repeat the
    // collection. When the flag falls, it must find the reward without any tap.
    EXPECT_EQ(requestCount(MotorcadeCmd::OPEN_TRADE), requestsBefore + 1);
    isOverdue = false;
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1);
}

TEST_F(Caravan, AfterALostReplyToACollectTheWindowMatchesTheServer) {
    openFeature("trade");
    sendCaravan(2);
    server().switches.faultOf = [](Command command) {
        return command == MotorcadeCmd::GET_AWARD ? localserver::RequestFault::Lost
                                                  : localserver::RequestFault::None;
    };
    // Makes the caravan arrive at once for the server. The client learns of it when the next one
    // is sent, and then its request for the reward loses the reply.
    player().own("caravans")["cars"][0].set("arrivesAt", 0);
    sendCaravan(4);
    EXPECT_TRUE(waitForText("服务器没有回应"));
    step(0.2);
    EXPECT_TRUE(isReadable("已出发车队数: 1"));
    // The server gave the pack although the reply was lost, so the window may list only the
    // caravan of quality 4.
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1);
    closeMessages();

    // If the server refuses every request for the rewards immediately, the client must not repeat it all the
    // time.
    const auto realHandler = *server().on.find(MotorcadeCmd::GET_AWARD);
    server().switches.faultOf = nullptr;
    server().on.replace(MotorcadeCmd::GET_AWARD, [](localserver::Player&) { return Value(); });
    const int collectRequests = requestCount(MotorcadeCmd::GET_AWARD);
    tapAndWait("speedUp");
    tapAndWait("确定");
    step(3);
    // Exactly two attempts within three seconds. After that the client waits, and opening the
    // window again collects the three packs.
    EXPECT_EQ(requestCount(MotorcadeCmd::GET_AWARD), collectRequests + 2);
    server().on.replace(MotorcadeCmd::GET_AWARD, realHandler);
    closeMessages();
    closeWindow();
    openFeature("trade");
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1 + 3);
}

TEST_F(Caravan, TheRewardComesEvenIfTheClientCollectsTooEarly) {
    openFeature("trade");
    sendCaravan(2);
    const auto realHandler = *server().on.find(MotorcadeCmd::GET_AWARD);
    bool isEarly = true;
    server().on.replace(MotorcadeCmd::GET_AWARD, [&](localserver::Player& requestingPlayer) {
        // The exchange returns the old value and clears the flag, so only the first request is
        // refused.
        return std::exchange(isEarly, false) ? localserver::refusalReply("车队还在路上")
                                             : realHandler(requestingPlayer, {});
    });
    passLongTime(903);
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), 1);
    closeMessages();

    // Some servers let a caravan arrive and give its reward in one step, when the client requests the reward.
    sendCaravan(2);
    // Removes the caravan and reports success without naming a reward. The client must still show
    // the message.
    server().on.replace(MotorcadeCmd::GET_AWARD, [&](localserver::Player& requestingPlayer) {
        requestingPlayer.own("caravans").set("cars", Value::array());
        return localserver::successReply();
    });
    // Caravans that are at home can be listed, too.
    changeReplies(MotorcadeCmd::OPEN_TRADE, [](Value& state) {
        state["car_list"].append({{"status", 0}, {"car_quality", 2}});
    });
    passLongTime(903);
    EXPECT_TRUE(waitForText("获得的经验卡存放在【背包】中"));
    closeMessages();
    // The caravan with status 0 is in the list but must not count as being on the road.
    EXPECT_FALSE(isReadable("已出发车队数: 1"));
}

TEST_F(Caravan, PushedRewardsAreShownTogetherAndOnlyOnce) {
    openFeature("trade");
    sendCaravan(2);
    // The two rewards are pushed before the reply to the request is sent. One message must show
    // both of them, without the general text about the packs.
    server().on.replace(MotorcadeCmd::GET_AWARD, [](localserver::Player& requestingPlayer) {
        requestingPlayer.own("caravans").set("cars", Value::array());
        requestingPlayer.push(MotorcadeCmd::PUSH_AWARD, {{"award_type", 1}, {"num", 1234}});
        requestingPlayer.push(MotorcadeCmd::PUSH_AWARD,
                              {{"award_type", 3}, {"award_id", Item::EXPERIENCE_PACK}, {"num", 5}});
        return localserver::successReply();
    });
    passLongTime(903);
    EXPECT_TRUE(waitForText("1234"));
    EXPECT_TRUE(isReadable(DataManager::getItemByID(Item::EXPERIENCE_PACK)->item_name));
    EXPECT_FALSE(isReadable("获得的经验卡存放在【背包】中"));
}

TEST_F(Caravan, HighVipLevelsHaveTheFreeRefreshesThatTheirPagePromises) {
    player().set("vip_lv", 9);
    // Without gold, a refresh that is not free shows itself by the message about missing gold.
    setMoney(0, 0);
    openFeature("trade");
    for (const bool isFreeOfCharge : {true, true, false}) {
        tapAndWait("yuanbao");
        EXPECT_EQ(isReadable("元宝不足"), !isFreeOfCharge);
        // Gives the light time to stop, because the button ignores taps until then.
        step(1);
    }
    // A new day brings the free refreshes back.
    returnAfter(24);
    openFeature("trade");
    tapAndWait("yuanbao");
    EXPECT_FALSE(isReadable("元宝不足"));
}

TEST_F(Caravan, EachCaravanBringsItsRewardOnceWhateverHappensToTheReply) {
    using localserver::RequestFault;
    int packCount = 0;
    for (RequestFault mishap :
         {RequestFault::Late, RequestFault::Doubled, RequestFault::Refused, RequestFault::Cut}) {
        SCOPED_TRACE(static_cast<int>(mishap));
        // Must be read now, because the fault handler resets the variable when it strikes.
        const bool isCut = mishap == RequestFault::Cut;
        // Only the first request for the reward suffers the mishap. The attempts after it get
        // through.
        server().switches.faultOf = [&](Command command) {
            return command == MotorcadeCmd::GET_AWARD ? std::exchange(mishap, RequestFault::None)
                                                      : RequestFault::None;
        };
        openFeature("trade");
        sendCaravan(2);
        tapAndWait("speedUp");
        tapAndWait("确定");
        passLongTime(3);
        if (isCut) {
            ASSERT_TRUE(waitForText("连接断开"));
            tap("重连中");
            step(3);
        }
        // The handler refers to the variable of this round, so it must go before the round ends.
        server().switches.faultOf = nullptr;
        closeMessages();
        ModuleManager::closeAllModule();
        openFeature("trade");
        closeMessages();
        // Each of the four rounds adds exactly one pack. A doubled reply must not pay twice, and a
        // refused or cut request must not lose the pack.
        EXPECT_EQ(player().itemCount(Item::EXPERIENCE_PACK), ++packCount);
        EXPECT_EQ(DataManager::userData->silver, silver());
        EXPECT_FALSE(isReadable("已出发车队数"));
    }
}
