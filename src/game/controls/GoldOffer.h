// What a player is asked when something was refused that more gold would get him.
#pragma once

#include "game/base/Basics.h"

namespace game {

/// A question whose buttons are "go and get some", which opens the top-up, and "cancel".
void offerGold(std::string_view question, Callback<> answered = {});

}  // namespace game
