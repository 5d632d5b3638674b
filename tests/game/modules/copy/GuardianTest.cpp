// Lets the guardians of the dungeons fight against players whom the computer plays. The computer plays worse
// than any person.
#include "game/modules/copy/InDungeons.h"
#include "game/records/common/ItemData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "localserver/rooms/DungeonBattle.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace game;
using namespace localserver;

namespace {

// The limits in the tests are victories out of this number, so 9 allows one defeat. They must be
// changed along with it.
constexpr int BATTLE_COUNT = 10;

// Plays the same party against the guardian with ten fixed seeds, from 7919 to 79190, and counts
// the victories of the party, which is side 1.
int countVictories(const std::vector<Fighter>& party, int dungeon) {
    const BattlePlan plan{};
    const Fighter guardian = guardianOf(dungeon);
    int victoryCount = 0;
    for (unsigned seed = 1; seed <= BATTLE_COUNT; ++seed) {
        Fight fight(party, {guardian}, plan.rows, seed * 7919);
        // The sides take turns, beginning with the party: turn 0 belongs to side 1 and turn 1 to
        // side 2. The loop ends early once `winner` is no longer 0.
        for (int turn = 0; turn < plan.maxTurns && !fight.winner(); ++turn) {
            const SideNumber side = 1 + turn % 2;
            fight.beginTurn(side);
            for (const int fighter : fight.playersOf(side))
                fight.playAutomatically(fighter);
            fight.letUnitsAct(side);
        }
        // A battle that reaches the last turn undecided goes to the side that was hurt less.
        victoryCount += (fight.winner() ? fight.winner() : fight.lessHurtSide()) == 1;
    }
    return victoryCount;
}

}  // namespace

TEST(Guardians, LoseAgainstTwoPlayersOfTheirLevelButNotAgainstOneNewcomer) {
    copy::InDungeons game;
    const Fighter newcomer = fighterOf(game.player());
    EXPECT_GE(countVictories({newcomer, simulatedFighter("义军", MILITIA_LEVEL)}, FIRST_DUNGEON_ID), 9);
    EXPECT_GE(countVictories({newcomer, simulatedFighter("甲", 20)}, 170002), 9);
    EXPECT_LE(countVictories({newcomer}, 170006), 2);
    for (const auto& [id, row] : DataManager::copyMap)
        EXPECT_GE(
            countVictories({simulatedFighter("甲", row->level), simulatedFighter("乙", row->level)}, id), 5)
            << row->name;
}

TEST(Treasures, BetterMapsBringMoreFragmentsOfPreciousCards) {
    copy::InDungeons game;
    // Each map is compared with the one before it, so the table must run from worse to better
    // maps. Equal counts are allowed.
    int preciousBefore = 0;
    std::set<int> fragments;
    for (const auto& [map, row] : DataManager::treasureMap) {
        int precious = 0;
        for (const Value& treasure : possibleTreasures(map)) {
            const auto item = DataManager::getItemByID(treasure["item_id"].toInt());
            precious += item->quality >= 5;
            // Being a set, this counts a fragment once even if several maps can bring it.
            if (item->combine_card_id != 0)
                fragments.insert(item->item_id);
        }
        EXPECT_GE(precious, preciousBefore) << row->name;
        preciousBefore = precious;
    }
    EXPECT_EQ(preciousBefore, 4);
    EXPECT_EQ(fragments.size(), 24u) << "the tips of all fragments name treasure maps";
}

TEST(Guardians, PlayersOnlyGetTreasureMapsWhoseGuardiansTheyCanBeat) {
    copy::InDungeons game;
    std::set<int> testedMaps;
    for (int level = 20; level <= 60; ++level) {
        const int map = treasureMapFor(level);
        // The levels rise, so each map is tested once, at the lowest level that receives it, where
        // its guardian is hardest to beat.
        if (testedMaps.insert(map).second) {
            EXPECT_GE(countVictories({simulatedFighter("甲", level), simulatedFighter("乙", level)}, map), 5)
                << map;
        }
    }
    // Fails if some map in the table is given to no level from 20 to 60.
    EXPECT_EQ(testedMaps.size(), DataManager::treasureMap.size());
}
