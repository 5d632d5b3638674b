// The blue-diamond race, in which some digs lead to a battle.
#include "game/modules/pay/Paying.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"

using namespace game;
using localserver::Mishap;

namespace {

struct Race : Paying {
    Race() { player().user().set("level", 30); }

    void begin() {
        server().switches.raceUntil = localserver::secondsNow(server()) + 3600;
        ASSERT_TRUE(until([] { return user().online_activity_flag == 1001; }));
    }
    void end() {
        server().switches.raceUntil = 0;
        server().switches.setTimeOfDay(9 * 60);
    }
    void open() {
        ModuleManager::openByName("onlineActivity", false);
        settle();
    }
};

}  // namespace

TEST_F(Race, TheNoticeTurnsIntoTheRaceAndBack) {
    end();
    open();
    ASSERT_TRUE(reads("距离首次活动开启还有"));
    EXPECT_TRUE(isReadable("03小时"));
    save("race-notice");
    begin();
    ASSERT_TRUE(sees("dig"));
    step(12);
    save("race");
    EXPECT_TRUE(isReadable(">10</font>"));
    EXPECT_EQ(find<List>("leaders")->dataProvider()->size(), 10);
    tap("raceRules");
    step(0.5);
    EXPECT_TRUE(isReadable("12:00--13:00"));
    save("race-rules");
    closeWindow();
    step(0.5);
    end();
    EXPECT_TRUE(reads("钻石争夺战活动已经结束"));
    EXPECT_TRUE(reads("距离首次活动开启还有"));
}

TEST_F(Race, ADigBringsItsDiamondsOnceAndMayBeGivenUp) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    step(5);
    save("race-digging");
    const int diamonds = user().gold_ticket;
    // Spending diamonds must not end the dig.
    player().spend("gold_ticket", 10);
    step(1);
    EXPECT_TRUE(find("cancelDig")->isVisible());
    closeWindow();
    step(0.5);
    save("race-leave");
    ASSERT_TRUE(reads("是否取消挖掘"));
    tap("取消");
    step(0.5);
    ASSERT_TRUE(until([&] { return user().gold_ticket > diamonds; }));
    EXPECT_TRUE(reads("你获得了"));
    readOn();
    tap({5, 5});
    step(0.5);
    EXPECT_TRUE(until([&] { return isReadable(">9</font>"); }));

    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    readOn();
    tap("cancelDig");
    ASSERT_TRUE(sees("dig"));
    const int now = user().gold_ticket;
    step(35);
    EXPECT_EQ(user().gold_ticket, now);
}

TEST_F(Race, ADoubleClickBeginsADigAndDoesNotGiveItUp) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    // Remove the message from the reply, so that nothing lies over the button during the second tap.
    bend(3, 22, [](Value& reply) { reply.set("msg", ""); });
    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    tapAtOnce("cancelDig");
    step(1);
    EXPECT_EQ(requests(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::BEGAN_TO_DIG), 1);
    EXPECT_TRUE(find("cancelDig")->isVisible());
}

TEST_F(Race, ADigWhoseLineIsLostBringsNothingAndIsGivenBack) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    readOn();
    const int diamonds = user().gold_ticket;
    server().dropConnections();
    reconnect();
    ASSERT_TRUE(until([&] { return player().isOnline() && !isBusy(); }));
    open();
    ASSERT_TRUE(sees("dig"));
    EXPECT_FALSE(find("cancelDig")->isVisible());
    EXPECT_TRUE(until([&] { return isReadable(">10</font>"); }));
    step(35);
    EXPECT_FALSE(isReadable("你获得了"));
    EXPECT_EQ(user().gold_ticket, diamonds);
}

TEST_F(Race, ADigWhoseReplyIsLostGoesOnOnTheScreenToo) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    const int diamonds = user().gold_ticket;
    server().switches.next = Mishap::Lost;
    tap("dig");
    pass(21);
    ASSERT_TRUE(sees("cancelDig"));
    pass(12);
    EXPECT_GT(user().gold_ticket, diamonds);
    dismiss();
    ASSERT_TRUE(sees("dig"));

    // The reply to the cancellation is lost, so the client does not know whether the player still digs. It
    // must not send the same command again, because that could begin a new dig.
    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    readOn();
    server().switches.next = Mishap::Lost;
    tap("cancelDig");
    pass(21);
    const int commands = requests(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::BEGAN_TO_DIG);
    tap("cancelDig");
    pass(12);
    EXPECT_EQ(requests(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::BEGAN_TO_DIG), commands);
    EXPECT_TRUE(sees("dig"));
}

TEST_F(Race, WhoHasBegunInTimeFindsWhatHeDigsFor) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    const int diamonds = user().gold_ticket;
    tap("dig");
    ASSERT_TRUE(sees("cancelDig"));
    end();
    ASSERT_TRUE(until([&] { return user().gold_ticket > diamonds; }));
    const int found = user().gold_ticket;
    step(35);
    EXPECT_EQ(user().gold_ticket, found) << "once";
}

TEST_F(Race, EveryThirdDigIsFoughtOver) {
    begin();
    open();
    for (int dig = 0; dig < 2; ++dig) {
        ASSERT_TRUE(sees("dig"));
        tap("dig");
        ASSERT_TRUE(sees("cancelDig"));
        readOn();
        tap("cancelDig");
        readOn();
    }
    ASSERT_TRUE(sees("dig"));
    tap("dig");
    ASSERT_TRUE(until([] { return hooks().isInBattle(); }));
    EXPECT_FALSE(find("cancelDig")->isVisible());
    step(4);
    save("race-fight");
    const int diamonds = user().gold_ticket;
    localserver::Battle::of(player())->surrender(player());
    EXPECT_TRUE(until([&] { return user().gold_ticket > diamonds; })) << "half is left to the loser";
}

TEST_F(Race, ARaceThatIsOverForOneIsNotAskedForAgainAndAgain) {
    begin();
    open();
    ASSERT_TRUE(sees("dig"));
    server().on.instead(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, [] {
        return Value::object({{"bulePoint", 0}, {"leftTimes", 0}, {"readyTime", 0}});
    });
    closeWindow();
    const int before =
        requests(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE) +
        requests(OnlineActivityCmd::ONLINE_ACTIVITY_DEST, OnlineActivityCmd::OPEN_ONLINE_ACTIVITY);
    open();
    step(5);
    EXPECT_LE(requests(OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE) +
                  requests(OnlineActivityCmd::ONLINE_ACTIVITY_DEST, OnlineActivityCmd::OPEN_ONLINE_ACTIVITY) -
                  before,
              3);
    save("race-ended");
    EXPECT_TRUE(isReadable("活动奖励"));
}
