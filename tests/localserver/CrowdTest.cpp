// One client must not keep other players from playing, however much it sends.
#include "game/Connected.h"
#include "game/OtherPlayer.h"

using namespace game;

namespace {

struct Crowd : Connected {
    static constexpr int SHOP = 250, BUY = 1;
    int sold = 0;

    Crowd() {
        server->on(SHOP, BUY, [this] { ++sold; });
    }
    Ref<OtherPlayer> player(const std::string& name) {
        const auto one = make<OtherPlayer>(*server, name, name);
        one->connect();
        EXPECT_TRUE(until([&] { return one->isAnswered(); })) << name;
        return one;
    }
};

}  // namespace

TEST_F(Crowd, SilentLinesKeepNobodyOut) {
    std::vector<Ref<TcpClient>> silent;
    for (int i = 0; i < 300; ++i) {
        silent.push_back(make<TcpClient>());
        silent.back()->connect("127.0.0.1", server->port());
    }
    const auto open = [&] {
        return std::ranges::count_if(silent, &TcpClient::isConnected, &Ref<TcpClient>::get);
    };
    const auto wei = player("wei");
    EXPECT_LE(open(), 200);
    pass(11);
    EXPECT_EQ(open(), 0);
    EXPECT_TRUE(wei->player().isOnline());
}

TEST_F(Crowd, WhoAsksForAHeapOfThingsWaitsForThemHimself) {
    const auto greedy = player("cao"), modest = player("wei");
    constexpr int HEAP = 2000;
    for (int i = 0; i < HEAP; ++i)
        greedy->send(SHOP, BUY);
    modest->send(SHOP, BUY);
    ASSERT_TRUE(until([&] { return modest->isAnswered(); }));
    EXPECT_LT(sold, HEAP / 10);
    // Requests that arrived before the player left are still carried out.
    greedy->leave();
    EXPECT_TRUE(until([&] { return sold == HEAP + 1; }));
    EXPECT_TRUE(until([&] { return !greedy->player().isOnline(); }));
}

TEST_F(Crowd, NobodySendsMoreThanPlayersDo) {
    const auto swelling = player("cao"), flooding = player("sun");
    const Value same = std::string(16000, 'x');
    swelling->send(SHOP, BUY, Value::object({{"list", Value::array(std::vector<Value>(2000, same))}}));
    for (int i = 0; i < 100; ++i)
        flooding->send(SHOP, BUY, Value::object({{"text", same}}));
    EXPECT_TRUE(until([&] { return !swelling->player().isOnline() && !flooding->player().isOnline(); }));
    EXPECT_LT(sold, 50);
}

TEST_F(Crowd, WhoMakesNoCharacterLeavesNothingBehind) {
    const auto wei = player("wei");
    const std::size_t known = server->players.all().size();
    for (int i = 0; i < 50; ++i)
        server->players.signIn("passer-by " + std::to_string(i));
    EXPECT_EQ(server->players.all().size(), known);

    const auto verify = [&] {
        return ask(LoginCmd::DEST, LoginCmd::VERIFY_SOCKET,
                   Value::object({{"p_uid", "new"}, {"token", server->players.tokenOf("new")}}));
    };
    connect();
    EXPECT_EQ(verify()["result"].toInt(), 1);
    EXPECT_EQ(server->players.all().size(), known + 1);
    connection.disconnect("the line is lost while he thinks of a name");
    EXPECT_TRUE(until([&] { return server->players.all().size() == known; }));
    connect();
    EXPECT_EQ(verify()["result"].toInt(), 1) << "and he goes on";
}
