// The blue-diamond race, in which some digs lead to a battle.
#include "game/controls/Adventures.h"
#include "game/modules/pay/PaymentTest.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/DailyData.h"

using namespace game;
using localserver::RequestFault;

namespace {

// The tests move the server's clock and switches and then wait until the client shows the change.
// One command, BEGAN_TO_DIG, both begins a dig and cancels the running one, so a request too many
// has the opposite effect. Many tests below guard against this.
struct Race : PaymentTest {
    Race() { player().userData().set("level", 30); }

    // Lets the race end one hour from the server's present time, and returns when the client has
    // received the flag. A window that is opened after this call finds the race running.
    void beginRace() {
        server().switches.diamondRaceEnd = localserver::secondsNow(server()) + 3600;
        ASSERT_TRUE(waitUntil([] { return user().online_activity_flag == 1001; }));
    }
    // The time of day is set as well, so that the countdown is predictable: from 9:00 to the race
    // at 12:00 there are three hours, which the window shows as "03小时".
    void endRace() {
        server().switches.diamondRaceEnd = 0;
        server().switches.setTimeOfDay(9 * 60);
    }
    void open() {
        ModuleManager::openByName("onlineActivity", false);
        waitForServer();
    }
    // Returns while the first dig is running and its message is closed. Call it inside
    // ASSERT_NO_FATAL_FAILURE, because a failed ASSERT leaves this method but not the test that
    // calls it.
    void beginFirstDig() {
        beginRace();
        open();
        ASSERT_TRUE(waitForObject("dig"));
        tap("dig");
        ASSERT_TRUE(waitForObject("cancelDig"));
        waitForMessageToClose();
    }
};

}  // namespace

TEST_F(Race, TheWindowShowsTheRaceOnlyWhileItRuns) {
    endRace();
    open();
    ASSERT_TRUE(waitForText("距离首次活动开启还有"));
    EXPECT_TRUE(isReadable("03小时"));
    save("race-notice");
    beginRace();
    ASSERT_TRUE(waitForObject("dig"));
    step(12);
    save("race");
    EXPECT_TRUE(isReadable(">10</font>"));
    EXPECT_EQ(find<List>("leaders")->dataProvider()->size(), 10);
    tap("raceRules");
    step(0.5);
    EXPECT_TRUE(isReadable("12:00--13:00"));
    save("race-rules");
    // This closes the rules. The race window stays open, and it must notice the end of the race
    // without being opened again.
    closeWindow();
    step(0.5);
    endRace();
    EXPECT_TRUE(waitForText("钻石争夺战活动已经结束"));
    EXPECT_TRUE(waitForText("距离首次活动开启还有"));
}

TEST_F(Race, ADigBringsDiamondsOnceAndNothingIfItIsCancelled) {
    beginRace();
    open();
    ASSERT_TRUE(waitForObject("dig"));
    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    step(5);
    save("race-digging");
    // The amount is read before ten diamonds are spent. So the later check for more diamonds than
    // this succeeds only if the dig brings more than ten.
    const int diamonds = user().gold_ticket;
    // Spending diamonds must not end the dig.
    player().spend("gold_ticket", 10);
    step(1);
    EXPECT_TRUE(find("cancelDig")->isVisible());
    closeWindow();
    step(0.5);
    save("race-leave");
    ASSERT_TRUE(waitForText("是否取消挖掘"));
    // The button answers the question whether to cancel the dig. Here it declines, so the window
    // stays and the dig goes on to its reward.
    tap("取消");
    step(0.5);
    ASSERT_TRUE(waitUntil([&] { return user().gold_ticket > diamonds; }));
    EXPECT_TRUE(waitForText("你获得了"));
    waitForMessageToClose();
    tap({5, 5});
    step(0.5);
    EXPECT_TRUE(waitUntil([&] { return isReadable(">9</font>"); }));

    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    waitForMessageToClose();
    tap("cancelDig");
    ASSERT_TRUE(waitForObject("dig"));
    // The amount is read after the cancellation. Another test below sees a dig pay within 21 + 12
    // = 33 seconds, so 35 seconds without a change show that the cancelled dig brings nothing.
    const int diamondsAfterCancelling = user().gold_ticket;
    step(35);
    EXPECT_EQ(user().gold_ticket, diamondsAfterCancelling);
}

TEST_F(Race, ThePlayerReadsTheDigsDiamondsEvenIfTheServerSendsOnlyTheDifference) {
    // With these diamonds, the player's total differs from the reward. Otherwise the test could
    // not tell which of the two numbers the message shows.
    player().add("gold_ticket", 100);
    ASSERT_NO_FATAL_FAILURE(beginFirstDig());
    player().push(SceneCmd::ADD_USER_INFO,
                  {{"list", Value::array({{{"type", "gold_ticket"}, {"value", 4321}}})}});
    ASSERT_TRUE(waitForText("你获得了"));
    EXPECT_TRUE(isReadable("4321")) << "the reward must be the difference, not all diamonds of the player";
}

TEST_F(Race, HasNoBadgeAfterThePlayersLastDig) {
    // Asks the server's function directly, so this test needs no window and does not wait for the
    // client.
    const auto hasBadge = [this] {
        return localserver::adventureFlags(server(), player())[AdventureFlag::ONLINE_ACTIVITY].toInt() == 1;
    };
    EXPECT_FALSE(hasBadge());
    beginRace();
    EXPECT_TRUE(hasBadge());
    // Begins and cancels each dig. A cancelled dig counts as used.
    constexpr int MAX_DIGS = 10;
    for (int request = 0; request < 2 * MAX_DIGS; ++request) {
        // Even requests begin a dig and odd ones cancel it. Requests 0 to 18 must find the badge.
        // Before request 19 the tenth dig has already begun, so the badge may be there or not.
        EXPECT_TRUE(hasBadge() || request == 2 * MAX_DIGS - 1) << request;
        (*server().on.find(OnlineActivityCmd::BEGAN_TO_DIG))(player(), {});
    }
    EXPECT_FALSE(hasBadge());
}

TEST_F(Race, ADoubleClickBeginsADigAndDoesNotCancelIt) {
    beginRace();
    open();
    ASSERT_TRUE(waitForObject("dig"));
    // Remove the message from the reply, so that nothing lies over the button during the second tap.
    changeReplies(OnlineActivityCmd::BEGAN_TO_DIG, [](Value& reply) { reply.set("msg", ""); });
    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    tapImmediately("cancelDig");
    step(1);
    // If the second tap were accepted, the count would be 2 and the dig would be cancelled.
    EXPECT_EQ(requestCount(OnlineActivityCmd::BEGAN_TO_DIG), 1);
    EXPECT_TRUE(find("cancelDig")->isVisible());
}

TEST_F(Race, ALostConnectionEndsADigAndThePlayerCanDigAgain) {
    ASSERT_NO_FATAL_FAILURE(beginFirstDig());
    const int diamonds = user().gold_ticket;
    server().dropConnections();
    reconnect();
    // Both conditions are needed: the server must know the player again, and the client must have
    // finished loading before the window is opened.
    ASSERT_TRUE(waitUntil([&] { return player().isOnline() && !isBusy(); }));
    open();
    ASSERT_TRUE(waitForObject("dig"));
    EXPECT_FALSE(find("cancelDig")->isVisible());
    // The interrupted dig was given back, so the number is 10 again and not 9.
    EXPECT_TRUE(waitUntil([&] { return isReadable(">10</font>"); }));
    step(35);
    EXPECT_FALSE(isReadable("你获得了"));
    EXPECT_EQ(user().gold_ticket, diamonds);

    // On other servers, the dig goes on and is not given back. Then the next tap must not cancel it.
    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    waitForMessageToClose();
    // A reply with 9 digs left tells the client that the dig was used. The window must then offer
    // to cancel, so that the player knows what his next tap does.
    changeReplies(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, [](Value& reply) { reply.set("leftTimes", 9); });
    server().dropConnections();
    reconnect();
    ASSERT_TRUE(waitUntil([&] { return player().isOnline() && !isBusy(); }));
    open();
    EXPECT_TRUE(waitForObject("cancelDig"));
}

TEST_F(Race, ADigContinuesOnTheScreenEvenIfItsReplyIsLost) {
    beginRace();
    open();
    ASSERT_TRUE(waitForObject("dig"));
    const int diamonds = user().gold_ticket;
    // The server carries out the request, but its reply does not arrive. The 21 seconds outlast
    // the client's wait for it, and then the window must show the dig that is running on the
    // server.
    server().switches.nextFault = RequestFault::Lost;
    tap("dig");
    passSeconds(21);
    ASSERT_TRUE(waitForObject("cancelDig"));
    passSeconds(12);
    EXPECT_GT(user().gold_ticket, diamonds);
    closeMessages();
    ASSERT_TRUE(waitForObject("dig"));

    // The reply to the cancellation is lost, so the client does not know whether the player still digs. It
    // must not send the same command again, because that could begin a new dig.
    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    waitForMessageToClose();
    server().switches.nextFault = RequestFault::Lost;
    tap("cancelDig");
    passSeconds(21);
    // The count is taken after the wait for the lost reply has ended. From here on, a tap on the
    // button must send nothing until the window knows the state of the dig again.
    const int requestsBefore = requestCount(OnlineActivityCmd::BEGAN_TO_DIG);
    tap("cancelDig");
    passSeconds(12);
    EXPECT_EQ(requestCount(OnlineActivityCmd::BEGAN_TO_DIG), requestsBefore);
    EXPECT_TRUE(waitForObject("dig"));
}

TEST_F(Race, ADigThatBeganBeforeTheEndStillBringsDiamonds) {
    beginRace();
    open();
    ASSERT_TRUE(waitForObject("dig"));
    const int diamonds = user().gold_ticket;
    tap("dig");
    ASSERT_TRUE(waitForObject("cancelDig"));
    // The race ends while the dig is running. The reward must still arrive, and the next 35
    // seconds must not bring a second one.
    endRace();
    ASSERT_TRUE(waitUntil([&] { return user().gold_ticket > diamonds; }));
    const int diamondsAfterDig = user().gold_ticket;
    step(35);
    EXPECT_EQ(user().gold_ticket, diamondsAfterDig) << "the dig must bring its diamonds only once";
}

TEST_F(Race, EveryThirdDigLeadsToABattle) {
    beginRace();
    open();
    // Cancelled digs count towards the battle, so two quick ones are enough to make the third dig
    // the one that leads to it.
    for (int dig = 0; dig < 2; ++dig) {
        ASSERT_TRUE(waitForObject("dig"));
        tap("dig");
        ASSERT_TRUE(waitForObject("cancelDig"));
        waitForMessageToClose();
        tap("cancelDig");
        waitForMessageToClose();
    }
    ASSERT_TRUE(waitForObject("dig"));
    tap("dig");
    ASSERT_TRUE(waitUntil([] { return hooks().isInBattle(); }));
    EXPECT_FALSE(find("cancelDig")->isVisible());
    step(4);
    save("race-fight");
    // The amount is read during the battle, before the player surrenders, so the increase can only
    // come from the lost battle.
    const int diamonds = user().gold_ticket;
    localserver::Battle::of(player())->surrender(player());
    EXPECT_TRUE(waitUntil([&] { return user().gold_ticket > diamonds; }))
        << "the loser must keep half of his diamonds";
}

TEST_F(Race, ThePlayerReadsHowMuchSilverHisVictoriesInARowBring) {
    beginRace();
    open();
    // Each round uses three digs, two of them sent straight to the server's handler. Two rounds
    // need six of the ten digs of the race.
    for (int victory = 0; victory < 2; ++victory) {
        // Begin and cancel two digs. The third leads to a battle.
        for (int request = 0; request < 4; ++request)
            (*server().on.find(OnlineActivityCmd::BEGAN_TO_DIG))(player(), {});
        ASSERT_TRUE(waitForObject("dig"));
        tap("dig");
        ASSERT_TRUE(waitUntil([] { return hooks().isInBattle(); }));
        step(1);
        localserver::Battle::of(player())->endNow(1);
        ASSERT_TRUE(waitForText("获得奖励"));
        step(2);
        tap("确定");
        step(4);
        // The amount must be absent after the first victory and present after the second, so the
        // comparison checks both cases in one line.
        EXPECT_EQ(isReadable("4000 银币"), victory == 1);
    }
    save("race-silver");
}

TEST_F(Race, AnEndedRaceIsNotRequestedAgainAndAgain) {
    beginRace();
    open();
    ASSERT_TRUE(waitForObject("dig"));
    server().on.replace(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE, [] {
        return Value::object({{"bulePoint", 0}, {"leftTimes", 0}, {"readyTime", 0}});
    });
    closeWindow();
    // Both commands are counted together, because a window that switches between the two pages
    // would send them in turn. Closing and opening the window may cause at most three requests in
    // five seconds.
    const int requestsBefore = requestCount(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE) +
                               requestCount(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY);
    open();
    step(5);
    EXPECT_LE(requestCount(OnlineActivityCmd::OPEN_BLUE_DIAMOND_RACE) +
                  requestCount(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY) - requestsBefore,
              3);
    save("race-ended");
    EXPECT_TRUE(isReadable("活动奖励"));
}
