/*
 * Checks how the things that a player does are counted and reported, and how rewards and cards
 * take part in this. A deed goes from the player to the listeners of Players and into counts that
 * can be asked for by deed and by a range of details. Rewards and spending lead to the same
 * counts, so a test changes the player and then reads how often a deed was done.
 */
#include "localserver/player/Deeds.h"

#include "engine/io/Xml.h"
#include "game/manager/DataManager.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Players.h"
#include "localserver/player/Rewards.h"

using namespace localserver;

namespace {

struct Deeds : testing::Test {
    // The database is kept in memory, so each test begins without players. It has to be declared
    // before the player, who is created from it.
    Players players{":memory:"};
    Ref<Player> player = players.findOrCreate("bao");

    Deeds() { game::DataManager::initialize(game::DataManager::shippedTable); }
};

}  // namespace

TEST_F(Deeds, AreReportedToListenersAndCountedByDetail) {
    std::vector<int> missions;
    players.addDeedListener([&](Player&, const DeedEvent& event) {
        if (event.deed == Deed::WonMission)
            missions.push_back(event.detail);
    });
    player->recordDeed(Deed::WonMission, 101);
    player->recordDeed(Deed::WonMission, 205, 10);
    // A deed done zero times is neither reported nor counted: the listener hears of 205 once, and
    // the sum is 1 + 10 = 11.
    player->recordDeed(Deed::WonMission, 205, 0);
    EXPECT_EQ(missions, (std::vector{101, 205}));
    EXPECT_EQ(timesDone(*player, Deed::WonMission), 11);
    // A single limit is the lowest detail that counts, so mission 101 is left out. With two
    // limits, both ends belong to the range.
    EXPECT_EQ(timesDone(*player, Deed::WonMission, 200), 10);
    EXPECT_EQ(timesDone(*player, Deed::WonMission, 101, 101), 1);
    EXPECT_EQ(timesDone(*player, Deed::WonDungeon), 0);
}

TEST_F(Deeds, RewardsAreAddedByTheirCodeAndCountAsDeeds) {
    // The code decides what is added, and only a card also needs an id.
    addRewards(*player, Value::array({createReward("S", 5000), createReward("g", 30), createReward("H", 2),
                                      createReward("card", 3, Card::WOODEN_OX)}));
    EXPECT_EQ(player->number("silver"), 5000);
    EXPECT_EQ(player->number("gold"), 30);
    EXPECT_EQ(player->number("medal"), 2);
    EXPECT_EQ(player->cardCount(Card::WOODEN_OX), 3);
    EXPECT_EQ(timesDone(*player, Deed::EarnedSilver), 5000);
    player->spend("gold", 10);
    EXPECT_EQ(timesDone(*player, Deed::SpentGold), 10);
    // An unknown code throws an exception, so a misspelt reward is noticed.
    EXPECT_THROW(addReward(*player, "MAG9", 1), std::invalid_argument);
}

TEST_F(Deeds, ANewCardCountsInAnyGradeAndAnUpgradedCardDoesNot) {
    constexpr int FIRST_TOP_UP_CARD = atGrade(Card::LU_BU, 5);
    addReward(*player, "card", 1, FIRST_TOP_UP_CARD);
    // The exchange replaces the card of grade 5 with one of grade 6. The new card is in the
    // collection, but the count of cards received stays at 1.
    exchangeCard(*player, FIRST_TOP_UP_CARD, atGrade(Card::LU_BU, 6));
    EXPECT_EQ(player->cardCount(atGrade(Card::LU_BU, 6)), 1);
    EXPECT_EQ(timesDone(*player, Deed::GotCard), 1);
}
