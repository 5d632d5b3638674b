// The computer fights the stages for both sides. Whoever changes cards, rules or stages sees here what it did.
#include "game/Played.h"
#include "game/manager/DataManager.h"
#include "localserver/battle/Fighters.h"
#include "localserver/battle/Unwatched.h"
#include "localserver/campaign/Strategies.h"

using namespace localserver;

namespace {

/// Of a hundred fights.
int victories(const Fighter& player, int stage) {
    const Fighter enemy = enemyOf(*stageOf(stage));
    int won = 0;
    for (unsigned seed = 1; seed <= 100; ++seed)
        won += fightUnwatched(player, enemy, seed) == 1;
    return won;
}

}  // namespace

TEST(Balance, TheFirstDeckWinsTheFirstChapterAndTheThirdNeedsABetterOne) {
    Played game;
    game.enter();
    const Fighter beginner = fighterOf(*game.server().players.all().front());
    // What the first two chapters give, the hero, and one or two upgrades of each.
    Fighter veteran = beginner;
    veteran.deck = {3, 3, 23, 23, 33, 33, 43, 43, 53, 53, 63, 83, 230, 230, 427, 644, 653, 653, 13, 1813};

    struct Fair {
        int least, most, leastOfVeteran;
    };
    const Fair chapters[] = {{85, 100, 95}, {25, 100, 80}, {0, 40, 40}};
    for (int place = 0; place < 21; ++place) {
        const int stage = 162001 + place, first = victories(beginner, stage),
                  good = victories(veteran, stage);
        const Fair& fair = chapters[place / 7];
        RecordProperty(std::to_string(stage), std::to_string(first) + " " + std::to_string(good));
        EXPECT_GE(first, place < 3 ? 100 : fair.least) << stage;
        EXPECT_LE(first, place == 20 ? 20 : fair.most) << stage;
        EXPECT_GE(good, fair.leastOfVeteran) << stage;
    }
}

TEST(Balance, SomebodyCanShowHowEachChapterEnds) {
    Played game;
    game.enter();
    for (const auto& [id, stages] : game::DataManager::chapterMap)
        for (const Value& won :
             recentVictories(game.server(), *game.server().players.all().front(), *stages.back()))
            EXPECT_FALSE(exampleVictory(won["report_key"].toText()).empty()) << won["report_key"].toText();
}
