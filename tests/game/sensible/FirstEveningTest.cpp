// A sensible player's first evening; by hand, with scripts/month, his first month.
#include "engine/core/Chance.h"
#include "game/sensible/AtTheScreen.h"

namespace {

int days() {
    return std::getenv("DAYS") ? std::atoi(std::getenv("DAYS")) : 1;
}

}  // namespace

TEST(SensiblePlayer, GrowsAndIsNeverStuck) {
    engine::chance().seed(1);
    AtTheScreen player;
    player.learn();
    player.write("tutorial");
    player.play(110);
    player.write("day 1");
    EXPECT_GE(player.level(), 11);
    EXPECT_GE(player.stagesWon(), 14);
    for (const int house : {8, 11})
        EXPECT_TRUE(player.milestones().contains(house)) << house;
    for (int day = 2; day <= days() && !testing::Test::HasFailure(); ++day) {
        player.rest(23);
        player.play(60);
        player.write("day " + std::to_string(day));
    }
}
