// A player's experience and level. Features that reward the player with experience use these functions.
#pragma once

#include "localserver/player/Player.h"

namespace localserver {

inline constexpr int MAX_LEVEL = 60;

/// Returns the life of a general without equipment.
constexpr int lifeAtLevel(int level) {
    return 60 + 5 * level;
}
/// Returns the experience with which a player of this level reaches the next one.
int experienceForNextLevel(int level);
/// Adds experience, and raises the level if the player now has enough experience. Each new level brings blue
/// diamonds.
void addExperience(Player& player, int points);
/// Sets the player's level. If this opens a building with a lesson of the guide, the player gets what he
/// needs for the lesson.
void setLevel(Player& player, int level);
/// Adds experience with which the player can upgrade his cards.
void addCardExperience(Player& player, int points);

}  // namespace localserver
