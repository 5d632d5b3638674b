// All lessons of the guide, and the checkpoints by which the server knows how far a new player has come.
#pragma once

#include "game/modules/newGuide/Lesson.h"

namespace game::newGuide {

// The first steps of the tutorial's parts.
constexpr int OPENING = 9000, FIRST_BATTLE = 10000, CAREER = 11000, FIRST_PACK = 12000, FIRST_DECK = 13000,
              SECOND_BATTLE = 14000, FIRST_TASK = 15000, FAREWELL = 16000;

/// The player opens a feature with a button or a building of the city, or with an icon of the adventure menu.
inline const Wait CITY_TAP = controlEvent("scene", "TapNavition");
/// Shows the picture that explains the first spell of the player's career.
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
/// Returns short lessons about buttons of the battle, and one about the button that leads from the deck
/// editor to the shop.
std::vector<Lesson> lessonsAboutButtons();
/// Returns the lessons about features that a new level opens. Some of these features have no lesson.
std::vector<Lesson> lessonsAboutNewFeatures();

/// Returns the checkpoint that the guide reports to the server when this step has begun, or 0 for none.
int checkpointOf(int step);

}  // namespace game::newGuide
