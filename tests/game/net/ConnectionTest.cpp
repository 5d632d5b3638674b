#include "engine/core/Guard.h"
#include "game/Connected.h"
#include "game/base/Model.h"
#include "support/Logged.h"

using namespace game;

namespace {

constexpr int SHOP = 90, OPEN = 1, BUY = 2, GONE_OUT = 3;

struct ShopModel : Model {
    std::vector<std::string> heard;
    Value lastValue, lastRequest;

    void initialize() override {
        addService("open", SHOP, OPEN, &ShopModel::onOpen);
        addService("buy", SHOP, BUY, &ShopModel::onBuy, {.once = true});
        addService("quiet", SHOP, BUY, &ShopModel::onBuy, {.covers = false});
        addService("pay", SHOP, BUY, &ShopModel::onBuy,
                   {.once = true, .unanswered = Unanswered::MaybePaid, .asksAgain = "open"});
        addService("state", SHOP, OPEN, &ShopModel::onState, {.result = ResultAt::None});
        addPush(SHOP, GONE_OUT,
                [this](const Reply& push) { heard.push_back("out " + push.value["id"].toText()); });
    }
    void onOpen(const Reply& reply) { hear("open", reply); }
    void onState(const Reply& reply) { hear("state", reply); }
    void onBuy(const Reply& reply) { hear("buy", reply); }
    void hear(const std::string& what, const Reply& reply) {
        heard.push_back(what + (reply.acceptedOrTold() ? " done" : " failed"));
        lastValue = reply.value;
        lastRequest = reply.request;
    }
};

struct Connection : Connected {
    Ref<ShopModel> shop = make<ShopModel>();

    Connection() {
        shop->initialize();
        server->on.instead(SHOP, OPEN, [] {
            return localserver::done({{"wares", Value::array({1, 2, 3})}});
        });
        server->on.instead(SHOP, BUY, [](localserver::Player& player, const Value& request) {
            if (!player.spend("silver", request["price"].toInt()))
                return localserver::refused("银币不足");
            player.push(SHOP, GONE_OUT, request);
            return localserver::done();
        });
    }
    ~Connection() override { shop->dispose(); }

    std::vector<std::string> heardAfter(std::size_t count) {
        EXPECT_TRUE(until([&] { return shop->heard.size() >= count; }));
        return std::exchange(shop->heard, {});
    }
    using Heard = std::vector<std::string>;
};

}  // namespace

TEST_F(Connection, RepliesAndPushesReachWhoTheyAreFor) {
    enter();
    const Value order = Value::object({{"id", 7}, {"price", 500}});
    shop->request("buy", order);
    EXPECT_EQ(busy, "lianjiezhong");
    EXPECT_EQ(heardAfter(2), (Heard{"buy done", "out 7"}));
    EXPECT_EQ(shop->lastRequest, order);
    EXPECT_EQ(busy, "");
    EXPECT_EQ(player().number("silver"), 199500);

    shop->request("buy", {{"price", 1000000}});
    EXPECT_EQ(heardAfter(1), Heard{"buy failed"});
    EXPECT_EQ(messages, Heard{"银币不足"});

    shop->request("open");
    EXPECT_EQ(heardAfter(1), Heard{"open done"});
    EXPECT_EQ(server->lastRequest(SHOP, OPEN)["a1"].toText(), "1");

    server->switches.statusNext = 2;
    shop->request("open");
    EXPECT_EQ(heardAfter(1), Heard{"open failed"});
    EXPECT_TRUE(shop->lastValue.isNone());
}

TEST_F(Connection, ARefusalHasThePageReadAgainAndIsNoStateItself) {
    enter();
    shop->request("pay", {{"price", 1000000}});
    EXPECT_EQ(heardAfter(2), (Heard{"buy failed", "open done"}));
    shop->request("open", {{"page", 3}});
    shop->request("pay", {{"price", 1000000}});
    EXPECT_EQ(heardAfter(3), (Heard{"open done", "buy failed", "open done"}));
    EXPECT_EQ(server->lastRequest(SHOP, OPEN)["page"].toInt(), 3) << "the page that he looks at";
    server->switches.refuseNext = "请稍后再试";
    shop->request("state");
    EXPECT_EQ(heardAfter(1), Heard{"state failed"});
    EXPECT_TRUE(shop->lastValue.isNone());
    EXPECT_EQ(messages, (Heard{"银币不足", "银币不足", "请稍后再试"}));
}

TEST_F(Connection, AModelThatFailsDoesNotEndTheConversation) {
    enter();
    const Logged expected;
    std::string reported;
    engine::setErrorHandler([&](std::string_view message) { reported = message; });
    SocketManager::sendMessage(SHOP, OPEN, Value::object(),
                               {ear.get(), [] { throw std::runtime_error("no such ware"); }});
    EXPECT_TRUE(until([&] { return !reported.empty(); }));
    engine::setErrorHandler(nullptr);
    EXPECT_EQ(reported, "no such ware");
    EXPECT_EQ(busy, "");
    shop->request("open");
    EXPECT_EQ(heardAfter(1), Heard{"open done"});
}

TEST_F(Connection, TheServerMakesOneRequestGoWrongOnDemand) {
    using localserver::Mishap;
    const struct {
        Mishap mishap;
        Heard atOnce, later;
        int spent;
    } cases[] = {{Mishap::Late, {}, {"out 7", "buy done"}, 1},
                 {Mishap::Refused, {"buy failed"}, {}, 0},
                 {Mishap::Lost, {"out 7"}, {"buy failed"}, 1}};
    enter();
    for (const auto& one : cases) {
        const int before = player().number("silver");
        server->switches.next = one.mishap;
        shop->request("buy", {{"id", 7}, {"price", 1}});
        pass(1);
        EXPECT_EQ(std::exchange(shop->heard, {}), one.atOnce);
        pass(20);
        EXPECT_EQ(std::exchange(shop->heard, {}), one.later);
        EXPECT_EQ(before - player().number("silver"), one.spent);
    }
}

TEST_F(Connection, ADoubledReplyCountsOnceAndACutLineFailsTheRequest) {
    enter();
    server->switches.next = localserver::Mishap::Doubled;
    shop->request("open");
    pass(1);
    EXPECT_EQ(std::exchange(shop->heard, {}), Heard{"open done"});
    server->switches.next = localserver::Mishap::Cut;
    shop->request("buy", {{"price", 500}});
    EXPECT_EQ(heardAfter(1), Heard{"buy failed"});
    EXPECT_EQ(player().number("silver"), 199500);
}

TEST_F(Connection, NobodyPaysTwiceAndTheLastReplyUncoversTheScreen) {
    enter();
    shop->request("buy", {{"price", 500}});
    shop->request("buy", {{"price", 500}});
    shop->request("open");
    EXPECT_TRUE(shop->isWaiting("buy"));
    while (shop->heard.empty()) {
        EXPECT_EQ(busy, "lianjiezhong");
        turn();
    }
    EXPECT_EQ(heardAfter(3).size(), 3u);
    EXPECT_EQ(player().number("silver"), 199500);
    EXPECT_EQ(busy, "");
}

TEST_F(Connection, WhatWasAskedBeforeABattleDoesNotCoverItsBoard) {
    enter();
    server->switches.next = localserver::Mishap::Lost;
    shop->request("open");
    EXPECT_EQ(busy, "lianjiezhong");
    isInBattle = true;
    shop->request("quiet", {{"price", 1}});
    EXPECT_EQ(busy, "");
    shop->request("buy", {{"price", 1}});
    EXPECT_EQ(busy, "lianjiezhong");
    // The server also sends a push for each purchase.
    EXPECT_EQ(heardAfter(4).size(), 4u);
    EXPECT_EQ(busy, "");
    server->dropConnections();
    EXPECT_EQ(heardAfter(1), Heard{"open failed"});
}

TEST_F(Connection, WhoeverWaitsInABattleWaitsInHisSleep) {
    enter();
    server->switches.silent = true;
    shop->request("open");
    pass(10);
    shop->request("buy", {{"price", 1}});
    isInBattle = true;
    pass(11);
    EXPECT_EQ(heardAfter(1), Heard{"open failed"});
    EXPECT_EQ(busy, "");
    EXPECT_GT(Timer::nextDue(), 0) << "the program would turn without a rest";
}

TEST_F(Connection, FramesArriveSplitCompressedJoinedAndAmongNonsense) {
    enter();
    server->switches.compressed = true;
    shop->request("open");
    EXPECT_EQ(heardAfter(1), Heard{"open done"});
    server->switches.split = true;
    server->sendAll({1, 2, 3});
    shop->request("open");
    shop->request("buy", {{"id", 1}, {"price", 1}});
    EXPECT_EQ(heardAfter(3), (Heard{"open done", "buy done", "out 1"}));

    server->switches.split = false;
    server->pushAll(999, 999, "nobody knows this");
    events = "";
    server->sendAll({0x88, 0x30, 0x1C, 0x24, 0, 0, 0, 0, 0x7F, 0xFF, 0xFF, 0xFF});
    ASSERT_TRUE(until([&] { return !events.empty(); }));
    EXPECT_EQ(events, "close ");
}

TEST_F(Connection, WhatGetsNoAnswerFailsAndEveryLockComesOff) {
    shop->request("buy", {{"price", 500}});
    EXPECT_EQ(heardAfter(1), Heard{"buy failed"}) << "not connected";
    EXPECT_EQ(busy, "");

    enter();
    server->switches.silent = true;
    shop->request("buy", {{"price", 500}});
    pass(10);
    shop->request("open");
    int covers = 0;
    hooks().showBusy = [&](const std::string& text) {
        busy = text;
        ++covers;
    };
    pass(9.5);
    EXPECT_EQ(busy, "lianjiezhong");
    EXPECT_TRUE(shop->heard.empty());
    pass(1);
    EXPECT_EQ(heardAfter(1), Heard{"buy failed"});
    EXPECT_EQ(busy, "lianjiezhong");
    EXPECT_EQ(covers, 1) << "the cover lasts 20 seconds, and another request began later";
    pass(10);
    EXPECT_EQ(heardAfter(1), Heard{"open failed"});
    EXPECT_EQ(busy, "");
    EXPECT_FALSE(shop->isWaiting("buy"));

    server->switches.silent = false;
    shop->request("buy", {{"price", 500}});
    server->dropConnections();
    EXPECT_EQ(heardAfter(1), Heard{"buy failed"});
    EXPECT_EQ(busy, "");
    EXPECT_FALSE(connection.isConnected());
}

TEST_F(Connection, ASilentServerIsNoticedAndANewConnectionGoesOn) {
    std::string clock;
    hooks().serverTime = [&](const std::string& time) { clock = time; };
    isInBattle = true;
    enter();
    server->switches.setTimeOfDay(13 * 60 + 5);
    SocketManager::startHeartbeat();
    pass(6);
    EXPECT_EQ(clock, "13:05");
    EXPECT_EQ(SocketManager::_isHearBeat, 0);

    events = "";
    server->switches.silent = true;
    shop->request("quiet", {{"price", 1}});
    pass(11);
    EXPECT_EQ(busy, "lianjiezhong") << "two beats were missed in a battle";
    server->switches.silent = false;
    pass(5);
    EXPECT_EQ(busy, "");
    server->switches.silent = true;
    pass(60);
    EXPECT_EQ(events, "close ") << "one silence is one loss";
    EXPECT_EQ(shop->heard, Heard{"buy failed"});

    SocketManager::reConnectAction();
    EXPECT_EQ(busy, "relianjie");
    // The player must not touch the game while there is no connection, however long this takes.
    server->switches.silent = false;
    busy = "";
    pass(21);
    EXPECT_EQ(busy, "relianjie");
    enter();
    EXPECT_EQ(busy, "");
    SocketManager::startHeartbeat();
    shop->heard.clear();
    shop->request("open");
    EXPECT_EQ(heardAfter(1), Heard{"open done"});
    pass(30);
    EXPECT_TRUE(connection.isConnected());
}

TEST_F(Connection, TwoFeaturesMayShareAServiceAndOneMayLeave) {
    enter();
    auto other = make<ShopModel>();
    other->initialize();
    other->request("open");
    EXPECT_TRUE(until([&] { return !other->heard.empty(); }));
    EXPECT_EQ(other->heard, Heard{"open done"});
    EXPECT_TRUE(shop->heard.empty());
    other->dispose();
    server->pushAll(SHOP, GONE_OUT, Value::object({{"id", 3}}));
    EXPECT_EQ(heardAfter(1), Heard{"out 3"});
}

TEST_F(Connection, OneFaultyListenerCostsNobodyElseHisMessage) {
    const Logged expected;
    enter();
    SocketManager::registerCallback(77, 1, {ear.get(), [] { throw std::runtime_error("a bad day"); }});
    server->pushAll(77, 1, 1);
    server->pushAll(SHOP, GONE_OUT, Value::object({{"id", 3}}));
    EXPECT_EQ(heardAfter(1), Heard{"out 3"});
}

TEST_F(Connection, AnAttemptEndsInTime) {
    connection.connect("127.0.0.1", 1);
    EXPECT_TRUE(until([&] { return !events.empty(); }));
    EXPECT_EQ(events, "error ");
    events = "";
    connection.connect("127.0.0.1", server->port());
    RealTime::step(29900);
    Timer::fireDue();
    EXPECT_EQ(events, "");
    RealTime::step(200);
    Timer::fireDue();
    EXPECT_EQ(events, "error ");
    pass(1);
    EXPECT_FALSE(connection.isConnected());
}

TEST_F(Connection, ThePlayerIsToldOnceOfWhatIsNeverAnswered) {
    hooks().language = [](const std::string& key) { return key; };
    enter();
    server->switches.mishapOf = [](int dest, int cmd) {
        return dest == SHOP && cmd == BUY ? localserver::Mishap::Lost : localserver::Mishap::None;
    };
    shop->request("quiet", {{"price", 1}});
    pass(21);
    EXPECT_EQ(messages, Heard{}) << "he has not waited for it";
    shop->request("buy", {{"price", 1}});
    shop->request("buy", {{"price", 1}});
    shop->request("open");
    pass(21);
    EXPECT_EQ(std::exchange(messages, {}), Heard{"common_noAnswer"});
    shop->heard.clear();
    shop->request("pay", {{"price", 1}});
    pass(21);
    EXPECT_EQ(std::exchange(messages, {}), Heard{"shop_noAnswer"});
    EXPECT_EQ(shop->heard, (Heard{"out ", "buy failed", "open done"})) << "what was bought is read again";

    pass(2);
    shop->heard.clear();
    shop->request("pay", {{"price", 1}});
    shop->request("open");
    server->dropConnections();
    EXPECT_EQ(heardAfter(2), (Heard{"buy failed", "open failed"}));
    EXPECT_EQ(messages, Heard{}) << "the question to connect again covers everything";
    enter();
    gameEvents().dispatch("BackInGame");
    EXPECT_EQ(messages, Heard{"shop_noAnswer"});
}

TEST_F(Connection, AReplyThatNobodyAskedForReachesOnlyWhoListensForPushes) {
    enter();
    server->pushAll(SHOP, OPEN, Value::object({{"wares", 1}}));
    server->pushAll(SHOP, BUY, {});
    server->pushAll(SHOP, GONE_OUT, Value::object({{"id", 3}}));
    EXPECT_EQ(heardAfter(1), Heard{"out 3"});
}
