// Ways from any screen to another feature, each with its answer for when that one is closed.
//
//     if (price > amountOwned("G"))
//         return offerTopUp();
#pragma once

#include "game/base/Basics.h"

namespace game {

/// Opens a feature's window, or leaves it open. Where the game has no such feature a toast says so, and the
/// result is null.
Module* openFeature(std::string_view name);
/// The toast alone.
void sayNotOpenYet();

/// Whether features that have no door of their own yet get a tab, an entry or an icon.
///     if (areAllDoorsOpen())
///         addIcon("基金", "fund-navition-up-skin");
bool areAllDoorsOpen();

/// Whether the chosen server takes payments.
bool isTopUpOpen();
/// Opens the top-up, or says that it is closed. True when it opened.
bool openTopUp();
/// Asks whether to go and top up. Without words of its own it says that the gold is not enough.
void offerTopUp(std::string_view question = {});
/// The same after a refusal, with the buttons "go and get some" and "cancel".
void offerGold(std::string_view question, Callback<> answered = {});

}  // namespace game
