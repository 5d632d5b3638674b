// Lets a sensible player play his first evening. `scripts/month` lets him play a whole month.
#include <filesystem>
#include <fstream>

#include "engine/core/Chance.h"
#include "engine/io/Json.h"
#include "game/sensible/AtTheScreen.h"

namespace {

int setting(const char* name) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : 0;
}

/// After each evening, saves the server's file and the player's own data. So a later run can continue from
/// that day.
class Diary {
public:
    Diary() { std::filesystem::create_directories(FOLDER); }

    void write(AtTheScreen& player) const {
        std::filesystem::copy_file(file(), page(player.day(), ".db"), OVERWRITE);
        std::ofstream(page(player.day(), ".json")) << engine::toJson(player.keep());
    }
    /// Copies the file of that day to the place where the server will open it.
    void openAt(int day) const {
        // If an earlier run was stopped, the database may have left files that don't belong to this day.
        for (const char* part : {"", "-wal", "-shm"})
            std::filesystem::remove(file() + part);
        if (day > 0)
            std::filesystem::copy_file(page(day, ".db"), file(), OVERWRITE);
    }
    engine::Value read(int day) const {
        std::ifstream kept(page(day, ".json"));
        return engine::parseJson(std::string(std::istreambuf_iterator(kept), {})).value();
    }

private:
    static constexpr auto OVERWRITE = std::filesystem::copy_options::overwrite_existing;
    static constexpr const char* FOLDER = "build/month";

    static std::string file() { return std::getenv("SERVER_FILE"); }
    static std::string page(int day, const char* ending) {
        return std::string(FOLDER) + "/day-" + std::to_string(day) + ending;
    }
};

/// Checks that something new opens about every quarter of an hour, and never later than after 24 minutes.
void expectNews(AtTheScreen& player, int since) {
    constexpr int LONGEST_WAIT = 24;
    for (const auto& [level, minute] : player.milestones()) {
        std::cout << "level " << level << " opens something after " << minute << " minutes\n";
        EXPECT_LE(minute - since, LONGEST_WAIT) << "level " << level;
        since = minute;
    }
}

void playFirstEvening(AtTheScreen& player) {
    player.learn();
    player.write("tutorial");
    const int taught = static_cast<int>(player.minutesPlayed());
    player.play(110);
    player.write("day 1");
    expectNews(player, taught);
    EXPECT_GE(player.level(), 11);
    EXPECT_GE(player.stagesWon(), 14);
    for (const int house : {8, 11})
        EXPECT_TRUE(player.milestones().contains(house)) << house;
}

}  // namespace

TEST(SensiblePlayer, GrowsOnHisFirstEvening) {
    engine::chance().seed(1);
    AtTheScreen player;
    playFirstEvening(player);
}

// At the end of the month, the player must have won the last mission, and must have used every feature of the
// game.
TEST(SensiblePlayer, PlaysForAMonth) {
    const int days = setting("DAYS"), last = setting("AFTER");
    if (days == 0)
        GTEST_SKIP() << "by hand: scripts/month";
    const Diary diary;
    diary.openAt(last);
    AtTheScreen player;
    engine::chance().seed(1);
    if (last == 0) {
        playFirstEvening(player);
        diary.write(player);
    } else {
        player.comeBack(diary.read(last));
    }
    while (player.day() < days && !HasFailure()) {
        engine::chance().seed(static_cast<unsigned>(player.day()));
        player.rest();
        player.play(60);
        player.write("day " + std::to_string(player.day()));
        if (!HasFailure())
            diary.write(player);
    }
    if (days < 30)
        return;
    EXPECT_EQ(player.stagesWon(), 70);
    std::string unused;
    for (const std::string& feature : player.neverUsed())
        unused += " " + feature;
    EXPECT_EQ(unused, "");
}
