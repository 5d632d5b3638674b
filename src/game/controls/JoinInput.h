// A line to type in and the button that sends it, wherever a screen lays them out.
//
//     joinInput(*playerName, *confirm);
#pragma once

#include "kit/Button.h"
#include "kit/TextInput.h"

namespace game {

/// The button can be pressed once something stands in the field, and "enter" presses it too. Blanks alone are
/// nothing to send.
void joinInput(kit::TextInput& input, kit::Button& confirm);

}  // namespace game
