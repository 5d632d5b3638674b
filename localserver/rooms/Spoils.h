// What dungeons and treasure maps give, and how often.
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Victories in a day, which begins at four in the morning.
constexpr int MOST_RUNS = 6;
constexpr int TREASURE_MAP = 1111067;

int runsToday(const Server& server, Player& player);
/// Entries with `fb_id` and `hstatus` for the dungeons that he has beaten.
Value firstClearsOf(Player& player);
/// Where a map leads a player of this level: the higher, the richer, and the stronger the guard.
int treasureFor(int level);
/// Of its guardian, for whom a treasure map's grade stands.
int dungeonLevel(int dungeon);
/// For fighting beside another player.
int teamSilverOf(int dungeon);
/// Entries with `item_id` and `item_num`; none for a dungeon.
Value treasuresOf(int map);

/// Both give it and tell his client, which shows it at the battle's end. A dungeon's victory counts as a run.
void rewardDungeon(Server& server, Player& player, int dungeon, bool hadPartner);
void rewardTreasure(Player& player, int map, bool hadPartner);

}  // namespace localserver
