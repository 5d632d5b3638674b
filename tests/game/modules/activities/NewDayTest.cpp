#include "game/modules/trades/Trading.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "localserver/player/Days.h"

using namespace game;

namespace {

struct NewDay : Trading {
    // The heartbeats tell of it.
    void setTime(int minutes) {
        server().switches.setTimeOfDay(minutes);
        wait(12);
    }
    void passTheHour() {
        server().switches.clockShift += 60;
        wait(12);
    }
};

}  // namespace

TEST_F(NewDay, BringsWhatItGrantsToTheWindowThatIsOpen) {
    localserver::ownToday(server(), player(), "caravans").set("sent", 4);
    setTime(23 * 60 + 59);
    open("trade");
    EXPECT_TRUE(isReadable("今日剩余委派次数: 0")) << "and another one costs gold";
    hooks().isInBattle = [] { return true; };
    const int asked = requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE);
    passTheHour();
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE), asked) << "over a battle";
    hooks().isInBattle = [] { return false; };
    wait(12);
    EXPECT_TRUE(isReadable("今日剩余委派次数: 4"));
    EXPECT_EQ(requests(MotorcadeCmd::DESC, MotorcadeCmd::OPEN_TRADE), asked + 1);

    setTime(3 * 60 + 59);
    player().own("dice").set("day", localserver::today(server()) - 1);
    player().own("dice").set("square", 1);
    open("passFuns");
    EXPECT_FALSE(isReadable("15"));
    passTheHour();
    EXPECT_TRUE(isReadable("15")) << "throws";
}

TEST_F(NewDay, TheCityTellsOfItsGiftsToWhoPlaysThroughMidnight) {
    ModuleManager::tell("scene", "TapNavition", "活动");
    step(1);
    closeWindow();
    setTime(23 * 60 + 59);
    EXPECT_EQ(DataManager::userData->activity_flag, 0);
    passTheHour();
    EXPECT_GT(DataManager::userData->activity_flag, 0);
}
