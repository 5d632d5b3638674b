// What the players' file holds when the server starts anew.
#include "game/Connected.h"
#include "game/net/cmd/AdventureCmd.h"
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

    /// Only what was saved is left.
    void start() {
        const double clockShift = server->switches.clockShift;
        server->dispose();
        server = make<Server>(Server::Options{.file = file});
        server->switches.clockShift = clockShift;
        liu = server->players.of("liu");
    }
    std::size_t letters() { return Mailbox(*liu).letters().size(); }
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
    server->players.saveCommon();
    start();
    EXPECT_EQ(ask(AdventureCmd::SEE_LOVE_LETTER_GIRL)["letter"].toInt(), 0) << "he has opened it";
}
