// Lets a sensible player play his first evening. `scripts/month` lets him play a whole month.
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "engine/core/RandomGenerator.h"
#include "engine/io/Json.h"
#include "game/sensible/ScreenPlayer.h"

namespace {

int setting(const char* name) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : 0;
}

/// After each evening, saves the server's file and the player's own data. So a later run can continue from
/// that day.
class Diary {
public:
    Diary() { std::filesystem::create_directories(FOLDER); }

    void save(ScreenPlayer& player) const {
        std::filesystem::copy_file(file(), pathOfDay(player.day(), ".db"), OVERWRITE);
        std::ofstream(pathOfDay(player.day(), ".json")) << engine::toJson(player.savedState());
    }
    /// Copies the file of that day to the place where the server will open it.
    void restoreServerFile(int day) const {
        // If an earlier run was stopped, the database may have left files that don't belong to this day.
        for (const char* part : {"", "-wal", "-shm"})
            std::filesystem::remove(file() + part);
        if (day > 0)
            std::filesystem::copy_file(pathOfDay(day, ".db"), file(), OVERWRITE);
    }
    engine::Value savedState(int day) const {
        std::ifstream savedFile(pathOfDay(day, ".json"));
        return engine::parseJson(std::string(std::istreambuf_iterator(savedFile), {})).value();
    }

private:
    static constexpr auto OVERWRITE = std::filesystem::copy_options::overwrite_existing;
    static constexpr const char* FOLDER = "build/month";

    static std::string file() { return std::getenv("SERVER_FILE"); }
    static std::string pathOfDay(int day, const char* ending) {
        return std::string(FOLDER) + "/day-" + std::to_string(day) + ending;
    }
};

/// Checks that the player never waits more than 24 minutes until something new opens.
void expectSomethingNew(ScreenPlayer& player, int lastMinute) {
    constexpr int MAX_MINUTES_WITHOUT_OPENING = 24;
    for (const auto& [level, minute] : player.milestones()) {
        std::cout << "level " << level << " opens something after " << minute << " minutes\n";
        EXPECT_LE(minute - lastMinute, MAX_MINUTES_WITHOUT_OPENING) << "level " << level;
        lastMinute = minute;
    }
}

void playFirstEvening(ScreenPlayer& player) {
    player.playGuide();
    player.printProgress("tutorial");
    const int guideMinutes = static_cast<int>(player.minutesPlayed());
    player.play(110);
    player.printProgress("day 1");
    expectSomethingNew(player, guideMinutes);
    EXPECT_GE(player.level(), 11);
    EXPECT_GE(player.missionsWon(), 14);
    for (const int house : {8, 11})
        EXPECT_TRUE(player.milestones().contains(house)) << house;
}

}  // namespace

TEST(SensiblePlayer, GrowsOnHisFirstEvening) {
    engine::randomGenerator().seed(1);
    ScreenPlayer player;
    playFirstEvening(player);
}

// At the end of the month, the player must have won the last mission, and must have used every feature of the
// game.
TEST(SensiblePlayer, PlaysForAMonth) {
    const int days = setting("DAYS"), lastDay = setting("AFTER");
    if (days == 0)
        GTEST_SKIP() << "start this test with scripts/month";
    const Diary diary;
    diary.restoreServerFile(lastDay);
    ScreenPlayer player;
    engine::randomGenerator().seed(1);
    if (lastDay == 0) {
        playFirstEvening(player);
        diary.save(player);
    } else {
        player.continueFrom(diary.savedState(lastDay));
    }
    while (player.day() < days && !HasFailure()) {
        engine::randomGenerator().seed(static_cast<unsigned>(player.day()));
        player.continueNextEvening();
        player.play(60);
        player.printProgress("day " + std::to_string(player.day()));
        if (!HasFailure())
            diary.save(player);
    }
    if (days < 30)
        return;
    EXPECT_EQ(player.missionsWon(), 70);
    std::string unused;
    for (const std::string& feature : player.unusedFeatures())
        unused += " " + feature;
    EXPECT_EQ(unused, "");
}
