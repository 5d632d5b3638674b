// One client must not keep other players from playing, however much it sends.
#include "game/ConnectedTest.h"
#include "game/OtherPlayer.h"

using namespace game;

namespace {

struct Crowd : ConnectedTest {
    static constexpr Command BUY{250, 1};
    // Counts the requests that the server has carried out, not those that were sent. The
    // difference shows how far it has got with a client's requests.
    int soldCount = 0;

    Crowd() {
        server->on(BUY, [this] { ++soldCount; });
    }
    // Connects another player and waits for the replies to his first requests, so that he is
    // online when the test goes on. After a timeout the client is still returned, and the failure
    // shows his name.
    Ref<OtherPlayer> signInAs(const std::string& name) {
        const auto client = make<OtherPlayer>(*server, name, name);
        client->connect();
        EXPECT_TRUE(waitUntil([&] { return client->hasAllReplies(); })) << name;
        return client;
    }
};

}  // namespace

TEST_F(Crowd, SilentConnectionsDoNotKeepPlayersOut) {
    std::vector<Ref<TcpClient>> silentClients;
    // These clients connect but send nothing, not even a request to sign in.
    for (int i = 0; i < 300; ++i) {
        silentClients.push_back(make<TcpClient>());
        silentClients.back()->connect("127.0.0.1", server->port());
    }
    const auto connectedCount = [&] {
        return std::ranges::count_if(silentClients, &TcpClient::isConnected, &Ref<TcpClient>::get);
    };
    const auto wei = signInAs("wei");
    // The new player got in although 300 connections were opened before his. At most 200 of them
    // may still be open at this point.
    EXPECT_LE(connectedCount(), 200);
    // Connections that do not sign in are closed within 11 seconds, while the signed-in player
    // stays.
    passSeconds(11);
    EXPECT_EQ(connectedCount(), 0);
    EXPECT_TRUE(wei->player().isOnline());
}

TEST_F(Crowd, APlayerWhoseDeviceHasLostTheNetworkIsDisconnected) {
    // The second client sends no heartbeat at all. The time limit must not apply to him, as the
    // last check shows.
    const auto wei = signInAs("wei"), clientWithoutHeartbeats = signInAs("cao");
    const auto sendHeartbeat = [&] { wei->send(LoginCmd::HEARTBEAT, "ping"); };
    sendHeartbeat();
    passSeconds(28);
    // Any request shows that the client is still there.
    wei->send(BUY);
    // The heartbeat is now 56 seconds old, but the request in between has started the time limit
    // again.
    passSeconds(28);
    EXPECT_TRUE(wei->player().isOnline());
    sendHeartbeat();
    passSeconds(1);
    // The computer sleeps for an hour. Then the client needs a moment to send again.
    runOnce(3600 * 1000);
    // The hour of sleep must not count as silence of the client, so he is still online ten seconds
    // later.
    passSeconds(10);
    EXPECT_TRUE(wei->player().isOnline());
    sendHeartbeat();
    // The limit lies between 28 and 31 seconds: a silence of 28 was accepted above, and one of 31
    // ends the connection.
    passSeconds(31);
    EXPECT_FALSE(wei->player().isOnline());
    EXPECT_TRUE(clientWithoutHeartbeats->player().isOnline());
}

TEST_F(Crowd, APlayerWithManyRequestsDoesNotDelayOthers) {
    const auto frequentSender = signInAs("cao"), otherPlayer = signInAs("wei");
    constexpr int MANY_REQUESTS = 2000;
    // All these requests are sent before the other player's single one, so he would wait for all
    // of them if the server worked strictly in the order of arrival.
    for (int i = 0; i < MANY_REQUESTS; ++i)
        frequentSender->send(BUY);
    otherPlayer->send(BUY);
    ASSERT_TRUE(waitUntil([&] { return otherPlayer->hasAllReplies(); }));
    // When the other player has his reply, fewer than 200 of the 2000 requests may have been
    // carried out.
    EXPECT_LT(soldCount, MANY_REQUESTS / 10);
    // Requests that arrived before the player left are still carried out.
    frequentSender->leave();
    // The one additional request is that of the other player.
    EXPECT_TRUE(waitUntil([&] { return soldCount == MANY_REQUESTS + 1; }));
    EXPECT_TRUE(waitUntil([&] { return !frequentSender->player().isOnline(); }));
}

TEST_F(Crowd, ClientsThatSendFarTooMuchAreDisconnected) {
    const auto senderOfLargeRequest = signInAs("cao"), senderOfManyRequests = signInAs("sun");
    const Value longText = std::string(16000, 'x');
    // One request of 32 million characters tests the limit for a single message. The 100 smaller
    // requests below, 1.6 million characters together, test the limit for what may pile up.
    senderOfLargeRequest->send(BUY, {{"list", Value::array(std::vector<Value>(2000, longText))}});
    for (int i = 0; i < 100; ++i)
        senderOfManyRequests->send(BUY, {{"text", longText}});
    EXPECT_TRUE(waitUntil([&] {
        return !senderOfLargeRequest->player().isOnline() && !senderOfManyRequests->player().isOnline();
    }));
    // The two clients sent 101 requests in all. Unlike after an ordinary departure, the waiting
    // ones are dropped and not carried out.
    EXPECT_LT(soldCount, 50);
}

TEST_F(Crowd, APlayerWithoutACharacterIsRemovedWhenHeDisconnects) {
    const auto wei = signInAs("wei");
    const std::size_t playerCount = server->players.all().size();
    // A token alone must not create a player, otherwise each passer-by would stay in the list.
    for (int i = 0; i < 50; ++i)
        server->players.createToken("passer-by " + std::to_string(i));
    EXPECT_EQ(server->players.all().size(), playerCount);

    const auto verify = [&] {
        return sendRequest(LoginCmd::VERIFY_SOCKET,
                           {{"p_uid", "new"}, {"token", server->players.tokenOf("new")}});
    };
    connect();
    EXPECT_EQ(verify()["result"].toInt(), 1);
    // The player is created when he signs in with his token, and is removed again below because he
    // has no character yet.
    EXPECT_EQ(server->players.all().size(), playerCount + 1);
    connection.disconnect("the connection is lost before the player has chosen a name");
    EXPECT_TRUE(waitUntil([&] { return server->players.all().size() == playerCount; }));
    connect();
    EXPECT_EQ(verify()["result"].toInt(), 1)
        << "the same token must work again after the connection was lost";
}
