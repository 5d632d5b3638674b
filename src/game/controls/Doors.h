// Functions that lead the player from any screen to another feature. If the feature is not available, they
// tell the player so.
//
//     if (price > amountOwned("G"))
//         return confirmTopUp();
#pragma once

#include "game/utils/Basics.h"

namespace game {

/// Opens the window of a feature. If it is already open, it stays open. If the game has no such feature, the
/// player reads that it is not open yet, and null is returned.
Module* openFeature(std::string_view name);
/// Tells the player that a feature is not open yet.
void showNotOpenYet();

/// True if the build setting `allDoors` is on. Then the game also shows the buttons and tabs of features that
/// are hidden from normal players:
///     if (areHiddenFeaturesShown())
///         addIcon("基金", "fund-navition-up-skin");
bool areHiddenFeaturesShown();

/// True if the chosen server accepts payments.
bool isTopUpOpen();
/// Opens the top-up window and returns true. If the server accepts no payments, it tells the player so and
/// returns false.
bool openTopUp();
/// Asks the player whether to open the top-up window. The default question says that there is not enough
/// gold.
void confirmTopUp(std::string_view question = {});
/// Asks the player whether to open the top-up window, after the server has refused something. `question` is
/// the whole text. If the server has sent none, the player reads that there is not enough gold. The labels of the
/// buttons say "go and get some" and "cancel". `onAnswer` is called after every answer.
void confirmTopUpAfterRefusal(std::string_view question, Callback<> onAnswer = {});

}  // namespace game
