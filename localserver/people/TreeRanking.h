// The ranking of the people who shake the money tree most often. The best of a day find more silver on the next
// day, at the money tree and in treasure caves.
#pragma once

#include "localserver/people/Ranking.h"

namespace localserver {

/// Saves how often the player has shaken the tree on this day.
void setShakes(Player& player, int day, int shakes);
int shakesOn(const Player& player, int day);
/// Returns the best people of this day, but only those whose rank brings a bonus.
std::vector<RankedPerson> bestShakersOn(const Server& server, int day);
/// Returns how many percent more silver this person finds on the day after the ranking.
int treasureBonus(int personId, const std::vector<RankedPerson>& ranking);
/// Returns how many percent more silver the player finds today.
int treasureBonusToday(const Server& server, const Player& player);

}  // namespace localserver
