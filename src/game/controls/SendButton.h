// Connects an input field with the button that sends its text.
//
//     bindSendButton(*playerName, *btnConfirm);
#pragma once

#include "kit/Button.h"
#include "kit/TextInput.h"

namespace game {

/// The button is enabled while the field contains more than spaces. Pressing "enter" in the field has the
/// same effect as the button.
void bindSendButton(kit::TextInput& input, kit::Button& sendButton);

}  // namespace game
