/*
 * Tests how models exchange requests, replies and pushes with a local server over a real
 * connection. A small model registers several services on the same two commands with different
 * options, and writes down each reply and push as a short text. The tests set faults through the
 * server's switches, let time pass and compare these texts with the expected ones. The fixture
 * also provides the text of the screen cover, the messages to the player and the events of the
 * connection. Apart from the tests of a missing connection, enter() has to come before the first
 * request.
 */
#include "engine/core/Guard.h"
#include "game/ConnectedTest.h"
#include "game/base/Model.h"
#include "support/LogCapture.h"

using namespace game;

namespace {

constexpr Command OPEN{90, 1}, BUY{90, 2}, SOLD{90, 3};

struct ShopModel : Model {
    std::vector<std::string> receivedMessages;
    Value lastValue, lastRequest;

    void initialize() override {
        addService("open", OPEN, &ShopModel::onOpen);
        addService("buy", BUY, &ShopModel::onBuy, {.dropsRepeats = true});
        addService("quiet", BUY, &ShopModel::onBuy, {.coversScreen = false});
        // If this request fails, the model loads "open" again, because the shop may have changed.
        // If no reply comes at all, the player gets a notice of its own kind.
        addService(
            "pay", BUY, &ShopModel::onBuy,
            {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::MaybePaid, .reloadService = "open"});
        // This service names itself for the reload, so a page that keeps failing would be
        // requested forever without a limit.
        addService("shelf", OPEN, &ShopModel::onOpen, {.reloadService = "shelf"});
        addService("state", OPEN, &ShopModel::onState, {.result = ResultAt::None});
        addPush(SOLD, [this](const Reply& push) {
            receivedMessages.push_back("out " + push.value["id"].toText());
        });
    }
    void onOpen(const Reply& reply) { recordReply("open", reply); }
    void onState(const Reply& reply) { recordReply("state", reply); }
    void onBuy(const Reply& reply) { recordReply("buy", reply); }
    // The check of the reply also shows a refusal to the player, so it is made once for each
    // reply. The value and the request are kept for the tests to inspect.
    void recordReply(const std::string& service, const Reply& reply) {
        receivedMessages.push_back(service + (reply.acceptedOrShowRefusal() ? " done" : " failed"));
        lastValue = reply.value;
        lastRequest = reply.request;
    }
};

struct Connection : ConnectedTest {
    Ref<ShopModel> shop = make<ShopModel>();

    Connection() {
        shop->initialize();
        server->on.replace(OPEN, [] {
            return localserver::successReply({{"wares", Value::array({1, 2, 3})}});
        });
        // The silver is taken before anything is sent, so a purchase counts even if its reply gets
        // lost. The push returns the request itself; its "id" appears in the text "out 7", and
        // without an id the text is just "out ".
        server->on.replace(BUY, [](localserver::Player& player, const Value& request) {
            if (!player.spend("silver", request["price"].toInt()))
                return localserver::refusalReply("银币不足");
            player.push(SOLD, request);
            return localserver::successReply();
        });
    }
    ~Connection() override { shop->dispose(); }

    // Takes out everything that has arrived, which may be more than the count. A comparison with
    // the exact list therefore also finds a surplus message, and the next call starts with an
    // empty list.
    std::vector<std::string> waitForMessages(std::size_t count) {
        EXPECT_TRUE(waitUntil([&] { return shop->receivedMessages.size() >= count; }));
        return std::exchange(shop->receivedMessages, {});
    }
    using Messages = std::vector<std::string>;
};

}  // namespace

TEST_F(Connection, RepliesAndPushesReachTheirReceivers) {
    enter();
    const Value order = {{"id", 7}, {"price", 500}};
    shop->request("buy", order);
    EXPECT_EQ(coverText, "lianjiezhong");
    // The handler sends the push before it returns, yet the reply reaches the model first.
    EXPECT_EQ(waitForMessages(2), (Messages{"buy done", "out 7"}));
    EXPECT_EQ(shop->lastRequest, order);
    EXPECT_EQ(coverText, "");
    EXPECT_EQ(player().number("silver"), 199500);

    shop->request("buy", {{"price", 1000000}});
    EXPECT_EQ(waitForMessages(1), Messages{"buy failed"});
    EXPECT_EQ(messages, Messages{"银币不足"});

    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open done"});
    EXPECT_EQ(server->lastRequest(OPEN)["a1"].toText(), "1");

    // A reply with this status fails without a refusal text, and the model gets no value.
    server->switches.nextStatus = 2;
    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open failed"});
    EXPECT_TRUE(shop->lastValue.isNone());
}

TEST_F(Connection, ARefusalReloadsThePageAndIsNotTakenForData) {
    enter();
    shop->request("pay", {{"price", 1000000}});
    EXPECT_EQ(waitForMessages(2), (Messages{"buy failed", "open done"}));
    // The reload after the refused purchase repeats the latest request for "open" with its
    // parameters, so page 3 is loaded and not the first one.
    shop->request("open", {{"page", 3}});
    shop->request("pay", {{"price", 1000000}});
    EXPECT_EQ(waitForMessages(3), (Messages{"open done", "buy failed", "open done"}));
    EXPECT_EQ(server->lastRequest(OPEN)["page"].toInt(), 3)
        << "the client must load the page that the player looks at";
    // This service expects no result in its replies, so a refusal could pass for data. It still
    // has to be recognized.
    server->switches.nextRefusal = "请稍后再试";
    shop->request("state");
    EXPECT_EQ(waitForMessages(1), Messages{"state failed"});
    EXPECT_TRUE(shop->lastValue.isNone());
    EXPECT_EQ(messages, (Messages{"银币不足", "银币不足", "请稍后再试"}));

    // Some servers send all members of a class, and null for those that do not apply.
    server->on.replace(OPEN, [] {
        return Value::object({{"result", 0}, {"msg", "打烊了"}, {"actionResult", {}}, {"wares", {}}});
    });
    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open failed"});
    // A refusal comes in two forms, with the result in a member of its own or directly in the
    // reply. Both must be found by a service that declares no result.
    for (const Value& refusal :
         {Value::object({{"actionResult", localserver::result(0, "打烊了")}, {"wares", {}}}),
          Value::object({{"result", 0}, {"msg", "打烊了"}})}) {
        server->on.replace(OPEN, [refusal] { return refusal; });
        shop->request("state");
        EXPECT_EQ(waitForMessages(1), Messages{"state failed"});
    }
}

TEST_F(Connection, APageThatCannotBeLoadedIsRequestedOnlyOnceMore) {
    enter();
    // The function is called for each request and sets the bad status again, so that the reloads
    // fail as well. It adds no fault of its own.
    server->switches.faultOf = [this](Command) {
        server->switches.nextStatus = 2;
        return localserver::RequestFault::None;
    };
    shop->request("shelf");
    passSeconds(1);
    // One failure belongs to the request and one to its single reload.
    EXPECT_EQ(std::exchange(shop->receivedMessages, {}), Messages(2, "open failed"));
    // Two requests wait at the same time and share one reload, which makes three failures instead
    // of four.
    shop->request("shelf", {{"page", 1}});
    shop->request("shelf", {{"page", 2}});
    passSeconds(1);
    EXPECT_EQ(shop->receivedMessages, Messages(3, "open failed"));
}

TEST_F(Connection, AnErrorInAModelDoesNotEndTheConnection) {
    enter();
    const LogCapture expectedMistakes;
    std::string errorMessage;
    engine::setErrorHandler([&](std::string_view message) { errorMessage = message; });
    SocketManager::sendMessage(OPEN, Value::object(),
                               {owner.get(), [] { throw std::runtime_error("no such ware"); }});
    EXPECT_TRUE(waitUntil([&] { return !errorMessage.empty(); }));
    // The handler refers to a local variable, so it has to be removed before the test ends.
    engine::setErrorHandler(nullptr);
    EXPECT_EQ(errorMessage, "no such ware");
    EXPECT_EQ(coverText, "");
    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open done"});
}

TEST_F(Connection, TestsCanLetOneRequestFail) {
    using localserver::RequestFault;
    // Each case tells what arrives within a second, what arrives by the end of the 20 seconds
    // after it, and how much silver the server took. A lost reply still costs the silver and lets
    // the push through; a refusal costs nothing.
    const struct {
        RequestFault mishap;
        Messages messagesAtOnce, messagesLater;
        int spentSilver;
    } cases[] = {{RequestFault::Late, {}, {"out 7", "buy done"}, 1},
                 {RequestFault::Refused, {"buy failed"}, {}, 0},
                 {RequestFault::Lost, {"out 7"}, {"buy failed"}, 1}};
    enter();
    for (const auto& testCase : cases) {
        const int silverBefore = player().number("silver");
        server->switches.nextFault = testCase.mishap;
        shop->request("buy", {{"id", 7}, {"price", 1}});
        passSeconds(1);
        EXPECT_EQ(std::exchange(shop->receivedMessages, {}), testCase.messagesAtOnce);
        passSeconds(20);
        EXPECT_EQ(std::exchange(shop->receivedMessages, {}), testCase.messagesLater);
        EXPECT_EQ(silverBefore - player().number("silver"), testCase.spentSilver);
    }
}

TEST_F(Connection, ADoubledReplyCountsOnceAndALostConnectionFailsTheRequest) {
    enter();
    server->switches.nextFault = localserver::RequestFault::Doubled;
    shop->request("open");
    passSeconds(1);
    EXPECT_EQ(std::exchange(shop->receivedMessages, {}), Messages{"open done"});
    server->switches.nextFault = localserver::RequestFault::Cut;
    shop->request("buy", {{"price", 500}});
    EXPECT_EQ(waitForMessages(1), Messages{"buy failed"});
    // The purchase had been booked before the connection was cut: 200000 - 500 = 199500. A failed
    // request does not prove that nothing was paid.
    EXPECT_EQ(player().number("silver"), 199500);
}

TEST_F(Connection, ADoubledRequestIsPaidOnceAndTheLastReplyUncoversTheScreen) {
    enter();
    shop->request("buy", {{"price", 500}});
    // The first purchase is still waiting, so this repeat is dropped. Three messages remain: the
    // reply, its push and the reply to "open". Two payments would have left 199000.
    shop->request("buy", {{"price", 500}});
    shop->request("open");
    EXPECT_TRUE(shop->isWaiting("buy"));
    while (shop->receivedMessages.empty()) {
        EXPECT_EQ(coverText, "lianjiezhong");
        runOnce();
    }
    EXPECT_EQ(waitForMessages(3).size(), 3u);
    EXPECT_EQ(player().number("silver"), 199500);
    EXPECT_EQ(coverText, "");
}

TEST_F(Connection, RequestsFromBeforeABattleDoNotCoverTheBoard) {
    enter();
    // The lost reply keeps "open" waiting for the whole test, until the connection is dropped.
    server->switches.nextFault = localserver::RequestFault::Lost;
    shop->request("open");
    EXPECT_EQ(coverText, "lianjiezhong");
    isInBattle = true;
    // This service does not cover the screen. In a battle, its request also removes the cover that
    // the older one had left, while a new "buy" may cover the board again.
    shop->request("quiet", {{"price", 1}});
    EXPECT_EQ(coverText, "");
    shop->request("buy", {{"price", 1}});
    EXPECT_EQ(coverText, "lianjiezhong");
    // The server also sends a push for each purchase.
    EXPECT_EQ(waitForMessages(4).size(), 4u);
    EXPECT_EQ(coverText, "");
    server->dropConnections();
    EXPECT_EQ(waitForMessages(1), Messages{"open failed"});
}

TEST_F(Connection, OpenRequestsInABattleLetTheProgramSleep) {
    enter();
    server->switches.isSilent = true;
    shop->request("open");
    passSeconds(10);
    // The second request starts ten seconds after the first. At 21 seconds the first has failed,
    // and the second still waits in the battle without a cover.
    shop->request("buy", {{"price", 1}});
    isInBattle = true;
    passSeconds(11);
    EXPECT_EQ(waitForMessages(1), Messages{"open failed"});
    EXPECT_EQ(coverText, "");
    EXPECT_GT(Timer::millisecondsUntilNext(), 0)
        << "the next timer must be in the future, or the program could never sleep";
}

TEST_F(Connection, FramesAreReadIfTheyAreSplitCompressedOrMixedWithNonsense) {
    enter();
    server->switches.isCompressed = true;
    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open done"});
    server->switches.isSplit = true;
    // These stray bytes arrive between the replies. The client has to skip them and still read the
    // split frames that follow.
    server->sendBytesToAll({1, 2, 3});
    shop->request("open");
    shop->request("buy", {{"id", 1}, {"price", 1}});
    EXPECT_EQ(waitForMessages(3), (Messages{"open done", "buy done", "out 1"}));

    server->switches.isSplit = false;
    // A push for an unknown command must do no harm. The events are cleared after it, so the close
    // below can only come from the bytes sent next.
    server->pushToAll({999, 999}, "nobody knows this");
    events = "";
    server->sendBytesToAll({0x88, 0x30, 0x1C, 0x24, 0, 0, 0, 0, 0x7F, 0xFF, 0xFF, 0xFF});
    ASSERT_TRUE(waitUntil([&] { return !events.empty(); }));
    EXPECT_EQ(events, "close ");
}

TEST_F(Connection, RequestsWithoutAReplyFailAndUncoverTheScreen) {
    shop->request("buy", {{"price", 500}});
    EXPECT_EQ(waitForMessages(1), Messages{"buy failed"}) << "a request without a connection must fail";
    EXPECT_EQ(coverText, "");

    enter();
    server->switches.isSilent = true;
    shop->request("buy", {{"price", 500}});
    passSeconds(10);
    shop->request("open");
    int coverCount = 0;
    // The new hook still sets the text that the other checks read, and also counts how often the
    // cover is shown from here on.
    hooks().showBusy = [&](const std::string& text) {
        coverText = text;
        ++coverCount;
    };
    // At 19.5 seconds nothing has failed yet. One second later "buy" has passed its limit of 20
    // seconds, while "open", sent at 10, has more than nine left and needs the cover.
    passSeconds(9.5);
    EXPECT_EQ(coverText, "lianjiezhong");
    EXPECT_TRUE(shop->receivedMessages.empty());
    passSeconds(1);
    EXPECT_EQ(waitForMessages(1), Messages{"buy failed"});
    EXPECT_EQ(coverText, "lianjiezhong");
    EXPECT_EQ(coverCount, 1) << "the cover lasts 20 seconds, so it must be shown again for the later request";
    passSeconds(10);
    EXPECT_EQ(waitForMessages(1), Messages{"open failed"});
    EXPECT_EQ(coverText, "");
    EXPECT_FALSE(shop->isWaiting("buy"));

    server->switches.isSilent = false;
    shop->request("buy", {{"price", 500}});
    server->dropConnections();
    EXPECT_EQ(waitForMessages(1), Messages{"buy failed"});
    EXPECT_EQ(coverText, "");
    EXPECT_FALSE(connection.isConnected());
}

TEST_F(Connection, ASilentServerIsNoticedAndTheClientCanReconnect) {
    std::string serverTime;
    hooks().showServerTime = [&](const std::string& time) { serverTime = time; };
    // In a battle, "quiet" leaves the screen uncovered, so a cover that appears below must come
    // from the missing heartbeats.
    isInBattle = true;
    enter();
    server->switches.setTimeOfDay(13 * 60 + 5);
    SocketManager::startHeartbeat();
    passSeconds(6);
    EXPECT_EQ(serverTime, "13:05");
    EXPECT_EQ(SocketManager::_isHearBeat, 0);

    events = "";
    server->switches.isSilent = true;
    shop->request("quiet", {{"price", 1}});
    passSeconds(11);
    EXPECT_EQ(coverText, "lianjiezhong")
        << "after two missing heartbeats, the screen must be covered even in a battle";
    server->switches.isSilent = false;
    passSeconds(5);
    EXPECT_EQ(coverText, "");
    server->switches.isSilent = true;
    passSeconds(60);
    EXPECT_EQ(events, "close ") << "a silent server must count as only one lost connection";
    EXPECT_EQ(shop->receivedMessages, Messages{"buy failed"});

    SocketManager::beginReconnection();
    EXPECT_EQ(coverText, "relianjie");
    // The player must not touch the game while there is no connection, however long this takes.
    server->switches.isSilent = false;
    // The text is emptied by hand. It can only return if the cover is shown again, which is needed
    // because a cover ends after 20 seconds.
    coverText = "";
    passSeconds(21);
    EXPECT_EQ(coverText, "relianjie");
    enter();
    EXPECT_EQ(coverText, "");
    SocketManager::startHeartbeat();
    shop->receivedMessages.clear();
    shop->request("open");
    EXPECT_EQ(waitForMessages(1), Messages{"open done"});
    // With heartbeats answered again, a quiet half minute must not end the connection.
    passSeconds(30);
    EXPECT_TRUE(connection.isConnected());
}

TEST_F(Connection, TwoModelsCanUseTheSameService) {
    enter();
    auto otherShop = make<ShopModel>();
    otherShop->initialize();
    otherShop->request("open");
    EXPECT_TRUE(waitUntil([&] { return !otherShop->receivedMessages.empty(); }));
    EXPECT_EQ(otherShop->receivedMessages, Messages{"open done"});
    EXPECT_TRUE(shop->receivedMessages.empty());
    // Both models listen for the same push. Disposing one may remove only its own listener, so the
    // push must still reach the other.
    otherShop->dispose();
    server->pushToAll(SOLD, {{"id", 3}});
    EXPECT_EQ(waitForMessages(1), Messages{"out 3"});
}

TEST_F(Connection, AFaultyListenerDoesNotStopMessagesToOthers) {
    const LogCapture expectedMistakes;
    enter();
    SocketManager::registerCallback({77, 1}, {owner.get(), [] { throw std::runtime_error("a bad day"); }});
    // The push for the faulty listener is sent first, so its error has already happened when the
    // next push is handled.
    server->pushToAll({77, 1}, 1);
    server->pushToAll(SOLD, {{"id", 3}});
    EXPECT_EQ(waitForMessages(1), Messages{"out 3"});
}

TEST_F(Connection, AnAttemptToConnectEndsAfterThirtySeconds) {
    connection.connect("127.0.0.1", 1);
    EXPECT_TRUE(waitUntil([&] { return !events.empty(); }));
    EXPECT_EQ(events, "error ");
    events = "";
    connection.connect("127.0.0.1", server->port());
    // The test moves the clock and fires the timers itself, so the attempt is still open after
    // 29.9 seconds. The next step passes the limit of 30.
    RealTime::step(29900);
    Timer::fireDue();
    EXPECT_EQ(events, "");
    RealTime::step(200);
    Timer::fireDue();
    EXPECT_EQ(events, "error ");
    // After the error, the abandoned attempt must not turn into a connection once the program runs
    // on.
    passSeconds(1);
    EXPECT_FALSE(connection.isConnected());
}

TEST_F(Connection, ThePlayerReadsOnceThatRepliesAreMissing) {
    // Each text is replaced by its key, so the checks show which notice was chosen.
    hooks().textFor = [](const std::string& key) { return key; };
    enter();
    server->switches.faultOf = [](Command command) {
        return command == BUY ? localserver::RequestFault::Lost : localserver::RequestFault::None;
    };
    shop->request("quiet", {{"price", 1}});
    passSeconds(21);
    EXPECT_EQ(messages, Messages{}) << "no message may appear for a request that does not cover the screen";
    shop->request("buy", {{"price", 1}});
    // The repeat is dropped and "open" is answered, so one notice is due.
    shop->request("buy", {{"price", 1}});
    shop->request("open");
    passSeconds(21);
    EXPECT_EQ(std::exchange(messages, {}), Messages{"common_noAnswer"});
    shop->receivedMessages.clear();
    shop->request("pay", {{"price", 1}});
    passSeconds(21);
    EXPECT_EQ(std::exchange(messages, {}), Messages{"shop_noAnswer"});
    EXPECT_EQ(shop->receivedMessages, (Messages{"out ", "buy failed", "open done"}))
        << "after a purchase without a reply, the client must load the shop again";

    passSeconds(2);
    shop->receivedMessages.clear();
    shop->request("pay", {{"price", 1}});
    shop->request("open");
    // Both requests fail at once, but the notice is held back until the player is in the game
    // again. It then appears for the purchase alone.
    server->dropConnections();
    EXPECT_EQ(waitForMessages(2), (Messages{"buy failed", "open failed"}));
    EXPECT_EQ(messages, Messages{}) << "no message may appear below the question whether to reconnect";
    enter();
    gameEvents().dispatch("BackInGame");
    EXPECT_EQ(messages, Messages{"shop_noAnswer"});
}

TEST_F(Connection, RepliesWithoutARequestReachOnlyListenersForPushes) {
    enter();
    server->pushToAll(OPEN, {{"wares", 1}});
    server->pushToAll(BUY, {});
    // This push is sent last over the same connection. When it arrives, the two replies before it
    // have been read and ignored, so the test needs no extra wait.
    server->pushToAll(SOLD, {{"id", 3}});
    EXPECT_EQ(waitForMessages(1), Messages{"out 3"});
}
