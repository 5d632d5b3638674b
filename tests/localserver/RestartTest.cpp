// What the players' file contains when the server restarts.
#include <sqlite3.h>
#include <sys/resource.h>

#include <csignal>
#include <fstream>

#include "game/ConnectedTest.h"
#include "game/OtherPlayer.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

using namespace localserver;

namespace {

struct Restarted : game::ConnectedTest {
    static constexpr int DAY = 24 * 3600, SATURDAY = 5;
    const std::string file = testing::TempDir() + "restart-test-" + std::to_string(getpid()) + ".db";
    Ref<Player> liu;

    Restarted() {
        std::remove(file.c_str());
        restart();
        liu->userData().set("playerName", "liu");
        liu->userData().set("level", 40);
    }
    ~Restarted() override {
        server->dispose();
        server = make<Server>();
        std::remove(file.c_str());
    }

    /// Restarts the server. Only the saved data remains.
    void restart() {
        const double clockShift = server->switches.clockShiftSeconds;
        server->dispose();
        server = make<Server>(Server::Options{.file = file});
        server->switches.clockShiftSeconds = clockShift;
        liu = server->players.findOrCreate("liu");
    }
    std::size_t letterCount() { return Mailbox(*liu).letters().size(); }
};

/// A server with a shop, in which the player liu buys things for one gold each. The tests can prevent the
/// server from writing the players' file.
struct Customer : Restarted {
    static constexpr game::Command BUY{250, 1};
    static constexpr int GOLD = 100;
    sqlite3* database = nullptr;
    rlimit usualLimit{};
    Ref<game::OtherPlayer> client;

    Customer() {
        getrlimit(RLIMIT_FSIZE, &usualLimit);
        std::signal(SIGXFSZ, SIG_IGN);
        sqlite3_open(file.c_str(), &database);
        liu->set("gold", GOLD);
        openShop();
    }
    ~Customer() override {
        setrlimit(RLIMIT_FSIZE, &usualLimit);
        sqlite3_close(database);
    }

    void openShop() {
        server->on(BUY, [this](Player& player) {
            player.spend("gold", 1);
            player.own("bought").set("times", player.number("gold"));
            server->players.sharedData("sold").set("left", player.number("gold"));
            return result(1, "购买成功");
        });
        client = make<game::OtherPlayer>(*server, "liu", "liu");
        client->connect();
        ASSERT_TRUE(waitUntil([&] { return client->hasAllReplies(); }));
    }
    std::string buy() {
        client->send(BUY);
        EXPECT_TRUE(waitUntil([&] { return client->hasAllReplies(); }));
        return client->lastReply["msg"].toText();
    }
    void run(const char* command) {
        EXPECT_EQ(sqlite3_exec(database, command, nullptr, nullptr, nullptr), SQLITE_OK) << command;
    }
    int numberInFile(const char* query) {
        sqlite3_stmt* row = nullptr;
        EXPECT_EQ(sqlite3_prepare_v2(database, query, -1, &row, nullptr), SQLITE_OK);
        EXPECT_EQ(sqlite3_step(row), SQLITE_ROW);
        const int number = sqlite3_column_int(row, 0);
        sqlite3_finalize(row);
        return number;
    }
    void setMaxFileSize(rlim_t size) {
        const rlimit limit{size, usualLimit.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    void expectGoldAfterRestart(int gold) {
        client->dispose();
        restart();
        EXPECT_EQ(liu->number("gold"), gold);
        EXPECT_EQ(liu->own("bought")["times"].toInt(), gold);
        EXPECT_EQ(server->players.sharedData("sold")["left"].toInt(), gold);
    }
};

}  // namespace

TEST_F(Restarted, AnAbsentPlayerIsRewardedOnlyOnceForEachPeriod) {
    Merits(*server, *liu).recordFight(game::RankListVO::SINGLES, true);
    server->switches.clockShiftSeconds += 32 * DAY;
    Merits(*server, *liu).rewardEndedPeriods();
    const std::size_t letterCountBefore = letterCount();
    EXPECT_GE(letterCountBefore, 2u);
    restart();
    Merits(*server, *liu).rewardEndedPeriods();
    EXPECT_EQ(letterCount(), letterCountBefore);
}

TEST_F(Restarted, APlayerWithMeritIsRewardedOnceForEachDayOnWhichHeSignsIn) {
    const auto signInAfter = [this](int days) {
        server->switches.clockShiftSeconds += days * DAY;
        server->on.notifyEntered(*liu);
        server->players.save(*liu);
        const Mailbox mailbox(*liu);
        return std::ranges::count(mailbox.letters().items(), "每日竞技奖励",
                                  [](const Value& letter) { return letter["mtitle"].toText(); });
    };
    Merits(*server, *liu).recordFight(game::RankListVO::SINGLES, false);
    EXPECT_EQ(signInAfter(1), 0) << "without merit, the arena must not bring a reward";
    EXPECT_EQ(signInAfter(1), 0);

    Merits(*server, *liu).recordFight(game::RankListVO::SINGLES, true);
    const auto rewardsForOneDay = signInAfter(1);
    EXPECT_GE(rewardsForOneDay, 1);
    restart();
    EXPECT_EQ(signInAfter(0), rewardsForOneDay);
    EXPECT_EQ(signInAfter(0), rewardsForOneDay);
    EXPECT_EQ(signInAfter(1), 2 * rewardsForOneDay) << "yesterday, the player signed in without a fight";
    EXPECT_EQ(signInAfter(3), 3 * rewardsForOneDay) << "on two of the three days, the player was away";
}

TEST_F(Restarted, AMissionThatTheServerHasForgottenCostsNoStamina) {
    const auto signIn = [&] { server->on.notifyEntered(*liu); };
    const auto beginMission = [&] {
        (*server->on.find(game::CardSetCmd::OPEN_CARD))(*liu, {});
        (*server->on.find(game::MapCmd::FIGHT_NPC))(*liu, {{"hero_order_id", 162001}});
        ASSERT_TRUE(Battle::of(*liu));
    };
    liu->userData().set("order", 50);
    liu->userData().set("max_order", 100);
    liu->addCard(Card::SHU_SPEARMAN, 9);
    signIn();
    const int stamina = liu->number("order"), price = game::StaminaRules::PER_FIGHT;
    beginMission();
    signIn();
    EXPECT_EQ(liu->number("order"), stamina - price) << "the battle still goes on";
    restart();
    for (int visit = 1; visit <= 2; ++visit) {
        signIn();
        EXPECT_EQ(liu->number("order"), stamina) << "at visit " << visit;
    }

    beginMission();
    Battle::of(*liu)->surrender(*liu);
    restart();
    signIn();
    EXPECT_EQ(liu->number("order"), stamina - price) << "the player has given up";
}

TEST_F(Restarted, AnActivityThatWasStartedByHandContinues) {
    using game::AdventureCmd;
    const auto requestAdventure = [&](game::Command command) {
        const Value reply = (*server->on.find(command))(*liu, {{"num", 1}});
        server->players.save(*liu);
        return reply;
    };
    while (weekdayOf(today(*server)) != SATURDAY)
        server->switches.clockShiftSeconds += DAY;
    constexpr int LETTERS = 48;
    startActivityToday(*server, LETTERS);
    recordPayment(*liu, {500, today(*server)});
    EXPECT_EQ(requestAdventure(AdventureCmd::SEE_LOVE_LETTER_GIRL)["letter"].toInt(), 1);
    requestAdventure(AdventureCmd::GIVE_LOVE_LETTER_GIRL);
    server->players.saveChanged();
    restart();
    EXPECT_EQ(requestAdventure(AdventureCmd::SEE_LOVE_LETTER_GIRL)["letter"].toInt(), 0)
        << "a letter that was opened before the restart must not come back";
}

TEST_F(Restarted, ABattleEndsTogetherWithTheServer) {
    const auto fightFlag = [this] {
        const Value reply = (*server->on.find(game::LoginCmd::ENTER_GAME))(*liu, {});
        return reply["playerVO"]["fight_flag"].toInt();
    };
    // The files of older servers contain this mark.
    liu->userData().set("fight_flag", game::UserData::DUNGEON_BATTLE);
    EXPECT_EQ(fightFlag(), game::UserData::NO_BATTLE);
    Battle::start(
        *server,
        {.key = "BTMAP", .attackers = {fighterOf(*liu)}, .defenders = {simulatedFighter("黄巾", 1)}});
    EXPECT_EQ(fightFlag(), game::UserData::OTHER_BATTLE);
    server->players.save(*liu);
    restart();
    EXPECT_EQ(fightFlag(), game::UserData::NO_BATTLE);
}

TEST_F(Customer, PaysNothingWhileTheFileIsLocked) {
    EXPECT_EQ(buy(), "购买成功");
    run("BEGIN; SELECT * FROM player");
    EXPECT_EQ(buy(), "购买成功") << "a purchase must succeed while another program reads the file";
    run("COMMIT; BEGIN EXCLUSIVE");
    EXPECT_EQ(buy(), "服务器暂时无法存档，请稍后再试");
    EXPECT_EQ(liu->number("gold"), GOLD - 2);
    client->send(game::LoginCmd::ENTER_GAME);
    EXPECT_TRUE(waitUntil([&] { return client->hasAllReplies(); }));
    EXPECT_TRUE(client->lastReply.has("playerVO"))
        << "a player must be able to sign in while the file is locked";
    client->send(game::BattleCmd::SURRENDER);
    EXPECT_TRUE(waitUntil([&] { return client->hasAllReplies(); }));
    EXPECT_EQ(client->lastReply["msg"].toText(), "战斗已经结束")
        << "a player must be able to leave a battle while the file is locked";
    run("COMMIT");
    EXPECT_EQ(buy(), "购买成功");
    expectGoldAfterRestart(GOLD - 3);
}

TEST_F(Customer, LosesNothingIfTheFileCanOnlyBeWrittenLater) {
    setMaxFileSize(4096);
    EXPECT_EQ(buy(), "操作已完成，但服务器暂时无法存档，稍后会自动补存");
    EXPECT_EQ(buy(), "服务器暂时无法存档，请稍后再试");
    client->leave();
    passSeconds(1);
    setMaxFileSize(usualLimit.rlim_cur);
    passSeconds(4);
    EXPECT_EQ(numberInFile("SELECT kept ->> '$.user.gold' FROM player"), GOLD - 1);
    EXPECT_EQ(numberInFile("SELECT kept ->> '$.left' FROM common WHERE feature = 'sold'"), GOLD - 1);
}

TEST_F(Customer, KeepsWhatWasOnlySavedWhenTheServerEnded) {
    setMaxFileSize(4096);
    buy();
    setMaxFileSize(usualLimit.rlim_cur);
    expectGoldAfterRestart(GOLD - 1);
}

TEST_F(Restarted, AFileThatCannotBeReadCausesAnError) {
    std::ofstream(file + ".other") << std::string(5000, 'x');
    EXPECT_THROW(Players(file + ".other"), std::runtime_error);
    std::remove((file + ".other").c_str());
}
