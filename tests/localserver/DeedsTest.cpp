#include "localserver/player/Deeds.h"

#include "engine/io/Xml.h"
#include "game/manager/DataManager.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Players.h"

using namespace localserver;

namespace {

struct Deeds : testing::Test {
    Players players{":memory:"};
    Ref<Player> player = players.of("bao");

    Deeds() { game::DataManager::initialize(game::DataManager::shipped); }
};

}  // namespace

TEST_F(Deeds, AreCountedByWhatTheyWereDoneToAndTold) {
    std::vector<int> heard;
    players.hearDeeds([&](Player&, const Done& done) {
        if (done.deed == Deed::WonStage)
            heard.push_back(done.what);
    });
    player->did(Deed::WonStage, 101);
    player->did(Deed::WonStage, 205, 10);
    player->did(Deed::WonStage, 205, 0);
    EXPECT_EQ(heard, (std::vector{101, 205}));
    EXPECT_EQ(timesDone(*player, Deed::WonStage), 11);
    EXPECT_EQ(timesDone(*player, Deed::WonStage, 200), 10);
    EXPECT_EQ(timesDone(*player, Deed::WonStage, 101, 101), 1);
    EXPECT_EQ(timesDone(*player, Deed::WonDungeon), 0);
}

TEST_F(Deeds, ArePaidIntoThePurseOfTheCode) {
    give(*player, Value::array({gift("S", 5000), gift("g", 30), gift("H", 2), gift("card", 3, 31)}));
    EXPECT_EQ(player->number("silver"), 5000);
    EXPECT_EQ(player->number("gold"), 30);
    EXPECT_EQ(player->number("medal"), 2);
    EXPECT_EQ(player->cards(31), 3);
    EXPECT_EQ(timesDone(*player, Deed::EarnedSilver), 5000);
    player->spend("gold", 10);
    EXPECT_EQ(timesDone(*player, Deed::SpentGold), 10);
    EXPECT_THROW(give(*player, "MAG9", 1), std::invalid_argument);
}
