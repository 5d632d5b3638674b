// The computer fights the stages for both sides. Whoever changes cards, rules or stages sees here what it did.
// A few fights a stage guard each chapter as a whole. To set the tables, have every stage's share printed:
//
//     FIGHTS=100 scripts/try Balance
#include <numeric>

#include "game/Played.h"
#include "game/manager/DataManager.h"
#include "localserver/battle/Fighters.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/campaign/Strategies.h"

using namespace localserver;

namespace {

int setting(const char* name, int usual) {
    return std::getenv(name) ? std::atoi(std::getenv(name)) : usual;
}

/// In percent, for each stage of a chapter.
std::vector<int> victories(const Fighter& player, int chapter) {
    const int fights = setting("FIGHTS", 6);
    std::vector<int> shares;
    for (const auto& stage : game::DataManager::getChapterByID(160000 + chapter)) {
        int won = 0;
        for (int fight = 0; fight < fights; ++fight)
            won += fightUnwatched(player, enemyOf(*stage), stage->id % 100 * 100 + fight) == 1;
        shares.push_back(100 * won / fights);
    }
    if (std::getenv("FIGHTS"))
        std::cout << player.name << ", chapter " << chapter << ": " << testing::PrintToString(shares) << '\n';
    return shares;
}

int average(const std::vector<int>& shares) {
    return std::reduce(shares.begin(), shares.end()) / std::ssize(shares);
}

}  // namespace

TEST(Balance, TheFirstDeckWinsTheFirstChapterAndTheThirdNeedsABetterOne) {
    Played game;
    game.enter();
    Fighter beginner = fighterOf(*game.server().players.all().front());
    beginner.name = "beginner";
    // What the first two chapters give, the hero, and one or two upgrades of each.
    Fighter veteran = beginner;
    veteran.deck = {3, 3, 23, 23, 33, 33, 43, 43, 53, 53, 63, 83, 230, 230, 427, 644, 653, 653, 13, 1813};
    veteran.name = "veteran";

    const std::vector<int> first = victories(beginner, 1), third = victories(beginner, 3);
    EXPECT_EQ(average({first.begin(), first.begin() + 3}), 100);
    EXPECT_GE(average(first), 85);
    EXPECT_GE(average(victories(beginner, 2)), 50);
    EXPECT_LE(average(third), 35);
    EXPECT_GE(average(victories(veteran, 2)), 80);
    EXPECT_GE(average(victories(veteran, 3)), 50);
}

TEST(Balance, SomebodyCanShowHowEachChapterEnds) {
    Played game;
    game.enter();
    for (const auto& [id, stages] : game::DataManager::chapterMap)
        for (const Value& won :
             recentVictories(game.server(), *game.server().players.all().front(), *stages.back()))
            EXPECT_FALSE(exampleVictory(won["report_key"].toText()).empty()) << won["report_key"].toText();
}
