// The rewards of dungeons and treasure maps, and how often players can get them.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// The greatest number of dungeon victories in a day. The day begins at four in the morning. The client counts
/// the dungeons that are left from the same number.
constexpr int MAX_RUNS_PER_DAY = 4;

/// The number of dungeons that the player has won today.
int runsToday(const Server& server, Player& player);
/// Returns an entry with `fb_id` and `hstatus` for each dungeon that the player has won.
Value clearedDungeons(Player& player);
/// The map that a player of this level finds. Maps for higher levels have better rewards and stronger
/// guardians.
int treasureMapFor(int level);
/// The level of the guardian of a dungeon or treasure map.
int guardianLevel(int dungeon);
/// The extra silver for a player who has fought beside another player, real or simulated.
int teamSilverOf(int dungeon);
/// The possible rewards of a treasure map, with `item_id` and `item_num`. Empty for a dungeon.
Value possibleTreasures(int map);

/// Both functions give the rewards and push them, so that the client shows them at the end of the battle.
/// rewardDungeon() also counts the victory for runsToday().
void rewardDungeon(Server& server, Player& player, int dungeon, bool hadPartner);
void rewardTreasure(const Server& server, Player& player, int map, bool hadPartner);

}  // namespace localserver
