// Every lesson of the game, and how far each brings a new player.
#pragma once

#include "game/modules/newGuide/Lesson.h"

namespace game::newGuide {

// Where the parts of the tutorial begin.
constexpr int OPENING = 9000, FIRST_BATTLE = 10000, CAREER = 11000, FIRST_PACK = 12000, FIRST_DECK = 13000,
              SECOND_BATTLE = 14000, FIRST_TASK = 15000, FAREWELL = 16000;

/// The player has opened something in the city.
inline const Wait CITY_TAP = event("scene", "TapNavition");
/// What the player's own spell does.
void explainSpell(NewGuideController& guide);

std::vector<Lesson> allLessons();

Lesson openingStory();
Lesson firstBattle();
Lesson career();
Lesson firstPack();
Lesson firstDeck();
Lesson secondBattle();
Lesson firstTask();
Lesson farewell();
/// About single buttons of the battle, and the deck editor's way to more cards.
std::vector<Lesson> hints();
/// One for each house and adventure that a new level opens.
std::vector<Lesson> unlockGuides();

/// What the server is told when this step has begun; 0 for nothing.
int checkpointOf(int step);

}  // namespace game::newGuide
