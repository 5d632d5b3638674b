// How a player grows: every feature that rewards experience gives it here.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

inline constexpr int HIGHEST_LEVEL = 60;

/// What it takes to leave this level.
int experienceAt(int level);
/// Raises his level as often as the points suffice, with blue diamonds for each; his client hears of all of it.
void gainExperience(Player& player, int points);
/// Sets his level, and gives him what its lessons are taught with.
void reachLevel(Player& player, int level);
/// Into the pool from which he upgrades his cards.
void gainCardExperience(Player& player, int points);

}  // namespace localserver
