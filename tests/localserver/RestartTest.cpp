// What the players' file contains when the server restarts.
#include <sqlite3.h>
#include <sys/resource.h>

#include <csignal>
#include <fstream>

#include "game/Connected.h"
#include "game/OtherPlayer.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/BattleCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

using namespace localserver;

namespace {

struct Restarted : game::Connected {
    static constexpr int DAY = 24 * 3600, SATURDAY = 5;
    const std::string file = testing::TempDir() + "restart-test-" + std::to_string(getpid()) + ".db";
    Ref<Player> liu;

    Restarted() {
        std::remove(file.c_str());
        start();
        liu->user().set("playerName", "liu");
        liu->user().set("level", 40);
    }
    ~Restarted() override {
        server->dispose();
        server = make<Server>();
        std::remove(file.c_str());
    }

    /// Restarts the server. Only the saved data remains.
    void start() {
        const double clockShift = server->switches.clockShift;
        server->dispose();
        server = make<Server>(Server::Options{.file = file});
        server->switches.clockShift = clockShift;
        liu = server->players.of("liu");
    }
    std::size_t letters() { return Mailbox(*liu).letters().size(); }
};

/// The player liu buys things for one gold each, also while the file cannot be written.
struct Customer : Restarted {
    static constexpr int SHOP = 250, BUY = 1, GOLD = 100;
    sqlite3* reader = nullptr;
    rlimit unlimited{};
    Ref<game::OtherPlayer> line;

    Customer() {
        getrlimit(RLIMIT_FSIZE, &unlimited);
        std::signal(SIGXFSZ, SIG_IGN);
        sqlite3_open(file.c_str(), &reader);
        liu->set("gold", GOLD);
        open();
    }
    ~Customer() override {
        setrlimit(RLIMIT_FSIZE, &unlimited);
        sqlite3_close(reader);
    }

    void open() {
        server->on(SHOP, BUY, [this](Player& player) {
            player.spend("gold", 1);
            player.own("bought").set("times", player.number("gold"));
            server->players.common("sold").set("left", player.number("gold"));
            return result(1, "购买成功");
        });
        line = make<game::OtherPlayer>(*server, "liu", "liu");
        line->connect();
        ASSERT_TRUE(until([&] { return line->isAnswered(); }));
    }
    std::string buy() {
        line->send(SHOP, BUY);
        EXPECT_TRUE(until([&] { return line->isAnswered(); }));
        return line->lastReply["msg"].toText();
    }
    void run(const char* command) {
        EXPECT_EQ(sqlite3_exec(reader, command, nullptr, nullptr, nullptr), SQLITE_OK) << command;
    }
    int inFile(const char* question) {
        sqlite3_stmt* row = nullptr;
        EXPECT_EQ(sqlite3_prepare_v2(reader, question, -1, &row, nullptr), SQLITE_OK);
        EXPECT_EQ(sqlite3_step(row), SQLITE_ROW);
        const int number = sqlite3_column_int(row, 0);
        sqlite3_finalize(row);
        return number;
    }
    void allowFiles(rlim_t size) {
        const rlimit limit{size, unlimited.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    void expectKept(int gold) {
        line->dispose();
        start();
        EXPECT_EQ(liu->number("gold"), gold);
        EXPECT_EQ(liu->own("bought")["times"].toInt(), gold);
        EXPECT_EQ(server->players.common("sold")["left"].toInt(), gold);
    }
};

}  // namespace

TEST_F(Restarted, WhoIsAwayIsPaidOnceForHisFights) {
    Merits(*server, *liu).count(game::RankListVO::SINGLES, true);
    server->switches.clockShift += 32 * DAY;
    Merits(*server, *liu).settle();
    const std::size_t paid = letters();
    EXPECT_GE(paid, 2u);
    start();
    Merits(*server, *liu).settle();
    EXPECT_EQ(letters(), paid);
}

TEST_F(Restarted, AnEventThatWasWishedForGoesOn) {
    using game::AdventureCmd;
    const auto ask = [&](int cmd) {
        const Value reply = (*server->on.find(AdventureCmd::DEST, cmd))(*liu, Value::object({{"num", 1}}));
        server->players.save(*liu);
        return reply;
    };
    while (weekdayOf(today(*server)) != SATURDAY)
        server->switches.clockShift += DAY;
    constexpr int LETTERS = 48;
    wishForActivity(*server, LETTERS);
    recordPayment(*liu, {500, today(*server)});
    EXPECT_EQ(ask(AdventureCmd::SEE_LOVE_LETTER_GIRL)["letter"].toInt(), 1);
    ask(AdventureCmd::GIVE_LOVE_LETTER_GIRL);
    server->players.saveChanged();
    start();
    EXPECT_EQ(ask(AdventureCmd::SEE_LOVE_LETTER_GIRL)["letter"].toInt(), 0) << "he has opened it";
}

TEST_F(Customer, PaysNothingWhileTheFileIsLocked) {
    EXPECT_EQ(buy(), "购买成功");
    run("BEGIN; SELECT * FROM player");
    EXPECT_EQ(buy(), "购买成功") << "somebody reads the file";
    run("COMMIT; BEGIN EXCLUSIVE");
    EXPECT_EQ(buy(), "服务器暂时无法存档，请稍后再试");
    EXPECT_EQ(liu->number("gold"), GOLD - 2);
    line->send(game::LoginCmd::DEST, game::LoginCmd::ENTER_GAME);
    EXPECT_TRUE(until([&] { return line->isAnswered(); }));
    EXPECT_TRUE(line->lastReply.has("playerVO")) << "who comes back is not sent away";
    line->send(game::BattleCmd::DEST, game::BattleCmd::SURRENDER);
    EXPECT_TRUE(until([&] { return line->isAnswered(); }));
    EXPECT_EQ(line->lastReply["msg"].toText(), "战斗已经结束") << "nor is anybody kept in a battle";
    run("COMMIT");
    EXPECT_EQ(buy(), "购买成功");
    expectKept(GOLD - 3);
}

TEST_F(Customer, LosesNothingThatTheFileCouldNotTakeAtOnce) {
    allowFiles(4096);
    EXPECT_EQ(buy(), "操作已完成，但服务器暂时无法存档，稍后会自动补存");
    EXPECT_EQ(buy(), "服务器暂时无法存档，请稍后再试");
    line->leave();
    pass(1);
    allowFiles(unlimited.rlim_cur);
    pass(4);
    EXPECT_EQ(inFile("SELECT kept ->> '$.user.gold' FROM player"), GOLD - 1);
    EXPECT_EQ(inFile("SELECT kept ->> '$.left' FROM common WHERE feature = 'sold'"), GOLD - 1);
}

TEST_F(Customer, HasWhatCouldOnlyBeSavedAsTheServerEnded) {
    allowFiles(4096);
    buy();
    allowFiles(unlimited.rlim_cur);
    expectKept(GOLD - 1);
}

TEST_F(Restarted, AFileThatCanNotBeReadIsLeftAlone) {
    std::ofstream(file + ".other") << std::string(5000, 'x');
    EXPECT_THROW(Players(file + ".other"), std::runtime_error);
    std::remove((file + ".other").c_str());
}
